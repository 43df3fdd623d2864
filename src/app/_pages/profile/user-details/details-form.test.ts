import { DetailsForm } from './details-form';

const known = { firstname: 'Ana', secretQuestion: 'Pet?', secretAnswer: 'Rex' };

function fillIn(values: Partial<Record<'bankAccount' | 'question' | 'answer', string>>, record = known) {
  const form = new DetailsForm(record, 'None');
  for (const [name, value] of Object.entries(values))
    form.controls[name as keyof typeof values].setValue(value);
  return form;
}

it.each([
  [{}, known, { ...known, bankAccount: null }],
  [{ bankAccount: 'KS27' }, known, { ...known, bankAccount: 'KS27' }],
  [{ bankAccount: 'KS27' }, { ...known, bankAccount: 'KS01' }, { ...known, bankAccount: 'KS01' }],
  [
    { answer: 'Oak', question: 'Street?' },
    known,
    { firstname: 'Ana', secretQuestion: 'Street?', secretAnswer: 'Oak', bankAccount: null },
  ],
  [
    { answer: 'Oak', question: 'None' },
    known,
    { firstname: 'Ana', secretQuestion: null, secretAnswer: null, bankAccount: null },
  ],
])('turns %j into the whole record', (values, record, expected) => {
  const form = fillIn(values, record);
  expect(form.group.valid).toBe(true);
  expect(form.changed()).toEqual(expected);
});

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
