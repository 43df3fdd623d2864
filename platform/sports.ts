export interface PlatformSport {
  code: string;
  names: { en: string; sr: string };
}

/** In the order of the sport lists. */
export const sports: PlatformSport[] = [
  { code: 'S', names: { en: 'Football', sr: 'Fudbal' } },
  { code: 'T', names: { en: 'Tennis', sr: 'Tenis' } },
  { code: 'B', names: { en: 'Basketball', sr: 'Košarka' } },
  { code: 'V', names: { en: 'Volleyball', sr: 'Odbojka' } },
  { code: 'HB', names: { en: 'Handball', sr: 'Rukomet' } },
  { code: 'H', names: { en: 'Ice hockey', sr: 'Hokej' } },
  { code: 'TT', names: { en: 'Table tennis', sr: 'Stoni tenis' } },
  { code: 'E', names: { en: 'Esports', sr: 'Esport' } },
  { code: 'AF', names: { en: 'American football', sr: 'Američki fudbal' } },
  { code: 'BB', names: { en: 'Baseball', sr: 'Bejzbol' } },
  { code: 'G', names: { en: 'Golf', sr: 'Golf' } },
];

/** What can be bet on in a super match besides the match itself travels as if these were sports. */
export const partSports: PlatformSport[] = [
  { code: 'SC', names: { en: 'Corner specials', sr: 'Specijali: korneri' } },
  { code: 'SP', names: { en: 'Player specials', sr: 'Specijali: igrači' } },
];

/** Whatever a match can say to be of. */
export const allSports: PlatformSport[] = [...sports, ...partSports];
