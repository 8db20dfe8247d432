/** Milliseconds until the file's address is released. The browser has read the file by then. */
const KEPT_MS = 60_000;

/** Offers files as downloads of the page. */
export class SaveFile {
  static saveFile(name: string, data: BlobPart): void {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([data]));
    link.download = name;
    link.click();
    setTimeout(() => URL.revokeObjectURL(link.href), KEPT_MS);
  }
}
