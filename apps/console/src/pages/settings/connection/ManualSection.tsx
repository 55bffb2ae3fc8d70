/*
 * Lets the streamer enter the address, room and key of their own room server and connect to it.
 * The values and actions belong to the set-up object from the parent, so folding the fields away
 * keeps what was typed; this section holds nothing but whether it is unfolded. In automatic mode
 * the fields wait behind a button and come with a warning. In other modes they are always open,
 * and an account adds the way back to automatic.
 */
import { useId, useState } from 'react';
import { Banner, Button, FieldGrid, Input, SettingsField } from '../../../components/kit';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import styles from './connection.module.css';
import { isServerAddress, type ManualSetup, useHasAccount } from './manualSetup';

/** For a room server of the streamer's own; behind a button while the console connects by itself. */
export function ManualSection({ setup }: { setup: ManualSetup }) {
  const isAutomatic = useConsole(({ authMode }) => authMode === 'auto');
  // False until the stored account token has been read, and it stays false if that fails, so the
  // button back to automatic may appear a moment after the rest.
  const hasAccount = useHasAccount();
  // Matters in automatic mode alone; otherwise the fields show whatever this says.
  const [isOpen, setOpen] = useState(false);
  const { manualSectionButton, manualSectionHideButton, manualSectionWarning, backToAutoButton } =
    STR.connection;
  return (
    <section className={styles.section}>
      {isAutomatic && (
        <div>
          <Button onClick={() => setOpen(!isOpen)}>
            {isOpen ? manualSectionHideButton : manualSectionButton}
          </Button>
        </div>
      )}
      {isAutomatic && isOpen && <Banner tone="warning">{manualSectionWarning}</Banner>}
      {!isAutomatic && hasAccount && (
        <div>
          <Button onClick={setup.backToAutomatic}>{backToAutoButton}</Button>
        </div>
      )}
      {(!isAutomatic || isOpen) && <ManualFields setup={setup} />}
    </section>
  );
}

/**
 * An invalid address or an empty room disables the button, so `saveAndConnect` does no checking of
 * its own. The button offers to reconnect when the key is already stored, and to save as soon as
 * another one is typed.
 */
function ManualFields({ setup }: { setup: ManualSetup }) {
  const { fields, setFields, secret, isSaving, saveAndConnect } = setup;
  // Makes the ids that tie labels to inputs unique on the page.
  const id = useId();
  const hasAddress = isServerAddress(fields.wsUrl);
  // A name of nothing but spaces counts as missing.
  const hasRoom = fields.room.trim() !== '';
  const texts = STR.connection;
  return (
    <>
      <FieldGrid>
        <SettingsField label={texts.wsUrlLabel} controlId={`${id}address`}>
          <Input
            id={`${id}address`}
            dir="ltr"
            spellCheck={false}
            value={fields.wsUrl}
            aria-invalid={!hasAddress}
            onChange={({ target }) => setFields({ wsUrl: target.value })}
          />
          {!hasAddress && <ManualFieldError text={texts.manualUrlInvalid} />}
        </SettingsField>
        <SettingsField label={texts.roomLabel} controlId={`${id}room`}>
          <Input
            id={`${id}room`}
            spellCheck={false}
            value={fields.room}
            aria-invalid={!hasRoom}
            onChange={({ target }) => setFields({ room: target.value })}
          />
          {!hasRoom && <ManualFieldError text={texts.manualRoomMissing} />}
        </SettingsField>
        <SettingsField label={texts.secretLabel} help={texts.secretHint} controlId={`${id}secret`}>
          <Input
            id={`${id}secret`}
            type="password"
            autoComplete="off"
            value={secret.text}
            onChange={({ target }) => secret.type(target.value)}
          />
        </SettingsField>
      </FieldGrid>
      <div>
        <Button
          tone="primary"
          disabled={!hasAddress || !hasRoom}
          pending={isSaving}
          onClick={() => void saveAndConnect()}
        >
          {secret.isSaved ? texts.reconnectButton : texts.saveSecretConnectButton}
        </Button>
      </div>
    </>
  );
}

/**
 * The alert role has a screen reader announce the message when it appears during typing.
 */
function ManualFieldError({ text }: { text: string }) {
  return (
    <span role="alert" className={styles.failure}>
      {text}
    </span>
  );
}
