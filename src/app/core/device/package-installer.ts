import { Injectable } from '@angular/core';

/** Fetches a package of the Android app and hands it to the system, which installs it. */
@Injectable({ providedIn: 'root' })
export class PackageInstaller {
  /** The path of the downloaded file. */
  async download(url: string, fileName: string): Promise<string> {
    const [{ Directory, Filesystem }, { FileTransfer }] = await Promise.all([
      import('@capacitor/filesystem'),
      import('@capacitor/file-transfer'),
    ]);
    const { uri } = await Filesystem.getUri({ path: fileName, directory: Directory.External });
    const { path } = await FileTransfer.downloadFile({ url, path: uri });
    return path ?? uri;
  }

  async open(filePath: string): Promise<void> {
    const { FileOpener } = await import('@capacitor-community/file-opener');
    const contentType = 'application/vnd.android.package-archive';
    await FileOpener.open({ filePath, contentType, openWithDefault: false });
  }
}
