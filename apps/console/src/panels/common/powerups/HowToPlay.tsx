/*
 * Renders a guide to power-ups as a native `details` element, closed until it is opened.
 */
import { STR } from '../../../locales';
import styles from './HowToPlay.module.css';

const texts = STR.pkPowerups;

/**
 * The titles also serve as React keys, so no two steps may have the same one.
 */
const STEPS = [
  [texts.step1Title, texts.step1Body],
  [texts.step2Title, texts.step2Body],
  [texts.step3Title, texts.step3Body],
] as const;

/** For the first time, folded away. */
export function HowToPlay() {
  return (
    <details>
      <summary className={styles.title}>{texts.howToPlay}</summary>
      <div className={styles.steps}>
        {STEPS.map(([title, body]) => (
          <section key={title}>
            <h4>{title}</h4>
            <p className={styles.body}>{body}</p>
          </section>
        ))}
      </div>
      <p className={styles.body}>{texts.stackingNote}</p>
    </details>
  );
}
