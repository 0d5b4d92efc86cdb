// Of more than 250 files the browser would keep no times.
performance.setResourceTimingBufferSize(2_000);

// Runs in the measured page: tells how long after the next tap the results' screen and its first connection stand in a drawn
// frame. The time in which the gateway looked for the connections doesn't count.
window.noteSearch = () =>
  new Promise((resolve) => {
    const note = ({ timeStamp: tap }) => {
      const times = {};
      requestAnimationFrame(function look() {
        const cards = document.querySelector('main ol button[aria-pressed]');
        const screen = cards ?? document.querySelector('main [role="status"]');
        setTimeout(() => {
          if (screen) times.screen ??= performance.now() - tap;
          if (!cards) return;
          const [question] = performance
            .getEntriesByType('resource')
            .filter(({ name, startTime }) => startTime >= tap && name.endsWith('/endpoint/Pociagi'));
          times.connection = performance.now() - tap - question.duration;
          resolve(times);
        });
        if (!cards) requestAnimationFrame(look);
      });
    };
    addEventListener('pointerup', note, { once: true, capture: true });
  });
