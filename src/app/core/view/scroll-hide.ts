export interface ScrollHideConfig {
  /** The style property that moves a bottom bar. */
  cssProperty: 'transform';
  /** How far the bar moves, and how far a page scrolls before it may hide. The bar's height when not set. */
  maxValue?: number;
  type: 'HEADER' | 'FOOTER';
}

export interface ScrollStep {
  position: number;
  previous: number;
  windowHeight: number;
  /** Of the whole content. */
  scrollHeight: number;
}

const NEAR_BOTTOM = 150;

/** How far a bar is moved out of the way after a scroll step; null leaves it as it is. */
export function scrollHideOffset(step: ScrollStep, maxValue: number): number | null {
  const { position, previous, windowHeight, scrollHeight } = step;
  if (position <= maxValue) return 0;
  if (windowHeight + position + NEAR_BOTTOM > scrollHeight) return maxValue;
  if (position === previous) return null;
  return position > previous ? maxValue : 0;
}
