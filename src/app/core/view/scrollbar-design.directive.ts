import { DestroyRef, Directive, ElementRef, inject, OnInit } from '@angular/core';
import { AppConfig } from '../config/app-config';
import { ViewTypeService } from './view-type.service';

const RETRY = 100;

/** Gives the scroll bars inside an `ion-content` the look of the desktop view. */
@Directive({ selector: 'ion-content[wzScrollbarDesign]' })
export class ScrollbarDesignDirective implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly viewType = inject(ViewTypeService);
  private retry?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.retry);
    });
  }

  ngOnInit(): void {
    if (this.viewType.isViewTypeDesktop()) this.addStyle();
  }

  /** The element draws its shadow tree some time after it was created. */
  private addStyle(): void {
    const { shadowRoot } = this.host;
    if (!shadowRoot) {
      this.retry = setTimeout(() => {
        this.addStyle();
      }, RETRY);
      return;
    }
    const style = document.createElement('style');
    style.textContent = AppConfig.scrollCustomStyle;
    shadowRoot.append(style);
  }
}
