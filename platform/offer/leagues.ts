/*
 * Makes the leagues and their teams from fixed lists of names and from random numbers. Each league
 * asks for a random source under its own name and draws from it in a fixed order, while club names
 * come from one counter that runs through all leagues. Adding or moving a league therefore changes
 * ids, and can change club names, in the leagues after it.
 */
import type { Random } from '../random';
import { clubName, playerName } from './names';

export interface League {
  id: number;
  sport: string;
  name: string;
  teams: Team[];
  /** Its matches are in the top offer. */
  top: boolean;
}

export interface Team {
  name: string;
  /** From -1 to 1. */
  strength: number;
  /** Who scores, the most likely first. Only in football. */
  players: string[];
}

/** By sport, the most important first. */
const NAMES: Record<string, string[]> = {
  S: [
    ...['Varland Cup', 'Kestria Premier', 'Nordmark League', 'Osterra Serie One', 'Montelira Primera'],
    ...['Altmere Division One', 'Corvane Liga', 'Drovia Super League', 'Kestria Second', 'Nordmark Second'],
    ...['Osterra Serie Two', 'Skerry Isles League', 'Varland Regional North', 'Varland Regional South'],
    ...['Montelira Cup', 'Altmere Women', 'Kestria Women', 'Galtria First League', 'Ilmera Premier'],
    ...['Fenland League', 'Yarova Liga', 'Kestria U21', 'Nordmark U21', 'Continental Friendly'],
  ],
  T: [
    ...['Altmere Open, men', 'Altmere Open, women', 'Kestria Masters', 'Varland Challenger'],
    ...['Osterra Challenger, women', 'Montelira Futures'],
  ],
  B: [
    ...['Kestria Basket League', 'Continental Basket Cup', 'Nordmark Basket', 'Osterra Basket One'],
    ...['Varland Basket, women', 'Montelira Basket', 'Drovia Basket'],
  ],
  V: ['Kestria Volley League', 'Osterra Volley', 'Varland Volley, women', 'Nordmark Volley'],
  HB: ['Nordmark Handball', 'Kestria Handball', 'Drovia Handball, women'],
  H: ['Nordmark Ice League', 'Varland Hockey', 'Skerry Ice Series', 'Kestria Hockey Two'],
  TT: ['Altmere Table Cup', 'Drovia Table League', 'Varland Table Series'],
  E: ['Vortex Masters', 'Kestria Cyber League', 'Nordmark Arena Series'],
  AF: ['Altmere Gridiron League', 'Varland Gridiron'],
  BB: ['Altmere Baseball League', 'Montelira Baseball'],
  G: ['Altmere Match Play'],
};

/**
 * In these sports a side is one person and gets a player's name instead of a club's.
 */
const SINGLES = new Set(['T', 'TT', 'G']);
const TEAMS = 18;

/** Clubs that everybody knows. */
const FAMOUS: Partial<Record<string, string[]>> = {
  'Varland Cup': [
    ...['Lindrova', 'Athletic Corvane', 'Real Ostera', 'Kestrel Rovers', 'Ravnik 1921', 'Altmere City'],
    ...['Lidova', 'Union Carrick'],
  ],
  'Kestria Premier': [
    ...['Port Halden', 'Brenova United', 'Dornbeck', 'Marisk Athletic', 'Sporting Montelira', 'Vesna Grad'],
  ],
  'Nordmark League': ['Tarnholm IF', 'Skerry Athletic'],
  'Altmere Open, men': ['D. Halvorsen', 'R. Castellan'],
};

export function createLeagues(random: (use: string) => Random): League[] {
  // `place` counts within a sport and decides what is top; the index after flattening runs through
  // all sports and makes the id. Football has 24 leagues, so the first one of `T` gets 101 + 24 =
  // 125.
  const names = Object.entries(NAMES).flatMap(([sport, list]) =>
    list.map((name, place) => ({ sport, name, place })),
  );
  let clubs = 0;
  return names.map(({ sport, name, place }, index): League => {
    const chance = random(`league/${name}`);
    const famous = FAMOUS[name] ?? [];
    const taken = new Set<string>();
    const newName = (): string => {
      const found = SINGLES.has(sport) ? playerName(chance) : clubName(clubs++);
      // Tries again until the name is new to this league; a club name that is refused still uses
      // up its number.
      if (taken.has(found)) return newName();
      taken.add(found);
      return found;
    };
    // Famous names take the first places and need no draw. Name, strength and players are drawn in
    // this order, so another order would give other teams. A draw of 0.25 makes a strength of
    // -0.5.
    const teams = Array.from({ length: TEAMS }, (_, team): Team => ({
      name: famous[team] ?? newName(),
      strength: chance() * 2 - 1,
      players: sport === 'S' ? Array.from({ length: 5 }, () => playerName(chance)) : [],
    }));
    return { id: 101 + index, sport, name, teams, top: place < (sport === 'S' ? 5 : 1) };
  });
}
