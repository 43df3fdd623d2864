import { PageKeyName } from './stored-keys';

/** The page's local storage. A browser that blocks it must not stop the client: then nothing is kept. */
export const pageStore = {
  get(key: PageKeyName): string | null {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },

  set(key: PageKeyName, value: string): void {
    try {
      localStorage.setItem(key, value);
    } catch (error) {
      console.warn(`"${key}" could not be kept on this device`, error);
    }
  },

  remove(key: PageKeyName): void {
    try {
      localStorage.removeItem(key);
    } catch {
      // Blocked storage holds nothing to remove.
    }
  },
};
