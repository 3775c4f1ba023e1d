// A desktop browser has no address book. This fills in the web standard by which apps let a person choose from it.

if (!navigator.contacts) {
  Object.defineProperty(navigator, 'contacts', {
    value: { getProperties: async () => ['name', 'tel'], select },
  });
}

/** Shows the people of the sandbox's country, and answers with those that are chosen. */
async function select(properties, { multiple = false } = {}) {
  const people = await fetch('/sandbox/people').then((response) => response.json());
  const chosen = await choose(people, multiple);
  return chosen.map(({ name, mobiles }) => {
    const contact = { name: [name], tel: mobiles };
    return Object.fromEntries(properties.map((property) => [property, contact[property]]));
  });
}

function choose(people, multiple) {
  const sheet = document.createElement('dialog');
  sheet.dir = 'rtl';
  sheet.setAttribute('aria-label', 'مخاطبین');
  sheet.style.cssText = `inset: auto 0 0; margin: auto auto 0; width: min(100%, 430px); max-width: none; max-height: 75dvh;
    box-sizing: border-box; padding: 8px 16px 16px; border: 0; border-radius: 18px 18px 0 0; overflow-y: auto;
    background: #26302c; color: #fff; font: 15px/1.7 'Vazirmatn-FD-Regular', system-ui, sans-serif;`;
  const add = (tag, style, ...content) => {
    const made = document.createElement(tag);
    made.style.cssText = `font: inherit; color: inherit; ${style}`;
    made.append(...content);
    return made;
  };
  const row = 'display: flex; align-items: center; gap: 12px; width: 100%; min-height: 48px; text-align: start;';
  const button = (text, onclick, style) =>
    Object.assign(add('button', `border: 0; background: none; cursor: pointer; ${style}`, text), { onclick });
  const marked = new Set();

  return new Promise((resolve) => {
    const end = (chosen) => {
      sheet.remove();
      resolve(chosen);
    };
    const action = 'min-height: 48px; padding: 0 16px; color: #4be3ae; font-weight: 600;';
    const bar = add(
      'div',
      'position: sticky; top: -8px; display: flex; justify-content: space-between; background: inherit;',
    );
    bar.append(button('بستن', () => end([]), action));
    if (multiple) bar.append(button('انتخاب', () => end([...marked]), action));
    sheet.append(bar);
    for (const person of people) {
      if (multiple) {
        const box = Object.assign(document.createElement('input'), { type: 'checkbox' });
        box.onchange = () => (box.checked ? marked.add(person) : marked.delete(person));
        sheet.append(add('label', row, box, person.name));
      } else sheet.append(button(person.name, () => end([person]), row));
    }
    sheet.oncancel = () => end([]);
    // To the app, Escape means back: it would leave the screen behind the contacts, and they would stay.
    sheet.onkeydown = (event) => event.stopPropagation();
    document.body.append(sheet);
    sheet.showModal();
  });
}
