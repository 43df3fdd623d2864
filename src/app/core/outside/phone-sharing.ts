/** Where a phone's shell can hand something over, by the name of its own operation. */
export type SharingOperation = 'shareViaFacebook' | 'shareViaTwitter';

type Outcome = [done: () => void, failed: (reason: unknown) => void];

/** The shell's sharing plugin, which adds itself to the page. A browser has none. */
interface SharingPlugin extends Record<
  SharingOperation,
  (message: string | null, image: string | null, address: string, ...outcome: Outcome) => void
> {
  canShareVia(
    app: string,
    message: string | null,
    subject: string | null,
    image: string | null,
    address: string,
    ...outcome: Outcome
  ): void;
}

declare global {
  interface Window {
    plugins?: { socialsharing?: SharingPlugin };
  }
}

export const canShareVia = (app: string, address: string): Promise<boolean> =>
  withPlugin((plugin, ...outcome) => {
    plugin.canShareVia(app, null, null, null, address, ...outcome);
  }).then(
    () => true,
    () => false,
  );

/** Fails where the phone cannot. */
export const shareVia = (operation: SharingOperation, address: string): Promise<void> =>
  withPlugin((plugin, ...outcome) => {
    plugin[operation](null, null, address, ...outcome);
  });

/** The phone's own list of everything that an address can be sent with. */
export async function openShareSheet(url: string): Promise<void> {
  const { Share } = await import('@capacitor/share');
  await Share.share({ title: '', text: '', url });
}

/** The same for a text. Fails also where a browser has no such list. */
export async function shareText(text: string): Promise<void> {
  const { Share } = await import('@capacitor/share');
  await Share.share({ title: '', text });
}

function withPlugin(call: (plugin: SharingPlugin, ...outcome: Outcome) => void): Promise<void> {
  return new Promise((resolve, reject) => {
    const plugin = window.plugins?.socialsharing;
    if (!plugin) throw new Error('This device has no sharing of its own');
    call(
      plugin,
      () => {
        resolve();
      },
      (reason) => {
        reject(new Error(String(reason)));
      },
    );
  });
}
