// Shows all fonts, icons, pictures and colours in both themes.
import '../texts';
import type { CSSProperties, ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { Fonts, Icons, Images, type ThemePalette, dark, light } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import '@/foundation/fonts.css';
import '@/index.css';
import './looks.css';

/** All colours of a nested table with their paths. A list of colours counts as one, for it is a gradient. */
const leaves = (table: object, path = ''): [name: string, value: string][] =>
  Object.entries(table).flatMap(([key, value]: [string, unknown]) => {
    // Lists are caught first, because `typeof` calls them objects too and they would be walked
    // item by item. A list of `red` and `blue` becomes `linear-gradient(90deg, red,blue)`. The
    // outer brackets are needed since `flatMap` removes one level and the pair must survive.
    if (Array.isArray(value)) return [[path + key, `linear-gradient(90deg, ${value.join()})`]];
    // A nested table hands its path down, so `primary` inside `text` comes out as `text.primary`.
    // The check for a value before `typeof` keeps null out of the recursion, where
    // `Object.entries` would throw; it ends up as the word "null".
    return value && typeof value === 'object'
      ? leaves(value, `${path}${key}.`)
      : [[path + key, String(value)] as [string, string]];
  });

const Samples = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <h2>{title}</h2>
    <div className="samples">{children}</div>
  </>
);

/**
 * React reads a bare number as pixels. The icons use 116: signs of 16, 20, 24 and 32 make 92 if
 * each is as wide as its size, and their margins add 16, so the four fit in one line.
 */
const Sample = ({ name, width, children }: { name: string; width: number; children: ReactNode }) => (
  <figure style={{ width }}>
    {children}
    <figcaption>{name}</figcaption>
  </figure>
);

/**
 * The code is hexadecimal text without a prefix: `e900` is parsed to 59648 and turned into that
 * character, which only the icon font can draw. Text that doesn't start with a hexadecimal digit
 * gives NaN, and `fromCodePoint` throws on it. The size is the key, so the sizes drawn side by
 * side must differ.
 */
const glyph = (code: string, size: number, style?: CSSProperties) => (
  <span key={size} style={{ display: 'inline-block', font: `${size}px/1 ${Fonts.Icon}`, margin: 2, ...style }}>
    {String.fromCodePoint(Number.parseInt(code, 16))}
  </span>
);

/**
 * The caller must pass a `name` and a `palette` that belong together, for nothing here compares
 * them: the name picks the bank logos and pictures, and the palette gives the colours.
 */
const Theme = ({ name, palette }: { name: 'light' | 'dark'; palette: ThemePalette }) => {
  // These three groups have sections of their own. Whatever else `Images` holds lands in
  // `pictures`, so a new group shows up there unless it is taken out here.
  const { banksLogo, onboarding, animations, ...pictures } = Images;
  // The icon font is left out of the sample sentences, as its signs are drawn by `glyph`.
  const { Icon: _, ...faces } = Fonts;
  // Inside the section on the introduction, `background` means the picture of that page and hides
  // this one.
  const { background, text } = palette;
  // The ending of the other theme's pictures. In the light section `homeEmpty.dark` is dropped and
  // `homeEmpty.light` stays, while a picture with neither ending appears in both sections.
  const hidden = name === 'light' ? '.dark' : '.light';
  return (
    <section id={name} style={{ background: background.background, color: text.primary }}>
      <h2>Type</h2>
      {Object.entries(faces).map(([key, fontFamily]) => (
        <p key={key} style={{ fontFamily }}>
          موجودی همهٔ بانک‌ها ۱۲٬۳۴۵٬۶۷۸ ریال، کارت <bdi dir="ltr">6219 8610</bdi> <small>{key}</small>
        </p>
      ))}
      <Samples title="Icons">
        {leaves(Icons).map(([key, code]) => (
          <Sample key={key} name={key} width={116}>
            {[16, 20, 24, 32].map((size) => glyph(code, size))}
          </Sample>
        ))}
      </Samples>
      <Samples title="Banks">
        {leaves(banksLogo.withoutText[name]).map(([key, uri]) => (
          <Sample key={key} name={key} width={72}>
            <div className="disc" style={{ background: background.surface }}>
              <img src={uri} alt={key} height={50} />
            </div>
          </Sample>
        ))}
      </Samples>
      <Samples title="Banks with their names">
        {leaves(banksLogo.withText).map(([key, uri]) => (
          <Sample key={key} name={key} width={150}>
            <img src={uri} alt={key} height={40} />
          </Sample>
        ))}
      </Samples>
      <Samples title="Pictures">
        {leaves(pictures)
          .filter(([key]) => !key.endsWith(hidden))
          .map(([key, uri]) => (
            <Sample key={key} name={key} width={140}>
              <img src={uri} alt={key} height={112} style={{ maxWidth: '100%' }} />
            </Sample>
          ))}
      </Samples>
      <Samples title="Introduction">
        {Object.entries(onboarding).map(([key, { background, picture }]) => (
          <Sample key={key} name={key} width={240}>
            <div className="page" style={{ backgroundImage: `url("${picture}"), url("${background}")` }} />
          </Sample>
        ))}
      </Samples>
      <Samples title="Moving pictures">
        {Object.entries(animations).map(([key, svg]) => (
          <Sample key={key} name={key} width={140}>
            <AnimationView source={svg} loop style={{ width: 140, height: 140 }} />
          </Sample>
        ))}
      </Samples>
      {Object.entries(palette).map(([group, colors]) => (
        <Samples key={group} title={group}>
          {leaves(colors).map(([key, color]) => (
            <Sample key={key} name={key} width={96}>
              <div className="color" style={{ background: color }} />
            </Sample>
          ))}
        </Samples>
      ))}
    </section>
  );
};

// Each theme gets its palette as a prop, so both can stand on one page.
createRoot(document.getElementById('root')!).render(
  <main>
    <Theme name="light" palette={light} />
    <Theme name="dark" palette={dark} />
  </main>,
);
