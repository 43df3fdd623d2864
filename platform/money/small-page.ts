import { Document } from '../routing';

/** A page of somebody who isn't the operator: a firm, or a shop. */
export const smallPage = (title: string, content: string): Document =>
  new Document(
    'text/html; charset=utf-8',
    `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>${title}</title>
    <style>
      body { display: grid; gap: 16px; max-width: 320px; margin: 24px auto; padding: 0 16px; font: 16px/24px sans-serif;
        color: #222; background: #fff; overflow-wrap: anywhere }
      form, label { display: grid; gap: 12px } h1 { font-size: 20px } h2 { margin: 0; font-size: 16px }
      button, input { min-height: 44px; font: inherit }
    </style><h1>${title}</h1>${content}</html>`,
  );
