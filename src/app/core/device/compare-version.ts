/** 1 when version `a` is newer than `b`, -1 when older, 0 when equal. "20.23" is older than "20.23.0". */
export function compareVersion(a: string, b: string): -1 | 0 | 1 {
  const left = a.split('.');
  const right = b.split('.');
  for (let place = 0; place < Math.min(left.length, right.length); place++) {
    const difference = parseInt(left[place] ?? '', 10) - parseInt(right[place] ?? '', 10);
    if (difference > 0) return 1;
    if (difference < 0) return -1;
  }
  return Math.sign(left.length - right.length) as -1 | 0 | 1;
}
