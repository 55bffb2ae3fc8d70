import { type CSSProperties, memo } from 'react';
import { publicAsset } from '../../../components/kit';
import styles from './faces.module.css';

interface DigitsProps {
  style: string;
  size: number;
  text: string;
  hundredths: string | undefined;
}

/** Drawn again only when it reads differently. */
export const Digits = memo(function Digits({ style, size, text, hundredths }: DigitsProps) {
  if (style === 'copper') return <CopperDigits size={size} text={text} />;
  const shown = hundredths === undefined ? text : `${text}.${hundredths}`;
  const letterWidth = style === 'flip' ? 0.86 : 0.62;
  const fontSize = Math.min(0.5 * size, (2 * size - 10) / (shown.length * letterWidth + 0.8));
  return (
    <span className={styles.digits} data-style={style} style={{ fontSize }}>
      {style === 'digital' && <span className={styles.ghost}>{text.replace(/\d/g, '8')}</span>}
      {style === 'flip' ? <Cells text={text} fontSize={fontSize} /> : text}
      {hundredths !== undefined && <span className={styles.hundredths}>.{hundredths}</span>}
    </span>
  );
});

const isDigit = (character: string) => /\d/.test(character);

/** Each character with a key of its own. */
const charactersOf = (text: string) =>
  [...text].map((character, place) => ({ character, key: `${place} ${character}` }));

function Cells({ text, fontSize }: { text: string; fontSize: number }) {
  const borderBlockEndWidth = Math.max(1, 0.04 * fontSize);
  return charactersOf(text).map(({ character, key }) =>
    isDigit(character) ? (
      <span key={key} className={styles.flap} style={{ borderBlockEndWidth }}>
        {character}
      </span>
    ) : (
      <span key={key} className={styles.colon}>
        {character}
      </span>
    ),
  );
}

/** Pictures, each of which reaches a little over its neighbours. */
function CopperDigits({ size, text }: Pick<DigitsProps, 'size' | 'text'>) {
  const digits = text.replace(/\D/g, '').length;
  const width = 0.42 * digits + 0.22 * (text.length - digits);
  const height = Math.min(1.2 * size, (2 * size - 6) / width);
  return (
    <span className={styles.copper} style={{ '--height': `${height}px` } as CSSProperties}>
      {charactersOf(text).map(({ character, key }) =>
        isDigit(character) ? (
          <img key={key} src={publicAsset(`styles/timer/copper/${character}.png`)} alt="" draggable={false} />
        ) : (
          <span key={key}>{character}</span>
        ),
      )}
    </span>
  );
}
