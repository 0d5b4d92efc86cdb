/** Puts a file among the downloads of the device. */
export function saveFile(file: File): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  // The browser reads it after the tap, and can't say when it has.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** Hands files to another app of the device. Where that can't be done, they are saved. */
export async function shareFiles(files: readonly File[], title: string, text = ''): Promise<void> {
  const shared = { files: [...files], title, ...(text && { text }) };
  if (!navigator.canShare?.(shared)) return files.forEach(saveFile);
  try {
    await navigator.share(shared);
  } catch (error) {
    // The device refuses when the tap was too long ago, as after a slow download. Who changed their mind wants nothing more.
    if (error instanceof DOMException && error.name === 'NotAllowedError') files.forEach(saveFile);
    else if (!(error instanceof DOMException && error.name === 'AbortError')) throw error;
  }
}
