// Runs in the measured page: tells how long after the next tap a question, or the screen that follows the trains, stands in a drawn
// frame.
window.noteNext = () =>
  new Promise((resolve) => {
    const note = ({ timeStamp: tap }) =>
      requestAnimationFrame(function look() {
        const trains = document.querySelector('main ol button[aria-pressed]');
        const question = document.querySelector('[role="dialog"]');
        if (!question && trains?.checkVisibility()) return requestAnimationFrame(look);
        requestAnimationFrame(() =>
          setTimeout(() => resolve({ time: performance.now() - tap, isAsked: Boolean(question) })),
        );
      });
    addEventListener('pointerup', note, { once: true, capture: true });
  });
