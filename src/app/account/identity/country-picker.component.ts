/*
 * Loads the countries, offers them in a form of one field and hands the confirmed choice to the
 * parent by an event. The list, the preset and whether the field is locked all derive from the
 * same lookup, so they change together. What follows from the choice is up to the parent, which
 * can hold the form back meanwhile through its input.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { FormComponent } from '../../core/forms/form.component';
import { SelectFieldComponent } from '../../core/forms/select-field.component';
import { keptResource } from '../../core/http/kept-resource';
import { LoadStateComponent } from '../../core/ui/load-state.component';
import { CountryLookups } from '../country-lookup.service';

/** Lets a player confirm in which country they live, before the provider asks for its documents. */
@Component({
  selector: 'wz-country-picker',
  imports: [FormComponent, LoadStateComponent, SelectFieldComponent],
  template: `
    <wz-load-state [reply]="lookup">
      <wz-form long button="next_step" [group]="group()" [isSending]="disabled()" (send)="confirmCountry()">
        <wz-select-field
          name="country"
          autocomplete="country"
          label="registration.country"
          [choices]="countriesOptions()"
          [control]="group().controls.country"
          [reasons]="{ required: 'registration.country_missing' }"
        />
      </wz-form>
    </wz-load-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryPickerComponent {
  readonly disabled = input(false);
  readonly countryPicked = output<string>();

  private readonly lookups = inject(CountryLookups);
  /**
   * The params are constant, so no signal makes the countries load again.
   */
  protected readonly lookup = keptResource({ params: () => true, stream: () => this.lookups.load() });
  protected readonly countriesOptions = computed(() => {
    // The value of an Angular resource throws when read in the error state, hence the check of
    // hasValue first, here and in the group below.
    const found = this.lookup.hasValue() ? this.lookup.value() : undefined;
    return found ? this.lookups.choicesOf(found) : [];
  });
  /**
   * Each new lookup result builds a new form group, and whatever the player had picked in the old
   * one is gone. Code that needs the group must read this signal again and not keep a reference.
   */
  protected readonly group = computed(() => {
    const found = this.lookup.hasValue() ? this.lookup.value() : undefined;
    const preset = found ? this.lookups.presetOf(found) : '';
    // With a single permitted country the field shows the preset and can't be changed. A disabled
    // control is also exempt from the required check.
    const isFixed = !!found?.onlyCountry;
    return new FormGroup({
      country: new FormControl(
        { value: preset, disabled: isFixed },
        { nonNullable: true, validators: Validators.required },
      ),
    });
  });

  protected confirmCountry(): void {
    this.countryPicked.emit(this.group().getRawValue().country);
  }
}
