/*
 * Tests DetailsForm with 'None' as the text that stands for no question: what changes() hands
 * over, and which of question and answer is reported as missing.
 */
import { DetailsForm } from './details-form';

/**
 * Sets the values in the order of the object's keys, which is why the cases name the answer first:
 * choosing 'None' then meets an answer already typed.
 */
function fillIn(values: Partial<Record<'bankAccount' | 'question' | 'answer', string>>) {
  const form = new DetailsForm('None');
  for (const [name, value] of Object.entries(values))
    form.controls[name as keyof typeof values].setValue(value);
  return form;
}

it.each([
  [{}, {}],
  [{ bankAccount: 'KS27' }, { bankAccount: 'KS27' }],
  [
    { answer: 'Oak', question: 'Street?' },
    { secretQuestion: 'Street?', secretAnswer: 'Oak' },
  ],
  [
    { answer: 'Oak', question: 'None' },
    { secretQuestion: null, secretAnswer: null },
  ],
])('turns %j into nothing but what changes', (values, expected) => {
  const form = fillIn(values);
  expect(form.group.valid).toBe(true);
  expect(form.changes()).toEqual(expected);
});

// The steps build on each other. A disabled control has no errors, so 'None' leaves nothing
// missing.
it('asks for what a question or an answer lacks, until there are both or neither', () => {
  const form = fillIn({ question: 'Street?' });
  const { question, answer } = form.controls;
  const missing = () => [question.hasError('required'), answer.hasError('required')];
  expect(missing()).toEqual([false, true]);
  question.setValue('');
  answer.setValue('Oak');
  expect(missing()).toEqual([true, false]);
  question.setValue('None');
  expect([...missing(), answer.disabled]).toEqual([false, false, true]);
  question.setValue('Street?');
  expect([...missing(), answer.disabled]).toEqual([false, true, false]);
});
