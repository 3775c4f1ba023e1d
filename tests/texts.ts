import { loadTexts } from '@/foundation/i18n';

// Tests draw components alone, without the screens that wait for their texts.
await loadTexts();
