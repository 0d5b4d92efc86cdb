// Runs in the measured page. From now on notes the longest time between two frames, which `longestFrame` tells.
window.noteFrames = () => {
  let [longest, last] = [0, performance.now()];
  let frame = requestAnimationFrame(function look() {
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
    frame = requestAnimationFrame(look);
  });
  window.longestFrame = () => {
    cancelAnimationFrame(frame);
    return longest;
  };
};
