/**
 * Takes the place of the kit's own file of this name in what users download. That one asks for `NgControl`, and
 * so puts all of Angular's forms into the first download, though no first page has a form.
 *
 * It binds the kit's controls to form controls. Only the classes of a wrong value are left to `wz-field`.
 */
export class ValueAccessor {
  constructor(injector, elementRef) {
    this.elementRef = elementRef;
    this.onChange = () => {};
    this.onTouched = () => {};
    elementRef.nativeElement.addEventListener('ionBlur', () => this.onTouched());
  }

  writeValue(value) {
    this.elementRef.nativeElement.value = this.lastValue = value;
  }

  handleValueChange(element, value) {
    if (element !== this.elementRef.nativeElement || value === this.lastValue) return;
    this.lastValue = value;
    this.onChange(value);
  }

  registerOnChange(onChange) {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched) {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled) {
    this.elementRef.nativeElement.disabled = isDisabled;
  }
}

export const setIonicClasses = () => {};
