// Runs in the measured page: tells how long after the next tap the places of another carriage stand in a drawn frame. The time
// in which the gateway answered doesn't count.
// The browser's own list is full before the map opens.
performance.setResourceTimingBufferSize(5000);

window.notePlaces = () =>
  new Promise((resolve) => {
    const place = () => document.querySelector('[aria-busy] > div > fieldset > button');
    const before = place();
    const note = ({ timeStamp: tap }) => {
      requestAnimationFrame(function look() {
        if (!place() || place() === before) return requestAnimationFrame(look);
        setTimeout(() => {
          const waited = performance
            .getEntriesByType('resource')
            .filter(({ name, startTime }) => startTime >= tap && name.includes('/gateway/grm/'))
            .reduce((sum, { duration }) => sum + duration, 0);
          resolve(performance.now() - tap - waited);
        });
      });
    };
    addEventListener('pointerup', note, { once: true, capture: true });
  });
