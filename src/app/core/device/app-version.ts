/** Version of the phone-app build. */
export const AppVersion = '20.23.11';
