// Runs in the measured page, and notes what somebody sees who is in a hurry to show their ticket.
const drawn = (selector, note) =>
  requestAnimationFrame(function look() {
    const found = document.querySelector(selector);
    if (!found?.checkVisibility()) return requestAnimationFrame(look);
    requestAnimationFrame(() => setTimeout(() => note(performance.now())));
  });

/** Taps whatever leads on from the start, as soon as it is there. Tells when the code of a ticket stands in a drawn frame. */
window.noteCode = () =>
  new Promise((resolve) => {
    const taps = [];
    const steps = ['li:not([inert]) > button:has(svg)', 'main ol button', 'main button:only-child'];
    const timer = setInterval(() => {
      const next = steps
        .map((step) => document.querySelector(step))
        .find((button) => button?.checkVisibility());
      if (!next || taps.includes(next)) return;
      taps.push(next);
      next.click();
    }, 5);
    drawn('img[src^="data:image/png"]', (time) => {
      clearInterval(timer);
      resolve(time);
    });
  });

/** Tells how long after the next tap the first tickets of the list stand in a drawn frame. */
window.noteList = () =>
  new Promise((resolve) => {
    const note = ({ timeStamp: tap }) => drawn('main ol button', (time) => resolve(time - tap));
    addEventListener('pointerup', note, { once: true, capture: true });
  });
