/** Why there is no picture: the player has thought better of it, or the app may not use the camera. */
export class NoPhoto extends Error {
  constructor(readonly isRefused: boolean) {
    super('No photo was taken');
  }
}

/** The picture that the player takes with the phone, as a data URL. */
export async function takePhoto(): Promise<string> {
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
  try {
    let { camera } = await Camera.checkPermissions();
    if (camera !== 'granted') ({ camera } = await Camera.requestPermissions({ permissions: ['camera'] }));
    if (camera === 'denied') throw new NoPhoto(true);
  } catch {
    throw new NoPhoto(true);
  }
  try {
    const { base64String } = await Camera.getPhoto({
      quality: 100,
      resultType: CameraResultType.Base64,
      source: CameraSource.Camera,
      allowEditing: false,
      saveToGallery: false,
      correctOrientation: true,
    });
    return `data:image/jpeg;base64,${base64String ?? ''}`;
  } catch {
    throw new NoPhoto(false);
  }
}
