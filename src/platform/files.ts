/** Puts a file among the downloads of the device. */
export function saveFile(file: File): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  // The browser reads it after the tap, and can't say when it has.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
