/*
 * Starts the console in the browser: it settles the account token, runs three page-wide setup
 * calls, then renders the app.
 */
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { tellCutTexts } from './components/kit/cutTexts';
import { keepKeyboardFocus } from './components/kit/keptFocus';
import { ignoreLeftOverPresses } from './components/kit/leftOverPress';
import './components/kit/theme.css';
import { App } from './ConsoleApp';
import { adoptServedAccountToken } from './services/credentials';

// Rendering waits for this to settle; a rejection is only logged, so the console still starts.
await adoptServedAccountToken().catch((error) => console.warn('The account token was not kept', error));

keepKeyboardFocus();
ignoreLeftOverPresses();
tellCutTexts();

const root = document.getElementById('root');
// Without a root element nothing is rendered and no error is thrown.
if (root) {
  createRoot(root).render(
    <StrictMode>
      <App />
    </StrictMode>,
  );
}
