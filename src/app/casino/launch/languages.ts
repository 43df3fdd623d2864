/*
 * Translates the client's language into the one that a provider expects. The provider code picks a
 * table and the language a word in it, and what isn't found passes through unchanged. FAZI alone
 * falls back to a fixed language instead.
 */
import { AppConfig } from '../../core/config/app-config';

type Words = Partial<Record<string, string>>;

const SERBIAN: Words = { sr_ME: 'sr', ba: 'sr' };
const LATIN: Words = { sr_ME: 'me', ba: 'bs', sr: 'sr-Latn' };
const RS: Words = { sr: 'rs' };

/** What providers call our languages, by provider code. What isn't named goes out as it is. */
const names: Partial<Record<string, Words>> = {
  NS7: LATIN,
  NSCASINO: LATIN,
  KALAMBA: SERBIAN,
  HABANERO: SERBIAN,
  EZUGI: SERBIAN,
  VEX_CASINO: SERBIAN,
  PT_GAMING: SERBIAN,
  PLAYSON: SERBIAN,
  LEAP: SERBIAN,
  LEAP_DIR: SERBIAN,
  DEZAV: RS,
  CASIMI: RS,
  SPRIBE: { ba: 'sr' },
  BET_RADAR: { ba: 'srl', sr_ME: 'srl', sr: 'srl' },
  LIW: { sr: 'sr-latn-rs', me: 'sr-latn-rs', ba: 'sr-latn-rs' },
  ISOFTBET: { sr_ME: 'en', ba: 'en', sr: 'en', sq: 'en' },
  GALAXSYS: { ba: 'bs' },
  SUMMUS: { sr_ME: 'sr' },
};

const fazi: Words = { en: 'eng', sr: 'srb', es: 'spa', fr: 'fra', pt: 'por', sr_ME: 'mne', de: 'ger' };

export function providerLanguage(code: string, language: string): string {
  // The operator's setting wins over the player's language. "de" gives "ger", while "it" isn't
  // listed and gives "eng".
  if (code === 'FAZI') return fazi[AppConfig.icParams.faziCasinoLanguage || language] ?? 'eng';
  // "ba" becomes "bs" for GALAXSYS and stays "ba" for PRAG, which has no entry.
  return names[code]?.[language] ?? language;
}
