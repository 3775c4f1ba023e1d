/*
 * Keeps a boolean in step with the keyboard's show and hide events until the component unmounts,
 * when both listeners are removed.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from './Keyboard';

/** Whether the phone's keyboard is open. */
export function useTyping() {
  const [typing, setTyping] = useState(false);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', () => setTyping(true));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setTyping(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return typing;
}
