import { EMAIL, EMAIL_TYPING, NAME } from './registration-rules';

it.each([
  ['Ana Marija', true],
  ['Đorđe', true],
  ['Ana-Marija', false],
  ["O'Neil", false],
  ['Ana2', false],
])('takes the name %s: %j', (name, expected) => {
  expect(NAME.test(name)).toBe(expected);
});

it.each([
  ['a@b.rs', true],
  ['ana.marić+x@mail.example.com', true],
  ['"ana marija"@example.com', true],
  ['ana@example', false],
  ['ana@example.c', false],
  ['ana@my_mail.com', false],
  ['ana..m@example.com', false],
  ['Ana@example.com', false],
])('takes the address %s: %j', (address, expected) => {
  // The underscore fails in the domain only, and `example.c` because the last part needs two
  // letters.
  expect(EMAIL.test(address)).toBe(expected);
});

it('takes blanks and capitals out of an address', () => {
  expect(EMAIL_TYPING.clean(' Ana@Example. com ')).toBe('ana@example.com');
});
