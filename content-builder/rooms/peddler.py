# Draws a peddler at the airlock, his open coat, his tray and his wares, and the tag of what one looks at: python3 peddler.py
import os, re
from ink import *
random.seed(15)
X, Y, W, H = -320, -360, 2560, 1440
def airlock():
    d = [lin('wall', [(0, '#0f2430', 1), (.5, '#1f4650', 1), (1, '#16303c', 1)], 0, Y, 0, 1080), lin('out', [(0, '#3a3a78', 1), (.35, '#8a5a8c', 1), (.62, '#f09a78', 1), (.78, '#ffd49a', 1), (1, '#ffe8bc', 1)], 0, -60, 0, 960), lin('steel', [(0, '#a8bcc4', 1), (.5, '#5a7480', 1), (1, '#2c4250', 1)], 90, 0, 1190, 0), rad('sun', [(0, '#fffbe6', 1), (.22, '#ffe6ae', .75), (.6, '#ffb482', .3), (1, '#ff9a80', 0)]),
         rad('spill', [(0, '#ffd8a0', .55), (.45, '#ffa870', .22), (1, '#ff9060', 0)]), lin('floor', [(0, '#6a5a58', 1), (1, '#1e2230', 1)], 0, 940, 0, 1080), rad('ok', [(0, '#e8fff0', 1), (.2, '#6fe3a1', .7), (1, '#6fe3a1', 0)])]
    o = rect(X, Y, W, H, 'url(#wall)')
    for i in range(12):
        x = X+i*230; o += path(f'M{x} {Y}V1080', w=6, opacity=.6) + path(f'M{x+6} {Y}V1080', w=3, ink='#6fa8b0', opacity=.25)
        for j in range(9): o += f'<circle cx="{x+24}" cy="{Y+60+j*160}" r="5" fill="#0a1820" stroke="#5a8a94" stroke-width="2"/>'
    for y in (-250, 40, 900): o += path(f'M{X} {y}H{X+W}', w=6, opacity=.5)
    # Pipes, and the suits of those who came in before.
    for y, c in ((-120, '#c87850'), (-84, '#5a8a94')): o += path(f'M{X} {y}H{X+W}', w=28) + path(f'M{X} {y}H{X+W}', w=18, ink=c) + path(f'M{X} {y-5}H{X+W}', w=3, ink='#ffffff', opacity=.4)
    for x, c in ((1920, '#2f6a70'), (2080, '#35747a'), (-300, '#2f6a70'), (-140, '#35747a')):
        o += rect(x+6, 330, 148, 660, c, 7, 8) + path(f'M{x+18} 342H{x+142}', w=4, ink='#a8e0e0', opacity=.6) + ''.join(path(f'M{x+46} {390+k*20}H{x+114}', w=7, opacity=.7) for k in range(4)) + rect(x+122, 640, 14, 60, '#f2c45a', 5, 5)
        o += f'<circle cx="{x+80}" cy="272" r="54" fill="#e8ecec" stroke="{INK}" stroke-width="7"/>' + path(f'M{x+44} 268Q{x+80} 226 {x+116} 268Q{x+80} 316 {x+44} 268z', '#d98048', 6) + path(f'M{x+58} 264Q{x+76} 246 {x+92} 250', w=5, ink='#ffe0b0')
    o += glow(640, 560, 1080, 'spill', 820)
    # The open door: outside, the quay in the last light.
    o += rect(60, -60, 1160, 1200, 'url(#steel)', 9, 150) + rect(78, -42, 1124, 1200, 'none', 0, 136, stroke='#e8f4f4', stroke_width=4, opacity=.5)
    for k in range(34):
        a = k*60-40
        if a < 900: o += path(f'M72 {a+30}l36 -26v30l-36 26zM1172 {a+4}l36 26v30l-36 -26z', '#f2b84b')
    o += f'<clipPath id="door"><rect x="112" y="-8" width="1056" height="1140" rx="112"/></clipPath><g clip-path="url(#door)">' + rect(100, -20, 1080, 1120, 'url(#out)') + glow(640, 640, 620, 'sun', 520)
    for k in range(46): o += f'<circle cx="{random.uniform(120, 1160):.0f}" cy="{random.uniform(0, 260):.0f}" r="{random.choice([1.5, 2, 3])}" fill="#fff6e0" opacity=".8"/>'
    for x, h, w in [(130, 330, 70), (210, 250, 90), (310, 400, 40), (360, 210, 80), (860, 230, 90), (950, 370, 44), (1000, 280, 90), (1096, 420, 60)]:
        o += rect(x, 900-h, w, h+100, '#6a4a74', 0, 4, opacity=.6) + ''.join(rect(x+8+q*16, 900-h+14+r*30, 8, 12, '#ffe6a0', 0, 0, opacity=.85) for q in range(int(w/18)) for r in range(int(h/34)) if random.random() < .5)
    # The peddler's small boat waits over the roofs.
    o += group(path('M-120 0Q-90 -44 10 -46Q96 -44 130 -4Q90 34 -40 34Q-100 32 -120 0z', '#4a6a8a', 7) + path('M20 -44Q70 -40 92 -12H30z', '#ffe6a0', 5) + path('M-120 0L-166 -34V28z', '#c8604f', 6) + path('M-90 14H90', w=5, ink='#ffd59a'), 'translate(330 190) rotate(-6) scale(.9)')
    o += path('M100 930H1180V1100H100z', '#b87858') + path('M100 930H1180', w=5, opacity=.4) + '</g>' + f'<rect x="112" y="-8" width="1056" height="1140" rx="112" stroke="{INK}" stroke-width="9"/>'
    o += path(f'M{X} 1010H{X+W}V1090H{X}z', 'url(#floor)', 7) + path(f'M{X} 1018H{X+W}', w=4, ink='#ffd8a8', opacity=.5)
    for x in (-20, 1290): o += rect(x-24, 430, 48, 110, '#2a3a48', 6, 8) + glow(x, 462, 70, 'ok') + f'<circle cx="{x}" cy="462" r="11" fill="#b8ffd0" stroke="{INK}" stroke-width="4"/>' + rect(x-12, 496, 24, 24, '#8fa6b0', 4, 4)
    halves('peddler_lock', W, H, d, o, X, Y)
def figure():
    here = os.path.dirname(os.path.abspath(__file__)); man = open(os.path.join(here, '../../content/images/crew_full_body/gideon_marl.svg')).read()
    defs = man[man.index('<defs>')+6:man.index('</defs>')]; body = man[man.index('</defs>')+7:man.rindex('</svg>')]
    # His arms are not behind his back today.
    body = re.sub(r'<g stroke="#0a0c14" stroke-width="8" stroke-linejoin="round"><path d="M280 616C.*?</g>\s*<path[^>]*/>', '', body, count=1, flags=re.S)
    coat, lining = '#b8643c', 'url(#lining)'
    d = [defs, lin('lining', [(0, '#7a4478', 1), (.5, '#5a2f64', 1), (1, '#3a2048', 1)], 0, 600, 0, 1320), lin('coat', [(0, '#d9804c', 1), (1, '#8a4434', 1)], 0, 560, 0, 1300)]
    skin = '#5c3a29'
    def wing():
        panel = 'M372 596Q250 700 60 690Q-60 684 -176 626Q-238 800 -262 1000Q-276 1180 -270 1360H330Q300 1000 372 596z'
        o = path('M300 640Q170 640 40 640Q-60 640 -150 590', w=164) + path('M300 640Q170 640 40 640Q-60 640 -150 590', w=148, ink='url(#coat)') + path('M150 580Q170 620 160 660M20 584Q34 620 26 660', w=5, opacity=.45)
        o += path('M-120 520L-64 690', w=26) + path('M-120 520L-64 690', w=14, ink='#f2c45a')
        o += f'<ellipse cx="-166" cy="590" rx="52" ry="50" fill="{skin}" stroke="{INK}" stroke-width="8"/>'
        o += path(panel, coat, 9) + path('M372 620Q250 724 60 714Q-60 708 -160 654Q-212 812 -236 1006Q-248 1180 -244 1360H330Q300 1000 372 620z', lining, 7)
        o += '<clipPath id="pan"><path d="M372 620Q250 724 60 714Q-60 708 -160 654Q-212 812 -236 1006Q-248 1180 -244 1360H330Q300 1000 372 620z"/></clipPath><g clip-path="url(#pan)">'
        for i in range(-3, 9): o += path(f'M{i*80-200} 600L{i*80+200} 1400M{i*80+200} 600L{i*80-200} 1400', w=2.5, ink='#e8b0d8', opacity=.2)
        o += '</g>' + path('M-146 676Q-196 824 -218 1010Q-230 1180 -226 1350', w=4, ink='#f2c45a', stroke_dasharray='16 12', opacity=.9)
        # A pocket low down, and a loop that holds what is for sale.
        o += path('M-150 1244H250V1360H-150z', '#4a2858', 7) + path('M-150 1258H250', w=4, ink='#f2c45a', stroke_dasharray='14 10') + path('M50 716V800', w=13) + path('M50 716V800', w=6, ink='#f2c45a')
        # Fingers over the edge.
        for k, (a, b) in enumerate(((-196, 612), (-166, 620), (-136, 632), (-108, 644))): o += path(f'M{a} {b-20}L{a+8} {b+34}', w=40) + path(f'M{a} {b-20}L{a+8} {b+34}', w=27, ink=skin) + path(f'M{a+4} {b+34}h8', w=7, ink='#a87a60')
        return o
    left = wing(); right = group(left.replace('id="pan"', 'id="pan2"').replace('#pan)', '#pan2)'), 'translate(1000 0) scale(-1 1)')
    cap = path('M324 262C296 116 380 34 500 32C624 30 684 110 662 208C590 170 420 166 324 262z', '#c8503f', 8) + path('M322 268C396 150 590 150 664 214L668 176C590 112 380 118 314 226z', '#e8705a', 8)
    for k in range(9): t = k/8; x = 330+330*t; y = 250-92*math.sin(math.pi*min(1, .12+t*.62)); cap += path(f'M{x:.0f} {y-36+t*16:.0f}l{3-6*t:.0f} 26', w=4, opacity=.4)
    cap += ''.join(f'<circle cx="{500+a}" cy="{22+b}" r="{r}" fill="#fff0d8" stroke="{INK}" stroke-width="7"/>' for a, b, r in ((-22, 4, 24), (22, 4, 24), (0, -14, 26))) + f'<circle cx="500" cy="20" r="26" fill="#fff0d8"/>'
    tray = path('M330 640Q300 800 300 1010M690 640Q716 800 716 1010', w=26) + path('M330 640Q300 800 300 1010M690 640Q716 800 716 1010', w=14, ink='#8a5a34') + path('M270 1010H746L770 1060H246z', '#6a3f2c', 8) + path('M246 1060H770V1228Q770 1244 754 1244H262Q246 1244 246 1228z', '#c8844c', 8) + path('M258 1070H758', w=5, ink='#ffd6a0') + path('M280 1200q120 -7 220 0M560 1110q70 -6 160 0M280 1096q40 -4 70 0', w=3, opacity=.3)
    for x in (270, 746): tray += f'<circle cx="{x}" cy="1088" r="7" fill="#f2c45a" stroke="{INK}" stroke-width="4"/>'
    text = page(1560, 1360, d, left + right + body + cap, -280, -30, .8)
    save('peddler', text.replace('<svg ', '<svg class="lit" ', 1))
    save('peddler_tray', page(580, 640, [], tray, 218, 620, .8))
def tag():
    w, h = 620, 700
    d = [lin('p', [(0, '#fffaf0', 1), (1, '#f0dcb8', 1)], 0, 0, 0, h)]
    o = path('M22 8H598Q612 8 612 22V678Q612 692 598 692H84L8 616V22Q8 8 22 8z', 'url(#p)', 8) + path('M26 26H594V674H92L26 608z', w=3, ink='#c89a68', stroke_dasharray='12 10') + f'<circle cx="70" cy="622" r="27" fill="#fff6e6" stroke="#c89a68" stroke-width="5"/><circle cx="70" cy="622" r="17" fill="#8a4a3a" stroke="{INK}" stroke-width="7"/>'
    save('peddler_tag', page(w, h, d, o))
    save('peddler_price', page(210, 84, d, path('M6 42L36 6H204V78H36z', 'url(#p)', 7) + f'<circle cx="36" cy="42" r="8" fill="#8a4a3a" stroke="{INK}" stroke-width="5"/>'))
def wares():
    d = [lin('b', [(0, '#8a5a24', 1), (.3, '#f2c45a', 1), (.5, '#ffeaa8', 1), (1, '#9a6428', 1)], 0, 0, 1, 0, True), rad('f', [(0, '#fffdf0', 1), (.25, '#ffe9a0', .95), (.6, '#ffb24a', .6), (1, '#ff9030', .25)]), lin('v', [(0, '#fff0b8', 1), (.4, '#e8a83c', 1), (1, '#8a5420', 1)], 0, 0, 0, 1, True), lin('h', [(0, '#ffd062', 1), (1, '#d9801f', 1)], 0, 60, 0, 220), lin('c', [(0, '#e8705a', 1), (1, '#a83a40', 1)], 0, 10, 0, 90)]
    # A lantern for a long night.
    o = path('M60 74Q60 14 110 14T160 74', w=17) + path('M60 74Q60 14 110 14T160 74', w=7, ink='#f2c45a') + path('M78 54H142L166 88H54z', 'url(#b)', 8) + path('M44 88H176V108H44z', 'url(#b)', 8) + path('M56 108H164L176 224H44z', '#ffb24a', 8) + path('M56 108H164L176 224H44z', 'url(#f)') + path('M110 132Q136 168 128 192Q122 210 110 210T92 192Q84 168 110 132z', '#fffdf0', 5, '#e8803a')
    o += path('M84 108L78 224M136 108L142 224', w=7) + path('M60 160H160', w=6) + path('M36 224H184V246H36z', 'url(#b)', 8) + path('M26 246H194V268H26z', 'url(#b)', 8) + path('M62 118L56 204', w=6, ink='#fffdf0', opacity=.8)
    save('peddler_lantern', page(220, 280, d, o))
    # A spyglass.
    g = path('M0 -34H110V34H0z', 'url(#v)', 8) + path('M110 -27H190V27H110z', '#7a3f34', 8) + path('M118 -18H182', w=5, ink='#c87860') + path('M190 -22H252V22H190z', 'url(#v)', 8) + path('M252 -28H272V28H252z', 'url(#v)', 8) + path('M-20 -42H4V42H-20z', 'url(#v)', 8) + path('M-28 -36Q-10 0 -28 36Q-46 0 -28 -36z', '#a8e8f0', 7) + path('M96 -38H114V38H96z', 'url(#v)', 7)
    o = path('M90 60Q30 150 110 190T190 230', w=13) + path('M90 60Q30 150 110 190T190 230', w=6, ink='#a8603a') + group(g, 'translate(52 62) rotate(47)')
    save('peddler_spyglass', page(260, 290, d, o))
    # Honey, with a cloth over its lid.
    o = path('M34 78H166Q184 96 184 124V214Q184 236 162 236H38Q16 236 16 214V124Q16 96 34 78z', 'url(#h)', 8) + path('M32 116V206', w=9, ink='#fff6d0', opacity=.9) + path('M52 126H148V200H52z', '#fff6e0', 6) + path('M100 138l8 18l18 3l-13 13l3 18l-16 -9l-16 9l3 -18l-13 -13l18 -3z', '#d9801f')
    o += path('M22 88Q16 36 44 22Q100 4 156 22Q184 36 178 88L158 78L140 92L120 80L100 94L80 80L60 92L42 78z', 'url(#c)', 8) + path('M30 58Q100 74 170 58', w=12) + path('M30 58Q100 74 170 58', w=6, ink='#fff0c8')
    for x, y in ((62, 36), (100, 30), (138, 36), (80, 50), (120, 50)): o += f'<circle cx="{x}" cy="{y}" r="5" fill="#fff0c8"/>'
    save('peddler_honey', page(200, 244, d, o))
    # What is not to be had now is wrapped.
    p = path('M24 66L196 54L210 214L34 228z', '#c89a68', 8) + path('M24 66L196 54L202 120L28 132z', '#ffffff', opacity=.14) + path('M110 60L122 221M28 146L206 132', w=13) + path('M110 60L122 221M28 146L206 132', w=6, ink='#f6e6c0') + path('M112 62Q70 8 58 36Q54 58 112 62Q150 2 170 28Q176 52 112 62z', w=13) + path('M112 62Q70 8 58 36Q54 58 112 62Q150 2 170 28Q176 52 112 62z', w=6, ink='#f6e6c0')
    save('peddler_parcel', page(230, 240, [], p))
def door():
    """The airlock when nobody is there."""
    d = [lin('leaf', [(0, '#7d949c', 1), (.5, '#4e6670', 1), (1, '#2a3e4a', 1)], 112, 0, 1168, 0), lin('pane', [(0, '#3a3a78', 1), (.6, '#b06a8a', 1), (1, '#f6a878', 1)], 0, 200, 0, 480)]
    o = rect(112, -8, 1056, 1040, 'url(#leaf)', 9, 112) + path('M640 0V1026', w=9) + path('M652 10V1020', w=4, ink='#c8dce0', opacity=.4) + rect(300, 170, 680, 330, '#1c2c38', 9, 60) + rect(326, 196, 628, 278, 'url(#pane)', 7, 40)
    o += ''.join(f'<circle cx="{random.uniform(350, 930):.0f}" cy="{random.uniform(210, 330):.0f}" r="3" fill="#fff6e0"/>' for _ in range(16)) + path('M380 440L520 216M420 452L530 276', w=12, ink='#ffffff', opacity=.16)
    for x in (180, 1100): o += ''.join(f'<circle cx="{x}" cy="{y}" r="9" fill="#22323e" stroke="#a8c0c8" stroke-width="3"/>' for y in range(120, 1000, 140))
    o += '<clipPath id="foot"><path d="M116 880H1164V970H116z"/></clipPath><g clip-path="url(#foot)">' + rect(112, 880, 1056, 90, '#2a2430') + ''.join(path(f'M{x} 970l60 -90h54l-60 90z', '#f2b84b') for x in range(60, 1200, 110)) + '</g>' + path('M116 880H1164M116 970H1164', w=7)
    save('peddler_door', page(1080, 1060, d, o, 100, -20))
airlock(); figure(); tag(); wares(); door()
