/** Whether a page may show what the camera sees. The phone app asks the user now; a browser asks by itself later. */
export async function allowCamera(isApplication: boolean): Promise<boolean> {
  if (!isApplication) return true;
  const { Camera } = await import('@capacitor/camera');
  try {
    const { camera } = await Camera.checkPermissions();
    if (camera === 'granted') return true;
    return (await Camera.requestPermissions({ permissions: ['camera'] })).camera !== 'denied';
  } catch {
    return false;
  }
}
