// What the crew wear: a dozen cuts, each drawn on the same body from the waist up, in colours of its own.
// A cut has the silhouette of its body, what lies on the cloth (`on`, cut off at its edge), and what lies behind the neck
// (`behind`) and over everything (`over`). `trim` is the colour of the strongest skill.

export const ink = '#0a0c14';

/**
 * Starts and ends beside the neck, and `z` closes the neckline. It narrows to 330 at y 1000 (x 332
 * to 662) and widens again to 440 at the hem, y 1330.
 */
const fitted = 'M402 566C360 594 305 602 262 624C232 662 262 760 300 822C326 880 336 940 332 1000C324 1080 300 1160 282 1330H722C704 1160 670 1080 662 1000C662 940 682 880 704 822C742 760 766 662 736 624C692 602 634 594 590 566z';
/**
 * Has the same neck and shoulder points as `fitted`, so collars sit alike on both, but it hangs
 * with hardly any waist and is 492 wide at the hem.
 */
const straight = 'M402 566C360 594 305 602 262 624C236 662 256 770 274 850C284 930 280 1020 270 1100L256 1330H748L734 1100C724 1020 720 930 730 850C748 770 764 662 736 624C692 602 634 594 590 566z';

/** Lighter above 0, darker below. */
export function shade(colour, by) {
  // Darkening heads for 8 rather than 0, so even -1 gives #080808 and not pure black. A `by` of 0
  // changes nothing, whichever end is chosen.
  const to = by < 0 ? 8 : 255;
  // Needs the long form, # and six hex digits; a short #fff leaves no digits for the last part and
  // gives NaN. Each part moves by the share `by` towards `to`: #2c4a76 at -0.4 turns 44, 74, 118
  // into 30, 48, 74, so #1e304a. Padding keeps parts below 16 at two digits. Beyond 1 or -1 a part
  // can leave the range of two digits.
  return '#' + [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16))
    .map(part => Math.round(part + (to - part) * Math.abs(by)).toString(16).padStart(2, '0')).join('');
}

/**
 * The outline lies centred on the edge, so half its width falls outside the shape. One `d` may
 * hold several closed shapes, as for the uniform's two bars.
 */
const patch = (fill, d, width = 7) => `<path fill="${fill}" stroke="${ink}" stroke-width="${width}" stroke-linejoin="round" d="${d}"/>`;
/**
 * Sets no fill, and neither do `seam` and `band`: the element around them must switch it off, or
 * SVG fills the area under each curve with black.
 */
const line = (d, width = 6, opacity = .55) => `<path stroke="${ink}" stroke-width="${width}" stroke-linecap="round" opacity="${opacity}" d="${d}"/>`;
const seam = (colour, d, width = 3) => `<path stroke="${colour}" stroke-width="${width}" stroke-linecap="round" opacity=".7" d="${d}"/>`;
/**
 * The ink goes first and is 12 wider, which leaves an edge of 6 on each side: a width of 9 lies on
 * ink of 21. The ends are cut square without ink across them, so they are best hidden under
 * something else. Strokes that share one `d` merge where they meet, as all the ink is laid before
 * any colour.
 */
const band = (colour, d, width) => `<path stroke="${ink}" stroke-width="${width + 12}" d="${d}"/><path stroke="${colour}" stroke-width="${width}" d="${d}"/>`;
/**
 * Colour and outline stand on the group, so the circles need only their places, each an [x, y]
 * pair.
 */
const dots = (colour, radius, ...places) => `<g fill="${colour}" stroke="${ink}" stroke-width="5">${places.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`).join('')}</g>`;
/**
 * `y` is the upper edge at the sides; the strap is 50 high there and sags about 20 in the middle.
 * It runs from 240 to 760, wider than the waist, so it belongs in `on`, where the cloth's edge
 * cuts it. The default suits the waist of `fitted`.
 */
const belt = (colour, buckle, y = 1004) => patch(colour, `M240 ${y}C420 ${y + 28} 580 ${y + 28} 760 ${y}V${y + 50}C580 ${y + 76} 420 ${y + 76} 240 ${y + 50}z`) +
  patch(buckle, `M466 ${y + 12}H534L546 ${y + 24}V${y + 72}H466L454 ${y + 60}V${y + 12}z`, 6);
/**
 * A finished string, not a function, as it takes no colour. Its lines end at the hem and follow
 * the waist of `fitted`, the body of every cut that uses it.
 */
const folds = line('M430 1080C424 1160 408 1240 396 1330M628 1080C640 1160 654 1240 662 1330M352 950C402 974 450 980 500 974M640 944C620 960 600 968 580 972');
/**
 * Darkened because it is the inner side of the collar's back. It reaches down to 590, below the
 * neckline at 566, so that the body covers its lower edge.
 */
const standingCollar = colour => patch(shade(colour, -.45), 'M396 500L590 494L596 590L392 590z', 8);
/**
 * Both flaps share the point 532, 628, so they must be moved together. Callers pass the lighter
 * shade for the right one, which keeps the light on the same side as in the other cuts.
 */
const flaps = (left, right) => patch(left, 'M404 500C398 530 390 562 386 588L508 690L532 628C470 606 424 560 404 500z', 8) +
  patch(right, 'M586 494C594 530 602 560 608 584L556 690L532 628C564 604 582 556 586 494z', 8);

/**
 * In a cut, `cloth` is the list of colours to choose from, but its functions take a single `cloth`
 * colour, since `shade` cuts up a string. They return SVG markup in which later shapes cover
 * earlier ones, so the order within each string matters. `cutOfTrait` refers to these keys by
 * name.
 */
export const cuts = {
  uniform: {
    cloth: ['#2c4a76', '#5b2c3f', '#27595c'], body: fitted,
    // Takes the trim and not the cloth, to match the flaps in `over`, which are shades of the trim
    // too.
    behind: ({ trim }) => standingCollar(trim),
    // The yoke overshoots the shoulders and is trimmed by the cloth's edge; its seam keeps 10 to
    // 14 above the lower border. The belt comes last to cover the band that runs down through it.
    on: ({ cloth, trim }) => `${patch(shade(cloth, -.4), 'M220 560H780V700L724 742H566L532 708L498 742H276L220 700z')}
${seam(shade(cloth, .35), 'M220 690L278 730H496L532 694L568 730H722L780 690')}${folds}${band(trim, 'M532 640L534 706L592 764L580 1000L604 1330', 9)}${belt('#0c1526', trim)}`,
    over: ({ trim }) => `${patch(trim, 'M322 638L330 658L350 666L330 674L322 694L314 674L294 666L314 658z', 5)}
${patch(trim, 'M640 652h26l6 6v12h-26l-6-6zM680 652h26l6 6v12h-26l-6-6z', 4)}${flaps(shade(trim, -.1), shade(trim, .15))}`,
  },
  flight: {
    cloth: ['#7a4f33', '#4a4f5c', '#5e6440'], body: straight,
    // Fleece keeps its own colour whatever the cloth, as do the two lighter collar halves in
    // `over`.
    behind: () => patch('#bfae90', 'M372 524C420 470 580 466 622 520L640 610H356z', 8),
    // The zip starts at 776, a little above the end of the shirt at 790, so no gap shows. The
    // waistband is drawn over the zip, and its ribs start lower towards the middle to follow the
    // curve.
    on: ({ cloth, trim }) => `${patch(shade(trim, -.15), 'M392 560H606L552 790H520z')}${line('M432 650C480 690 560 690 580 640', 5, .4)}
${band('#c9ced6', 'M536 776V1330', 6)}${line('M330 800L440 830M640 830L742 796', 7, .8)}${seam(shade(cloth, .35), 'M330 812L440 842M640 842L742 808')}
${patch(shade(cloth, -.35), 'M240 1050C420 1082 580 1082 760 1050V1140C580 1170 420 1170 240 1140z')}${line('M300 1066V1140M350 1074V1150M400 1080V1156M460 1084V1160M610 1084V1160M660 1080V1154M706 1070V1144', 5, .45)}`,
    // The halves meet along the edge from 536, 760 to about 540, 794, just over the top of the
    // zip. The faint strokes come after them, or the fleece would hide them.
    over: ({ trim }) => `${patch('#e9dcc2', 'M398 512C350 540 330 580 318 622C380 690 450 750 528 794L536 760C470 690 410 620 398 512z', 8)}
${patch('#f4ead4', 'M592 506C640 534 664 574 680 616C640 690 590 750 540 794L536 760C576 690 600 610 592 506z', 8)}
${line('M360 600C372 612 380 616 392 616M420 672C432 680 440 682 450 680M640 596C630 610 620 614 610 612M606 676C598 684 590 686 582 684', 5, .3)}${patch(trim, 'M664 690h50l10 10v34h-50l-10-10z', 5)}`,
  },
  coat: {
    cloth: ['#d9e2ea', '#cfe0da', '#e6dccf'], body: straight,
    behind: ({ cloth }) => standingCollar(cloth),
    // The front opening starts at 900, where the shirt ends and the lapels of `over` come
    // together. The buttons stand 30 to its right, 90 apart.
    on: ({ cloth, trim }) => `${patch(shade(trim, -.3), 'M386 560H610L560 900H530z')}${patch(shade(trim, -.1), 'M430 566C470 640 560 640 580 566L540 660L520 700z', 5)}
${line('M544 900V1330', 7, .9)}${dots('#f7fafc', 9, [574, 950], [574, 1040], [574, 1130])}${line('M640 770H732V872H640zM300 1090L420 1110', 6, .6)}
${line('M430 1010C420 1120 400 1230 390 1330M668 1000C676 1120 690 1230 696 1330', 5, .35)}`,
    // The cross lies within the pocket that `on` outlines from 640, 770 to 732, 872, so the two
    // must move together.
    over: ({ cloth, trim }) => `${patch(shade(cloth, .2), 'M400 508C380 548 352 580 332 606L384 700L360 720L540 900C500 780 430 640 400 508z', 8)}
${patch(shade(cloth, .45), 'M588 502C610 544 640 576 664 600L628 696L652 714L546 900C580 780 594 640 588 502z', 8)}
${patch(trim, 'M676 788h16v18h18v16h-18v18h-16v-18h-18v-16h18z', 4)}${band(trim, 'M660 740V776', 6)}`,
  },
  overalls: {
    cloth: ['#b3673d', '#8d8f96', '#a8813a'], body: fitted,
    behind: ({ cloth }) => standingCollar(cloth),
    // The shirt's button line ends at 760, just above the bib, which is drawn over the shirt in a
    // fixed colour. The tools come after the pocket and reach 20 below its top.
    on: ({ cloth, trim }) => `${line('M536 640V760', 5, .5)}${dots(shade(cloth, .5), 7, [536, 700])}
${patch('#2d4654', 'M352 770C450 792 590 792 676 770L690 960L760 1010V1330H240V1010L336 960z', 8)}${seam('#6d93a8', 'M366 786C450 806 590 806 664 786')}
${patch('#263c49', 'M430 840H606V960L590 976H446L430 960z')}${seam('#6d93a8', 'M442 856H594')}${patch('#c9ced6', 'M470 800h14v60h-14zM456 776l10-10v20h22v-20l10 10v26l-12 12h-18l-12-12z', 5)}${patch(trim, 'M520 812h16v48h-16z', 5)}
${line('M518 1030V1330M340 1040L430 1080M706 1040L630 1080', 6, .6)}`,
    // The straps have the bib's colour and run 20 past its top edge at 770. The clips are centred
    // on their ends, at x 376 and 654, and with their outline are 54 wide, enough to hide the cut
    // ends of straps that are 52 wide with their ink.
    over: ({ cloth, trim }) => `${band('#2d4654', 'M318 606C340 680 360 730 376 790', 40)}${band('#2d4654', 'M684 600C676 680 664 730 654 790', 40)}
${patch(trim, 'M352 770h48v40h-48zM630 770h48v40h-48z', 6)}${flaps(shade(cloth, .12), shade(cloth, .28))}`,
  },
  cardigan: {
    cloth: ['#4f7259', '#7b4a5a', '#4b5f86'], body: straight,
    behind: ({ trim }) => patch(shade(trim, -.4), 'M380 520C430 480 570 476 612 516L622 600H366z', 8),
    // The border is one shape that goes down from one shoulder and up to the other; below 880 it
    // is 40 wide, from 526 to 566, and the buttons sit on its middle at 546.
    on: ({ cloth }) => `${patch('#ece4d4', 'M386 560H610L550 860H530z')}${line('M540 690V860', 4, .35)}
${patch(shade(cloth, -.25), 'M360 590C420 700 480 800 526 880V1330H566V880C600 800 640 700 648 586L612 576C600 700 570 790 546 850C510 790 430 690 396 576z')}
${dots('#caa469', 11, [546, 930], [546, 1020], [546, 1110], [546, 1200])}${line('M330 820C350 900 352 980 340 1080M372 830C392 900 394 980 384 1090M650 850C640 930 642 1000 652 1080M694 840C686 920 688 1000 698 1080', 5, .28)}
${line('M300 1090H430M650 1090H740', 7, .6)}`,
    // The hanging end follows the loop so that it lies over it, and the fringe starts at its lower
    // edge, near 870.
    over: ({ trim }) => `${patch(trim, 'M376 540C420 610 540 640 618 536L636 596C600 680 420 700 352 604z', 8)}${line('M400 590C450 640 540 650 600 596M388 612C440 660 560 670 620 606', 5, .35)}
${patch(shade(trim, -.12), 'M560 640L640 622C656 720 650 800 636 872L574 866C590 790 580 700 560 640z', 8)}${line('M588 866V890M606 868V894M624 870V894', 5, .8)}${seam(shade(trim, .5), 'M586 800H638M584 820H636', 5)}`,
  },
  court: {
    cloth: ['#4b2f66', '#7a2b3a', '#1f4f5e'], body: fitted,
    behind: ({ cloth }) => patch(shade(cloth, -.4), 'M372 470C420 440 570 436 618 466L640 610H352z', 8),
    // The sash covers the folds, the gold band crosses the sash, and the belt, set lower than
    // usual at 1060, covers the sash's lower corner at the side.
    on: ({ cloth, trim }) => `${folds}${patch(trim, 'M250 640L352 584C480 740 620 880 760 960V1080C580 980 380 800 250 640z', 8)}${seam(shade(trim, .5), 'M300 640C430 790 590 920 760 1010', 5)}
${band('#e8c66a', 'M536 700V1330', 6)}${belt(shade(cloth, -.55), '#e8c66a', 1060)}`,
    // The gold edging runs just inside the flaps' borders, and the stone comes later to sit where
    // the flaps meet.
    over: ({ cloth }) => `${patch(shade(cloth, .12), 'M400 472C384 520 366 566 350 600L520 716L536 656C470 620 420 560 400 472z', 8)}
${patch(shade(cloth, .25), 'M592 466C606 516 626 560 644 594L552 716L536 656C580 616 594 556 592 466z', 8)}
${seam('#e8c66a', 'M404 500C396 536 382 572 368 596L512 694M590 496C602 534 616 566 628 590L558 694', 6)}
${patch('#e8c66a', 'M536 664l16 20-16 22-16-22z', 5)}${seam('#e8c66a', 'M640 700C670 690 700 700 706 730M646 730C670 722 690 732 692 756', 6)}`,
  },
  harness: {
    cloth: ['#a5673a', '#6a6f4a', '#7c5a6a'], body: straight,
    behind: ({ cloth }) => patch(shade(cloth, -.45), 'M376 520C430 486 570 482 614 516L626 600H364z', 8),
    // Each dark line has a light one 12 below it, which makes the cloth look quilted.
    on: ({ cloth, trim }) => `${line('M250 720C400 748 600 748 752 720M256 830C400 858 600 858 746 830M264 940C400 968 600 968 738 940', 6, .5)}
${seam(shade(cloth, .35), 'M250 732C400 760 600 760 752 732M256 842C400 870 600 870 746 842M264 952C400 980 600 980 738 952')}${band('#d5d9df', 'M536 640V1330', 6)}${belt('#2a2320', trim, 1050)}`,
    // The three straps share one `d`, so no ink edge crosses another strap where they join. The
    // ring is built as `band` does it, ink of 26 under grey of 14, centred on the join at 536,
    // 838.
    over: ({ cloth }) => `${band('#3a2d26', 'M316 606C360 720 440 800 526 836M688 600C660 720 620 790 546 836M536 850V1060', 30)}<circle cx="536" cy="838" r="40" stroke="${ink}" stroke-width="26"/><circle cx="536" cy="838" r="40" stroke="#c9ced6" stroke-width="14"/>
${patch('#d5d9df', 'M350 668l34-16 14 28-34 16zM626 690l32 14-12 28-32-14z', 5)}${flaps(shade(cloth, .2), shade(cloth, .35))}`,
  },
  robe: {
    cloth: ['#3a3878', '#5a3560', '#2f5a66'], body: straight,
    behind: ({ cloth }) => patch(shade(cloth, -.5), 'M340 560C360 470 440 440 500 440C580 440 640 470 660 560L680 640H320z', 8),
    // The sash comes last, over the folds and the trimmed opening.
    on: ({ cloth, trim }) => `${line('M330 760C360 900 350 1100 330 1330M420 840C440 980 436 1160 424 1330M640 820C628 960 640 1160 652 1330M712 760C696 900 704 1100 716 1330', 7, .4)}
${band(trim, 'M530 780C500 940 500 1140 510 1330', 16)}${seam(shade(cloth, .5), 'M556 790C530 940 528 1140 538 1330')}${patch(shade(trim, -.2), 'M240 1040C420 1084 580 1084 760 1040V1104C580 1148 420 1148 240 1104z')}`,
    // The pendant follows the chain and hides its point: the chain ends at 846, and the pendant's
    // top is at 840. The small white circle, up and to the left of its centre, is the gleam.
    over: ({ cloth, trim }) => `${patch(shade(cloth, .08), 'M372 520C330 570 290 600 250 630C330 720 430 790 530 800C630 790 700 710 746 626C700 596 650 560 622 514C610 600 570 660 520 664C450 660 390 600 372 520z', 8)}
${line('M330 600C390 690 460 730 530 734C610 726 660 670 690 600M296 636C370 726 450 766 530 768', 6, .4)}${seam(shade(cloth, .5), 'M262 634C340 714 430 778 530 788C626 778 690 706 736 632', 4)}
${seam('#e8c66a', 'M440 640C470 760 510 800 526 846C560 790 590 740 604 640', 6)}<circle cx="526" cy="866" r="26" fill="${trim}" stroke="${ink}" stroke-width="7"/><circle cx="518" cy="858" r="7" fill="#fff" opacity=".8"/>`,
  },
  armour: {
    cloth: ['#3b4250', '#4a3b3a', '#2f4a4a'], body: fitted,
    behind: ({ cloth }) => patch(shade(cloth, -.4), 'M384 500L604 494L616 600H372z', 8),
    // The breastplate is laid over the ribs of the suit, then the belt over both, and the hip
    // plates last, over the belt.
    on: ({ cloth, trim }) => `${line('M350 1000C420 1030 580 1030 660 1000M346 950C420 980 590 980 664 950', 7, .6)}
${patch(shade(cloth, .2), 'M330 640L440 610L530 660L626 606L690 640L700 780L640 900L536 930L400 900L318 780z', 9)}${patch(shade(cloth, .08), 'M372 800L530 830L670 800L634 890L536 916L406 890z', 6)}
${seam(shade(cloth, .6), 'M342 650L440 624L530 674L624 620L678 650')}${band(trim, 'M530 676V824', 7)}${belt('#14171f', shade(cloth, .5))}${patch(shade(cloth, -.2), 'M330 1020h70v84h-70zM624 1020h70v84h-70z')}`,
    // The shoulder plates reach from 172 to 826, past the body on both sides, so in `on` the
    // cloth's edge would cut them off.
    over: ({ cloth, trim }) => `${patch(shade(cloth, .25), 'M330 592C240 596 186 650 172 760L250 780L316 700z', 9)}${patch(shade(cloth, .38), 'M674 588C762 594 812 650 826 756L752 778L686 696z', 9)}
${seam(trim, 'M196 728L252 744L300 690M804 724L752 742L704 688', 9)}${patch(shade(cloth, .12), 'M398 506C394 560 384 584 366 600C440 670 580 670 634 596C612 580 600 550 594 500C590 580 560 620 520 622C460 618 410 570 398 506z', 8)}${patch(trim, 'M372 720h44l8 8v14h-44l-8-8z', 4)}`,
  },
  longcoat: {
    cloth: ['#54382c', '#2f3547', '#5a4a32'], body: straight,
    behind: ({ cloth }) => patch(shade(cloth, -.4), 'M352 456C420 430 570 426 636 452L650 620H340z', 8),
    // The shirt and waistcoat are drawn too wide, then two panels in the coat's own colour cover
    // their sides, so that the coat seems to hang open. The panels run out to 200 and 800, which
    // leaves their outer outline beyond the cloth's edge.
    on: ({ cloth, trim }) => `${patch('#e4dccb', 'M380 560H620L640 1330H430z')}${line('M430 700L610 690M432 760L614 750M434 820L618 810M436 880L620 870M438 940L622 930', 10, .16)}${patch(shade(trim, -.2), 'M396 600C440 690 460 900 452 1330H560L548 760zM620 600C600 690 600 900 614 1330H560L548 760z')}
${dots('#e8c66a', 9, [556, 850], [558, 930], [560, 1010], [562, 1090])}${patch(cloth, 'M240 560H384C420 760 430 1000 404 1330H200zM760 560H630C640 760 646 1000 664 1330H800z', 8)}${line('M300 1060L390 1080M690 1080L740 1064', 7, .7)}`,
    over: ({ cloth, trim }) => `${patch(shade(cloth, .14), 'M388 462C356 520 330 570 304 612L352 730L326 748L420 900C428 760 424 620 388 462z', 8)}${patch(shade(cloth, .28), 'M602 456C636 514 664 562 694 606L652 724L676 742L640 890C620 760 612 620 602 456z', 8)}
${patch(trim, 'M404 560C450 640 560 640 590 552L600 592C580 650 540 680 510 684C460 680 420 640 396 600z')}${patch(shade(trim, -.15), 'M500 676l34-4 22 84-40 14-30-10z', 6)}`,
  },
  parka: {
    cloth: ['#66763f', '#b0653a', '#3f6580'], body: straight,
    // The fur is one curve drawn three times. Dashes of 1 with round ends become overlapping discs
    // 48 wide, one every 27; the solid stroke of 40 fills the middle, so only a scalloped rim of 4
    // stands out against the ink of 62.
    behind: ({ cloth }) => `${patch(shade(cloth, -.45), 'M300 620C290 500 380 430 500 430C620 430 706 500 700 620z', 8)}<path stroke="${ink}" stroke-width="62" stroke-linecap="round" d="M318 610C318 520 390 462 500 462C610 462 680 520 684 606"/><path stroke="#d8c6a4" stroke-width="48" stroke-linecap="round" stroke-dasharray="1 26" d="M318 610C318 520 390 462 500 462C610 462 680 520 684 606"/><path stroke="#d8c6a4" stroke-width="40" stroke-linecap="round" d="M318 610C318 520 390 462 500 462C610 462 680 520 684 606"/>`,
    // The fastenings are 128 wide and overlap the strip of 80 by 24 on each side, so they must
    // come after it.
    on: ({ cloth, trim }) => `${patch(shade(cloth, -.2), 'M500 620H580V1330H500z')}${seam(shade(cloth, .4), 'M512 640V1330M568 640V1330')}${patch('#e0c48c', 'M476 760h128v20h-128zM476 880h128v20h-128zM476 1000h128v20h-128z', 6)}
${patch(shade(cloth, .08), 'M300 800H430V910L412 926H318L300 910zM650 800H730V926H668L650 910z')}${line('M300 836H430M650 836H740', 6, .7)}${line('M256 1080C400 1100 600 1100 740 1080', 7, .5)}${patch(trim, 'M330 700h60l10 10v28h-60l-10-10z', 5)}`,
    over: ({ cloth, trim }) => `${patch(shade(trim, -.2), 'M396 540C440 610 550 610 596 532L604 600C560 660 440 664 388 606z', 8)}${patch(shade(cloth, .15), 'M372 566C400 640 470 680 516 690L500 740C420 716 350 670 316 606z', 8)}${patch(shade(cloth, .3), 'M622 560C606 630 580 670 556 690L572 740C626 706 668 660 684 600z', 8)}`,
  },
  fair: {
    cloth: ['#a12f3f'], body: fitted,
    behind: () => patch('#f4ead4', 'M372 514C420 462 580 460 622 512L640 610H356z', 8),
    // The gold lines stand 48 apart, but 62 across the middle, to leave room for the opening at
    // 536. The two panels in the jacket's cloth then cover the outer lines, and overshoot the body
    // like those of the longcoat.
    on: ({ cloth, trim }) => `${patch('#f4ead4', 'M380 560H620L566 900H520z')}${patch('#1f3f6e', 'M330 700L530 800L700 700L690 1110L536 1180L330 1110z')}
<g stroke="#e9c46a" stroke-width="9">${[360, 408, 456, 504, 566, 614, 662].map(x => `<path d="M${x} 700V1170"/>`).join('')}</g>
${patch(cloth, 'M240 560L392 580L486 900L400 1330H220z')}${patch(cloth, 'M760 560L610 580L576 900L640 1330H780z')}
${line('M536 800V1180', 7, .9)}${dots(trim, 11, [536, 900], [536, 980], [536, 1060])}${folds}`,
    // Both loops of the bow end in the point 520, 640, which the knot, drawn after them, covers.
    over: ({ cloth, trim }) => `${patch(shade(trim, .1), 'M384 566L330 612L412 760L486 900C470 780 430 660 384 566z', 8)}
${patch(shade(trim, .25), 'M614 560L672 604L622 756L576 900C580 780 592 660 614 560z', 8)}
${patch(shade(cloth, -.3), 'M520 640L424 588L420 702z', 8)}${patch(shade(cloth, -.1), 'M520 640L612 582L620 694z', 8)}${patch(trim, 'M500 616H542V664H500z', 7)}
${dots(trim, 12, [286, 668], [720, 660])}`,
  },
  night: {
    cloth: ['#2a2f45', '#e2e5ec', '#3a2b3f'], body: fitted,
    behind: ({ cloth }) => standingCollar(cloth),
    // The darker panel crosses the chest and overshoots the body on the right; the band traces its
    // free edge a few units inside, so change both paths together.
    on: ({ cloth, trim }) => `${folds}${patch(shade(cloth, -.3), 'M620 560L480 700L440 860L470 1330H800V560z')}${band(trim, 'M620 590L486 706L448 860L476 1330', 8)}${line('M700 700C690 800 660 880 664 1000', 6, .5)}${belt('#12141c', shade(cloth, .35))}`,
    over: ({ cloth, trim }) => `${patch(shade(cloth, .1), 'M400 504C398 540 392 566 380 590C440 650 570 652 616 584C602 560 594 530 590 498C570 560 430 566 400 504z', 8)}${line('M398 560C450 606 550 606 600 552', 5, .5)}
${seam(trim, 'M392 580C450 632 560 634 606 574', 6)}${band(trim, 'M300 680L350 672M304 704L346 698', 6)}`,
  },
};

/** The cut that goes with a trait; the first trait that has one decides. */
export const cutOfTrait = {
  officer: 'uniform', pilot: 'flight', noble: 'court', medic: 'coat', mystic: 'robe', smuggler: 'longcoat', gunner: 'armour', marksman: 'armour',
  prospector: 'harness', tinkerer: 'overalls', salvager: 'overalls', diplomat: 'court', spy: 'night', scout: 'parka', explorer: 'parka',
  trader: 'longcoat', courier: 'flight', gambler: 'longcoat', scholar: 'cardigan', teacher: 'cardigan', botanist: 'cardigan', musician: 'robe',
  athlete: 'night', host: 'fair', navigator: 'parka', cook: 'overalls', veteran: 'uniform',
};
