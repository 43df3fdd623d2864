import { aVoucherCode, readAVoucher } from './a-voucher-code';

it.each([
  ['52318', '700523189'],
  ['20481736', '7204817361'],
  ['0000000', '700000000'],
])('makes the code of the account %s', (account, code) => {
  expect(aVoucherCode({ id: '7' }, account)).toBe(code);
});

it.each([
  [undefined, null],
  ['#5#10', null],
  ['7', { id: '7' }],
  ['7##500#https://a.example#more', { id: '7', most: '500', link: 'https://a.example' }],
])('reads %s', (token, voucher) => {
  expect(readAVoucher(token)).toEqual(voucher);
});
