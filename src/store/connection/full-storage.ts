/** SQLite makes and removes a file of this name, and a random end, to see whether the device can open any. */
const trialName = '.opfs-sahpool-sync-check-';

const trialFile = { createSyncAccessHandle: async () => ({ close: () => undefined }) };

export function isStorageFull(error: unknown): boolean {
  return error instanceof Error && error.name === 'QuotaExceededError';
}

/** A full device refuses the trial file, though the database lies there and can be read: this lets SQLite go on without it. */
export function skipTrialFile(): void {
  const directory = FileSystemDirectoryHandle.prototype;
  const { getFileHandle, removeEntry } = directory;
  directory.getFileHandle = async function (name, options) {
    if (name.startsWith(trialName)) return trialFile as unknown as FileSystemFileHandle;
    return getFileHandle.call(this, name, options);
  };
  directory.removeEntry = async function (name, options) {
    if (!name.startsWith(trialName)) await removeEntry.call(this, name, options);
  };
}
