import { Typing } from '../../../core/forms/typing';

/** As the platform takes them. */
export const NAME = /^[a-zA-ZČĆĐŠŽčćđšž ]*$/;

const RUN = String.raw`[^A-Z\s@"<>()[\]\\.,;:]+`;
export const EMAIL = new RegExp(String.raw`^(${RUN}(\.${RUN})*|".+")@([a-z\d-]+\.)+[a-z]{2,}$`);

/** Phones begin with a capital, and pasted addresses bring blanks along. */
export const EMAIL_TYPING: Typing<string> = {
  clean: (typed) => typed.replace(/\s/g, '').toLowerCase(),
  read: (text) => text,
  write: (value) => value,
};
