// Runs in the measured page: tells how long after the answer about cheap tickets thirty prices stand in a drawn frame. Every price
// has its grosze in small.
window.notePrices = () =>
  new Promise((resolve) => {
    const note = ({ timeStamp: tap }) =>
      requestAnimationFrame(function look() {
        if (document.querySelectorAll('main ul button small').length < 30) return requestAnimationFrame(look);
        setTimeout(() => {
          const [answer] = performance
            .getEntriesByType('resource')
            .filter(({ name, startTime }) => startTime >= tap && name.endsWith('/ticket-hunters/get'));
          resolve(performance.now() - answer.responseEnd);
        });
      });
    addEventListener('pointerup', note, { once: true, capture: true });
  });
