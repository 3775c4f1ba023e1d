// Everything that gives the app its looks, in both themes, to be looked at: colours, type, icons and pictures.
import { createRoot } from 'react-dom/client';
import { Fonts, Icons, Images, type ThemePalette, dark, light } from '@/foundation';
import '@/foundation/fonts.css';

const glyph = (code: string) => String.fromCodePoint(Number.parseInt(code, 16));

/** The leaves of a table with their paths: colours, or addresses of pictures. */
const leaves = (table: object, path = ''): [string, string][] =>
  Object.entries(table).flatMap(([key, value]: [string, unknown]) =>
    value && typeof value === 'object' ? leaves(value, `${path}${key}.`) : [[path + key, String(value)]],
  );

const Theme = ({ palette, name }: { palette: ThemePalette; name: 'light' | 'dark' }) => {
  const { animations, ...pictures } = Images;
  const other = name === 'light' ? /\.?dark/i : /\.?light(?!Mode)/i;
  return (
    <section style={{ background: palette.background.background, color: palette.text.primary }}>
      <h2>Type</h2>
      {Object.entries(Fonts)
        .filter(([key]) => key !== 'Icon')
        .map(([key, fontFamily]) => (
          <p key={key} style={{ fontFamily, fontSize: 18, margin: 6 }}>
            موجودی همهٔ بانک‌ها ۱۲٬۳۴۵٬۶۷۸ ریال، 1234567890 ({key})
          </p>
        ))}
      <h2>Icons</h2>
      <div className="row" style={{ gap: 8 }}>
        {leaves(Icons).map(([key, code]) => (
          <figure key={key} style={{ width: 104 }}>
            {[16, 20, 24, 32].map((size) => (
              <span key={size} style={{ font: `${size}px/1 ${Fonts.Icon}`, margin: 2 }}>
                {glyph(code)}
              </span>
            ))}
            <figcaption>{key}</figcaption>
          </figure>
        ))}
      </div>
      <h2>Pictures</h2>
      <div className="row">
        {leaves(pictures)
          .filter(([key]) => !other.test(key))
          .map(([key, uri]) => {
            const small = /Logo\.|banksLogo|bill|operator|Tabs|Bill|tick|errorSmall|Placeholder|allBanks/.test(key);
            return (
              <figure key={key} data-picture={key}>
                <img src={uri} alt={key} style={{ height: small ? 48 : 160 }} />
                <figcaption>{key.replace('banksLogo.', '')}</figcaption>
              </figure>
            );
          })}
      </div>
      <h2>Moving pictures</h2>
      <div className="row">
        {Object.entries(animations).map(([key, svg]) => (
          <figure key={key}>
            <div style={{ width: 120, height: 120 }} dangerouslySetInnerHTML={{ __html: svg }} />
            <figcaption>{key}</figcaption>
          </figure>
        ))}
      </div>
      <h2>Colours</h2>
      <div className="row" style={{ gap: 8 }}>
        {leaves(palette).map(([key, color]) => (
          <figure key={key} style={{ width: 96 }}>
            <div className="swatch" style={{ background: color }} />
            <figcaption>{key}</figcaption>
          </figure>
        ))}
      </div>
    </section>
  );
};

const root = document.createElement('main');
document.body.append(root);
createRoot(root).render(
  <>
    <Theme palette={light} name="light" />
    <Theme palette={dark} name="dark" />
  </>,
);
