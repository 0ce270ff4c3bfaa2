/**
 * The settings of the build. The values here fit the stand-in server; a deployment puts its own in
 * their place. Free of imports, because the stand-in server reads them too.
 */
export const settings = {
  oauth: {
    clientId: 'dovaris',
    clientSecret: 'k7Qm2vXc9RtL4wZp8HsJ3nBf6YgD1aUe5TiK0oVr',
    scope: 'openid',
  },

  /** The claim of the userinfo answer that carries the user, the enterprise and the permissions. */
  loginInfoKey: 'https://www.trelva.example/login/details',

  /**
   * Which server a company id leads to: the first pattern that fits wins. "$" stands for any run of
   * characters of the id, and in the address for what it stood for.
   */
  endpointRules: [
    ['@$', '$'],
    ['$.trialdev', 'http://trialdev.localhost:3000/$.trialdev'],
    ['$.trial', 'http://trial.localhost:3000/$.trial'],
    ['$.demo', 'http://demo.localhost:3000/$.demo'],
    ['$.demodev', 'http://demodev.localhost:3000/$.demodev'],
    ['$.wqmb', 'http://wqmb.localhost:3000/$.wqmb'],
    ['devnossl', 'http://devnossl.localhost:3000'],
    ['$', 'http://$.localhost:3000'],
  ] as readonly (readonly [pattern: string, address: string])[],

  /** The host that company "beta" signs in at; empty: at every host. */
  betaHost: '',

  /** Hosts of this client whose links the mobile app follows, beside its own. */
  clientHosts: ['localhost:4200'] as readonly string[],

  /** Where crash reports go, by platform; empty: nowhere. */
  crashReports: { android: '', ios: '', web: '' },

  /** The privacy policy that the roleplay links to, by language; the English one serves all others. */
  privacyPolicies: {
    'en-US': 'https://www.trelva.example/en/privacy',
    'de-CH': 'https://www.trelva.example/de/privacy',
    fr: 'https://www.trelva.example/fr/privacy',
    it: 'https://www.trelva.example/it/privacy',
  } as Readonly<Record<string, string>>,

  /** The page on which the language model's provider presents its voices; empty: no link to it. */
  chatbotVoicesPage: 'https://www.trelva.example/en/chatbot-voices',

  /** The outside video platforms whose links become players. */
  videoPlatforms: {
    youtube: {
      domain: 'youtube.com',
      privateDomain: 'youtube-nocookie.com',
      shortDomain: 'youtu.be',
      api: 'https://www.youtube.com/iframe_api',
    },
    vimeo: { domain: 'vimeo.com', player: 'https://player.vimeo.com' },
  },
};

/** Whose messages the client and the content frame accept from each other, beside localhost's. */
export const trustedFrameOrigins = {
  /** Every https sub-domain of these: the platform's own and those of customers' installations. */
  domains: ['trelva.example'] as readonly string[],
  /** These https origins exactly, such as a partner platform's. */
  origins: [] as readonly string[],
};
