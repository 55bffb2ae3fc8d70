import { useState } from 'react';

type Answer = boolean | Promise<boolean>;

/** For a table that asks the streamer something before it adds a row. */
export function useRowQuestion() {
  const [question, setQuestion] = useState<{ answer: (isAdded: Answer) => void } | null>(null);
  return {
    isOpen: question !== null,
    /** For `onAdd`: the table waits for the row until it hears that there will be none. */
    ask: () => new Promise<boolean>((answer) => setQuestion({ answer })),
    close(isAdded: Answer) {
      question?.answer(isAdded);
      setQuestion(null);
    },
  };
}
