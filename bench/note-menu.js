// Runs in the measured page. Tells how long after the end of its answer a train's menu stands in a drawn frame.
window.noteMenu = () =>
  new Promise((resolve) => {
    requestAnimationFrame(function look() {
      if (!document.querySelector('main section > h2 > [aria-expanded]')) return requestAnimationFrame(look);
      setTimeout(() => {
        const drawn = performance.now();
        const answer = performance.getEntriesByType('resource').find(({ name }) => name.includes('/menu/'));
        resolve(drawn - answer.responseEnd);
      });
    });
  });
