const DIALOGS = 'ion-modal, ion-alert, ion-popover, ion-action-sheet';

/** Milliseconds between the two taps of a quick double one. */
const QUICK = 400;

/** Pixels that a finger may stray between them. */
const SAME_PLACE = 40;

interface Tap {
  event: MouseEvent;
  dialog: Element;
  /** All that were open then. */
  open: Element[];
}

/**
 * Who taps "OK" twice means that button only. It closes its dialog at the first tap, so the second would press what
 * lies below. A mouse isn't held back: it doesn't stray, and clicks that fast on purpose.
 */
export function holdBackSecondTap(): void {
  let isFinger = false;
  let last: Tap | null = null;

  const look = (event: MouseEvent): void => {
    const target = event.target as Element;
    const dialog = target.closest(DIALOGS);
    const isBelow = (tap: Tap) =>
      dialog ? dialog !== tap.dialog && tap.open.includes(dialog) : !target.closest('ion-toast');
    if (isFinger && last && isSecond(event, last.event) && isBelow(last)) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (dialog && event.type === 'click') {
      last = { event, dialog, open: [...document.querySelectorAll(DIALOGS)] };
    }
  };
  document.addEventListener(
    'pointerdown',
    ({ pointerType }) => {
      isFinger = pointerType === 'touch';
    },
    { capture: true },
  );
  // The first would give a field the keyboard.
  for (const type of ['mousedown', 'click'] as const)
    document.addEventListener(type, look, { capture: true });
}

/** A click without `detail` comes from a key, or from a program. */
const isSecond = (tap: MouseEvent, first: MouseEvent): boolean =>
  tap.detail > 0 &&
  tap.timeStamp - first.timeStamp < QUICK &&
  Math.hypot(tap.clientX - first.clientX, tap.clientY - first.clientY) < SAME_PLACE;
