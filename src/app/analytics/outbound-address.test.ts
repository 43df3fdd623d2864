import { outboundAddress } from './outbound-address';

const page = {
  origin: 'https://vexlor.example',
  ignoredHosts: ['help.example', 'pay.example:8443'],
  secrets: ['a+b/c', null, 'utkn-1'],
};

it.each([
  ['https://partner.example/casino?game=7&lang=en', 'https://partner.example/casino?game=7&lang=en'],
  [
    'https://partner.example/casino?game=7&token=x&SESSION_ID=y#top',
    'https://partner.example/casino?game=7#top',
  ],
  ['https://partner.example/?player=a%2Bb%2Fc&lang=en', 'https://partner.example/?lang=en'],
  ['https://partner.example/#/login?utkn=utkn-1', 'https://partner.example/'],
  ['https://partner.example/enter/utkn-1/home', 'https://partner.example'],
  ['https://ann:word@partner.example/', 'https://partner.example/'],
  ['https://vexlor.example/zorb/pages/help.html', null],
  ['https://help.example/start', null],
  ['https://pay.example:8443/', null],
  ['https://pay.example/', 'https://pay.example/'],
  ['tel:0800555', null],
  ['javascript:alert(1)', null],
  ['', null],
  ['no address', null],
])('reports %s as %s', (address, reported) => {
  expect(outboundAddress(address, page)).toBe(reported);
});
