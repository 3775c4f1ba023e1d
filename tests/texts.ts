import { loadTexts } from '@/foundation/i18n';

// Components are tested alone, without the screens that wait for their texts.
await loadTexts();
