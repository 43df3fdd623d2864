/** The part of `@capacitor/barcode-scanner` in the phone's shell, as far as it is used. */
interface Scanner {
  scanBarcode(options: Record<string, string | number | boolean>): Promise<{ ScanResult: string }>;
}

const EVERY_KIND = 17;
const BACK_CAMERA = 1;
const EITHER_WAY_UP = 3;
const CANCELLED = 'OS-PLUG-BARC-0006';

/** What a barcode or QR code before the phone's camera says; null when the user turns back. */
export async function scanCode(): Promise<string | null> {
  // The plugin's own script brings a scanner for browsers along, which is far larger than any page.
  const { registerPlugin } = await import('@capacitor/core');
  const scanner = registerPlugin<Scanner>('CapacitorBarcodeScanner');
  try {
    // An iPhone refuses to scan when one of them is missing.
    const { ScanResult } = await scanner.scanBarcode({
      hint: EVERY_KIND,
      scanButton: false,
      scanInstructions: ' ',
      scanText: ' ',
      cameraDirection: BACK_CAMERA,
      scanOrientation: EITHER_WAY_UP,
    });
    return ScanResult;
  } catch (error) {
    if ((error as { code?: string }).code === CANCELLED) return null;
    throw error;
  }
}
