/*
 * Pins the width bounds of the size classes and that repeating a class stays silent.
 */
import { ResizeChangeService, WindowSizeClass } from './resize-change.service';

it('tells each new size class once, and a late listener the current one', () => {
  const { LARGE, MEDIUM, NORMAL } = WindowSizeClass;
  const service = new ResizeChangeService();
  service.publishNewSize(MEDIUM);
  const heard: WindowSizeClass[] = [];
  service.getChangeSizeAsObs().subscribe((size) => heard.push(size));

  // 1720 is still LARGE, 1719 to 1690 are NORMAL, and 1689 and 800 MEDIUM, so seven widths make
  // three announcements.
  for (const width of [2560, 1720, 1719, 1700, 1690, 1689, 800]) service.publishNewSizeInPx(width);
  service.publishNewSize(MEDIUM);

  expect(heard).toEqual([MEDIUM, LARGE, NORMAL, MEDIUM]);
  service.getChangeSizeAsObs().subscribe((size) => heard.push(size));
  expect(heard.at(-1)).toBe(service.getCurrentSize());
});
