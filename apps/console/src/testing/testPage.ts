import { builtinEnvironments, type Environment } from 'vitest/runtime';

const happyDom = builtinEnvironments['happy-dom'];

/** The page that tests run in. Newer versions of Node bring a storage of their own, which would hide the page's. */
const testPage: Environment = {
  ...happyDom,
  setup(global, options) {
    delete global.localStorage;
    delete global.sessionStorage;
    return happyDom.setup(global, options);
  },
};

export default testPage;
