// Draws a portrait and a full-body picture of every crew member into content/images.
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createAvatar } from '@dicebear/core';
import * as lorelei from '@dicebear/lorelei';

const root = new URL('../../', import.meta.url);
const crew = JSON.parse(readFileSync(new URL('server/world/crew.json', root)));
const looks = JSON.parse(readFileSync(new URL('looks.json', import.meta.url)));

const ink = '#0a0c14';

function variants(...numbers) {
  return numbers.map(number => `variant${String(number).padStart(2, '0')}`);
}

function head(member) {
  const look = looks.members[member.symbol] ?? {};
  const beard = look.beard ?? null;
  const avatar = createAvatar(lorelei, {
    seed: look.seed ?? member.symbol,
    hair: look.hair ? variants(look.hair) : variants(...looks.hair),
    skinColor: [looks.skin[member.skin]],
    hairColor: [looks.hairColour[member.hair]],
    head: variants(3, 4),
    eyes: variants(...looks.eyes),
    eyebrows: variants(...looks.eyebrows),
    mouth: looks.mouth,
    nose: variants(...looks.nose),
    beard: beard ? variants(beard) : [],
    beardProbability: beard ? 100 : 0,
    frecklesProbability: look.freckles ? 100 : 0,
    glasses: look.glasses ? variants(look.glasses) : [],
    glassesProbability: look.glasses ? 100 : 0,
    earringsProbability: 0,
    hairAccessoriesProbability: 0,
  });
  return avatar.toString()
    .replace(/<metadata.*<\/metadata>/s, '')
    .replace(/<mask.*?<\/mask>/s, '')
    .replace(/^<svg[^>]*>|<\/svg>$/g, '')
    .replace(' mask="url(#viewboxMask)"', '')
    .replaceAll(/#000(000)?\b/g, ink);
}

const svg = (width, height, viewBox, body) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" fill="none">${body}</svg>\n`;

const collar = (colour, curve) =>
  `<path d="${curve}" stroke="${ink}" stroke-width="76"/><path d="${curve}" stroke="${colour}" stroke-width="52"/>`;

function portrait(member) {
  const colour = looks.skill[member.strongest_skill];
  return svg(256, 256, '-15 10 1030 1030', `${head(member)}
<path fill="${looks.uniform}" stroke="${ink}" stroke-width="12" d="M-30 1070C-20 960 90 905 262 850C330 985 640 1000 724 842C900 890 1010 950 1030 1070z"/>
${collar(colour, 'M262 826C322 978 650 990 722 818')}`);
}

function fullBody(member) {
  const colour = looks.skill[member.strongest_skill];
  const mirrored = shape => `${shape}<g transform="matrix(-1 0 0 1 800 0)">${shape}</g>`;
  const arm = 'M238 540C205 660 196 760 200 880';
  return svg(400, 800, '0 0 800 1600', `<g stroke="${ink}" stroke-width="8" stroke-linejoin="round">
${mirrored(`<path fill="${looks.trousers}" d="M232 900H400V960L382 1440H268z"/><path fill="${looks.boots}" d="M262 1330H386L390 1550H222C222 1510 262 1500 264 1470z"/>`)}
${mirrored(`<circle fill="#${looks.skin[member.skin]}" cx="200" cy="915" r="38"/>`)}</g>
${mirrored(`<path d="${arm}" stroke="${ink}" stroke-width="104"/><path d="${arm}" stroke="${looks.uniform}" stroke-width="88"/><path d="M157 850L242 852" stroke="${colour}" stroke-width="14"/>`)}
<g transform="translate(155 20) scale(.5)">${head(member)}</g>
<path fill="${looks.uniform}" stroke="${ink}" stroke-width="8" stroke-linejoin="round" d="M286 448C240 466 205 480 196 540L248 640L240 930H560L552 640L604 540C595 480 560 466 517 444C475 515 320 515 286 448z"/>
<path fill="${looks.boots}" d="M241 850H559V884H241z"/><path fill="${colour}" d="M378 846H422V888H378z"/>
<g transform="translate(155 20) scale(.5)">${collar(colour, 'M262 826C322 978 650 990 722 818')}</g>`);
}

for (const [folder, draw] of [['crew', portrait], ['crew_full_body', fullBody]]) {
  const target = new URL(`content/images/${folder}/`, root);
  rmSync(target, { recursive: true, force: true });
  mkdirSync(target, { recursive: true });
  for (const member of crew) {
    writeFileSync(new URL(`${member.symbol}.svg`, target), draw(member));
  }
}
