import { Component, input } from '@angular/core';
import { InputsOf } from './overlays.service';

@Component({ template: '' })
class Question {
  readonly count = input.required<number>();
  readonly title = input('');
  answer = '';
}

it('lets the compiler refuse what is no input of the component that a modal shows', () => {
  const inputs: InputsOf<Question> = { count: 1, title: 'a' };
  // @ts-expect-error -- Renamed or misspelt.
  const renamed: InputsOf<Question> = { number: 1 };
  // @ts-expect-error -- Of another type.
  const wrong: InputsOf<Question> = { count: '1' };
  // @ts-expect-error -- A field, which a modal can't set.
  const field: InputsOf<Question> = { answer: 'a' };
  expect([inputs, renamed, wrong, field]).toHaveLength(4);
});
