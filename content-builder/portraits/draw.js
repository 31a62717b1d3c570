// Draws a portrait and a full-body picture of every crew member into content/images, and those who keep a place there.
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createAvatar } from '@dicebear/core';
import * as lorelei from '@dicebear/lorelei';
import { cuts, cutOfTrait, ink, shade } from './wardrobe.js';

/**
 * Resolved from this script's own place, two folders up, so the working directory doesn't matter.
 */
const root = new URL('../../', import.meta.url);
const crew = JSON.parse(readFileSync(new URL('server/world/crew.json', root)));
const looks = JSON.parse(readFileSync(new URL('looks.json', import.meta.url)));

/**
 * Turns numbers into the names that the avatar style expects: 3 becomes "variant03" and 14
 * "variant14".
 */
function variants(...numbers) {
  return numbers.map(number => `variant${String(number).padStart(2, '0')}`);
}

/**
 * Returns the drawing of a face without its outer svg element, so that it can be put into another
 * picture. The seed picks from the lists, which gives a member the same face on each run; a look
 * of their own narrows a list to a single entry.
 */
function head(member) {
  const look = looks.members[member.symbol] ?? {};
  const beard = look.beard ?? null;
  const avatar = createAvatar(lorelei, {
    seed: look.seed ?? member.symbol,
    hair: look.hair ? variants(look.hair) : variants(...looks.hair),
    skinColor: [looks.skin[member.skin]],
    hairColor: [looks.hairColour[member.hair]],
    head: variants(3, 4),
    eyes: look.eyes ? variants(look.eyes) : variants(...looks.eyes),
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
  // Takes off the metadata, the mask with its reference, and the svg wrapper, then turns black
  // into the ink colour. The word boundary leaves longer colours such as #000a10 alone.
  return avatar.toString()
    .replace(/<metadata.*<\/metadata>/s, '')
    .replace(/<mask.*?<\/mask>/s, '')
    .replace(/^<svg[^>]*>|<\/svg>$/g, '')
    .replace(' mask="url(#viewboxMask)"', '')
    .replaceAll(/#000(000)?\b/g, ink);
}

const svg = (width, height, viewBox, body) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}" fill="none">${body}</svg>\n`;

/**
 * Draws one curve twice, the wide ink first, so that (76 - 52) / 2 = 12 units of outline show on
 * either side of the colour.
 */
const collar = (colour, curve) =>
  `<path d="${curve}" stroke="${ink}" stroke-width="76"/><path d="${curve}" stroke="${colour}" stroke-width="52"/>`;

/**
 * The uniform comes after the head and covers the end of the neck, and the collar lies over both.
 */
function portrait(member) {
  const colour = looks.skill[member.strongest_skill];
  return svg(256, 256, '-15 10 1030 1030', `${head(member)}
<path fill="${looks.uniform}" stroke="${ink}" stroke-width="12" d="M-30 1070C-20 960 90 905 262 850C330 985 640 1000 724 842C900 890 1010 950 1030 1070z"/>
${collar(colour, 'M262 826C322 978 650 990 722 818')}`);
}

// The arms go to the back, where the hands are.
const arms = [
  'M280 616C214 624 190 690 176 790C164 870 128 930 140 992C150 1042 240 1092 350 1118V1010C300 1000 256 974 256 946C262 896 300 850 318 790z',
  'M718 616C784 624 806 690 820 790C832 870 866 930 854 988C844 1038 756 1090 646 1116V1010C696 1000 740 972 740 944C734 896 698 850 680 790z',
];

/**
 * Refers to the clip path "n", which figure defines, so this shade belongs inside the svg that
 * figure builds.
 */
const chinShade = '<path clip-path="url(#n)" fill="#1a0a14" opacity=".22" d="M358 724C420 782 510 808 594 784L578 832C578 850 582 860 590 866C510 860 410 840 360 804z"/>';

// Hair falls over the shoulders; the neck ends in the collar.
function placedHead(member) {
  // These are the exact fill attributes to look for in the head's markup, so they must be spelled
  // as the avatar library writes them.
  const [hair, skin] = [looks.hairColour[member.hair], looks.skin[member.skin]].map(colour => `fill="#${colour}"`);
  // Paths without the hair colour are clipped at the neck, while those with it may hang down over
  // the clothes.
  const drawn = head(member).replaceAll(/<path[^>]*>/g, path => path.includes(hair) ? path : path.replace('<path', '<path clip-path="url(#n)"'));
  // The shade goes right after the first path in the skin colour: above the skin, but below the
  // features drawn later. The position is taken after the clip attributes were added, since they
  // shift the text.
  const afterSkin = drawn.indexOf('/>', drawn.indexOf(skin)) + 2;
  return `<g transform="translate(195 20) scale(.62)">${drawn.slice(0, afterSkin)}${chinShade}${drawn.slice(afterSkin)}</g>`;
}

function figure(member, index) {
  // The first trait that has a cut decides the clothes. Without one the lookup gives undefined,
  // and "night" is worn.
  const trait = member.traits.find(name => name in cutOfTrait);
  const cut = cuts[cutOfTrait[trait] ?? 'night'];
  // The place in the crew list cycles through the cloths of a cut: with three of them, members 0
  // and 3 wear the same.
  const wear = { cloth: cut.cloth[index % cut.cloth.length], trim: looks.skill[member.strongest_skill] };
  const { cloth } = wear;
  // Spreads the colours evenly, three of them at 0, 0.5 and 1. It needs at least two, as the
  // offset divides by their number less one.
  const gradient = (id, from, to, ...colours) => `<linearGradient id="${id}" x1="${from}" x2="${to}" gradientUnits="userSpaceOnUse">${
    colours.map((colour, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${colour}"/>`).join('')}</linearGradient>`;
  // Later parts cover earlier ones: what hangs behind, arms, creases, head, body with its trim and
  // shadow, outline, and what lies over it. The trim and shadow are clipped to the body. The class
  // "lit" on the root makes SvgPicture add the window light when it draws the file.
  return svg(800, 1040, '0 0 1000 1300', `<defs>${gradient('c', 230, 770, shade(cloth, -.25), cloth, shade(cloth, .14))}${gradient('l', 130, 320, cloth, shade(cloth, -.45))}${gradient('r', 700, 860, shade(cloth, -.25), shade(cloth, .18))}
<clipPath id="n"><path d="M-400 -100H1300V794H624L640 1040H330V794H-400z"/></clipPath><clipPath id="t"><path d="${cut.body}"/></clipPath></defs>
${cut.behind(wear)}
<g stroke="${ink}" stroke-width="8" stroke-linejoin="round"><path d="${arms[0]}" fill="url(#l)"/><path d="${arms[1]}" fill="url(#r)"/></g>
<path stroke="${ink}" stroke-width="6" stroke-linecap="round" opacity=".6" d="M196 800C206 850 200 890 176 930M212 930C196 950 190 968 190 990M800 800C790 850 796 890 820 930M784 930C800 950 806 968 806 990"/>
${placedHead(member)}
<path d="${cut.body}" fill="url(#c)"/><g clip-path="url(#t)">${cut.on(wear)}
<path d="M282 760C300 840 330 900 332 1000L300 1330H420C380 1200 372 1100 388 1000C396 920 340 840 282 760z" fill="#060c1a" opacity=".3"/></g>
<path d="${cut.body}" stroke="${ink}" stroke-width="8" stroke-linejoin="round"/>${cut.over(wear)}`).replace('<svg', '<svg class="lit"');
}

for (const [folder, draw] of [['crew', portrait], ['crew_full_body', figure]]) {
  const target = new URL(`content/images/${folder}/`, root);
  // Emptied first, so that no picture stays behind for someone who has left the crew list; force
  // lets a missing folder pass.
  rmSync(target, { recursive: true, force: true });
  mkdirSync(target, { recursive: true });
  crew.forEach((member, index) => writeFileSync(new URL(`${member.symbol}.svg`, target), draw(member, index)));
}

// A picture for each face that they make.
const people = new URL('content/images/people/', root);
// This folder isn't emptied, so files already in it stay unless a person of the same name replaces
// them.
mkdirSync(people, { recursive: true });
// People need the fields that figure reads from a crew member, such as traits, skin and hair.
// Index 0 gives them the first cloth of their cut.
for (const [name, person] of Object.entries(looks.people)) writeFileSync(new URL(`${name}.svg`, people), figure({ symbol: name, ...person }, 0));
