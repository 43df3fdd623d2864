import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input } from '@angular/core';

const drawn = new Map<string, Element>();

/**
 * A picture that is part of the code, such as `import star from 'icons/star.svg'`, in the colour and size of
 * the text around it. What it means is said by the control that holds it.
 */
@Component({
  selector: 'wz-icon',
  template: '',
  host: { 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  readonly svg = input.required<string>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      host.replaceChildren(draw(this.svg()));
    });
  }
}

/** Lists show the same few icons hundreds of times: each is read once and then copied. */
function draw(svg: string): Node {
  let picture = drawn.get(svg);
  if (!picture) {
    const template = document.createElement('template');
    template.innerHTML = svg;
    picture = template.content.firstElementChild ?? document.createElement('svg');
    drawn.set(svg, picture);
  }
  return picture.cloneNode(true);
}
