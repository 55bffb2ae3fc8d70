/*
 * Shows a dialog with a second one inside it, and what becomes of the focus when the button that
 * opened the dialog is gone by the time it closes. Removing the member hides that button, and the
 * ghost button, which is always there, brings it back.
 */
import { useRef, useState } from 'react';
import { Button, ButtonRow, ConfirmButton, Input, Modal, ModalButtons } from '../components/kit';
import type { GallerySection } from './section';

export default {
  title: 'Dialogs',
  Content: function Dialogs() {
    const [isOpen, setOpen] = useState(false);
    // Kept apart from `isOpen`, so picking a gift or cancelling closes the inner dialog and leaves
    // the outer one open.
    const [isInnerOpen, setInnerOpen] = useState(false);
    const [hasOpener, setOpener] = useState(true);
    // The button that stays mounted. The outer dialog gets it as `restoreFocusRef`, because its
    // opener can disappear.
    const heir = useRef<HTMLButtonElement>(null);
    return (
      <ButtonRow>
        {hasOpener && <Button onClick={() => setOpen(true)}>Edit member</Button>}
        <Button ref={heir} tone="ghost" onClick={() => setOpener(true)}>
          Bring the opener back
        </Button>
        <Modal open={isOpen} onClose={() => setOpen(false)} title="Edit member" restoreFocusRef={heir}>
          <Input aria-label="Name" defaultValue="Moonlight Lin" />
          <p>The name stands on the board and in the report.</p>
          <ButtonRow
            trailing={
              <ConfirmButton
                confirmLabel="Remove? Tap again"
                onConfirm={() => {
                  // Takes the opener away along with the dialog, so the focus cannot return to
                  // where it came from. Saving keeps the opener.
                  setOpener(false);
                  setOpen(false);
                }}
              >
                Remove
              </ConfirmButton>
            }
          >
            <Button tone="primary" onClick={() => setOpen(false)}>
              Save
            </Button>
            <Button onClick={() => setInnerOpen(true)}>Choose a gift</Button>
          </ButtonRow>
          <Modal open={isInnerOpen} onClose={() => setInnerOpen(false)} title="Choose a gift">
            {Array.from({ length: 24 }, (_, index) => `Gift ${index + 1}`).map((gift) => (
              <Button key={gift} onClick={() => setInnerOpen(false)}>
                {gift}
              </Button>
            ))}
            <ModalButtons>
              <Button tone="ghost" onClick={() => setInnerOpen(false)}>
                Cancel
              </Button>
            </ModalButtons>
          </Modal>
        </Modal>
      </ButtonRow>
    );
  },
} satisfies GallerySection;
