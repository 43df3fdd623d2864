import { allowCamera } from '../../core/device/allow-camera';

/** Why there is no picture: the player has thought better of it, or the app may not use the camera. */
export class NoPhoto extends Error {
  constructor(readonly isRefused: boolean) {
    super('No photo was taken');
  }
}

/** The picture that the player takes with the phone, as a data URL. */
export async function takePhoto(): Promise<string> {
  if (!(await allowCamera(true))) throw new NoPhoto(true);
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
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
