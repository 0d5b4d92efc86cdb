// Runs in the measured page, and notes when its first control stands in a drawn frame.
requestAnimationFrame(function look() {
  if (!document.querySelector('#root :is(button, input, a)')) return requestAnimationFrame(look);
  requestAnimationFrame(() =>
    setTimeout(() => {
      window.usable = performance.now();
    }),
  );
});
