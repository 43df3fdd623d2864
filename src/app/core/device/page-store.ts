import { PageKeyName, TabKeyName } from './stored-keys';

/** A browser that blocks its storage must not stop the client: then nothing is kept. */
function browserStore<Key extends string>(storage: () => Storage) {
  return {
    get(key: Key): string | null {
      try {
        return storage().getItem(key);
      } catch {
        return null;
      }
    },

    set(key: Key, value: string): void {
      try {
        storage().setItem(key, value);
      } catch (error) {
        console.warn(`"${key}" could not be kept on this device`, error);
      }
    },

    remove(key: Key): void {
      try {
        storage().removeItem(key);
      } catch {
        // Blocked storage holds nothing to remove.
      }
    },
  };
}

/** The page's local storage. */
export const pageStore = browserStore<PageKeyName>(() => localStorage);

/** The page's session storage: it outlives a reload, and ends with the tab. */
export const tabStore = browserStore<TabKeyName>(() => sessionStorage);
