import { fileTypeOf, fitted, MOST_BYTES, payloadOf, Size, sizeOf } from './document-rules';

/** What is sent when the best quality is too large, which a grainy picture can be however small its file was. */
const LESS_QUALITY = 0.9;

/** The file's content as a data URL. */
export const readFile = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => {
      resolve(reader.result as string);
    };
    reader.onerror = () => {
      reject(reader.error ?? new Error('The file cannot be read'));
    };
    reader.readAsDataURL(file);
  });

/** Rejects when it is no picture. */
async function decode(dataUrl: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = dataUrl;
  await image.decode();
  return image;
}

/** One picture of all sides, one below the other, each as large as its box allows. */
export async function pictureOf(sides: readonly string[], box: Size): Promise<string> {
  const images = await Promise.all(sides.map(decode));
  const canvas = document.createElement('canvas');
  canvas.width = box.width;
  canvas.height = box.height * images.length;
  const context = canvas.getContext('2d');
  if (!context) throw new Error('This browser cannot draw');
  // A picture without transparency is white there, not black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  images.forEach((image, place) => {
    const { width, height } = fitted({ width: image.naturalWidth, height: image.naturalHeight }, box);
    context.drawImage(image, 0, place * box.height, width, height);
  });
  const best = canvas.toDataURL(`image/${fileTypeOf(sides[0] ?? '') ?? 'png'}`, 1);
  return sizeOf(payloadOf(best)) < MOST_BYTES ? best : canvas.toDataURL('image/jpeg', LESS_QUALITY);
}
