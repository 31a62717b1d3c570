# Draws the cabin of the crew: python3 quarters.py > ../../content/images/rooms/quarters.svg
# Its windows are holes: the view of space behind shows through.
import random
random.seed(11)
W,H,O=2560,1080,320
win='M210 96H1216L1262 770H164V142z'
win2='M1290 96H1850L1900 142V770H1336z'
def tr(p): return p
sky=[];lights=[]
def layer(base,col,top,dens,seed,wmin,wmax,edge):
    random.seed(seed); x=120
    out=[];l=[]
    while x<1920:
        w=random.randint(wmin,wmax); h=random.randint(*top)
        y=base-h
        c=random.choice([0,0,8,14])
        out.append(f'<path d="M{x} 780V{y+c}L{x+c} {y}H{x+w-c}L{x+w} {y+c}V780z" fill="{col}"/><path d="M{x} {y+c}L{x+c} {y}H{x+w-c}L{x+w} {y+c}" stroke="{edge}" stroke-width="1.5" fill="none"/>')
        if random.random()<.35:
            ax=x+random.randint(4,w-4); ah=random.randint(14,60)
            out.append(f'<path d="M{ax} {y}V{y-ah}" stroke="{col}" stroke-width="3"/>'); l.append(f'<circle cx="{ax}" cy="{y-ah}" r="2.4" fill="#ff8a6a"/><circle cx="{ax}" cy="{y-ah}" r="9" fill="#ff6a4a" opacity=".25"/>')
        rows=int((h+20)/9)
        for r in range(1,rows):
            mode=random.random()
            for cx in range(int(x+7),int(x+w-6),8):
                if random.random()<dens*(1.6 if mode<.3 else .6):
                    k=random.choice(['#ffd89a','#ffd89a','#ffe9c4','#ffc06a','#9fdcff'])
                    l.append(f'<rect x="{cx}" y="{y+4+r*9}" width="{random.choice([2.5,3,5])}" height="2.4" fill="{k}" opacity="{random.uniform(.4,1):.2f}"/>')
        x+=w+random.choice([0,0,3,8,26])
    return ''.join(out),''.join(l)
a,al=layer(742,'#203a60',(30,120),.22,5,50,130,'#6b9ccd')
b,bl=layer(775,'#0e1f3c',(24,92),.34,9,60,170,'#4b7fb4')
# arms of the dock
dock='<path d="M120 706H1920V714H120z" fill="#10213d"/><path d="M120 706H1920" stroke="#5b8dbd" stroke-width="1.2" opacity=".7"/>'
dl=''.join(f'<circle cx="{x}" cy="710" r="1.8" fill="#ffe2a8"/><circle cx="{x}" cy="710" r="6" fill="#ffc56a" opacity=".25"/>' for x in range(130,1920,30))
# string of lights
import math
bulbs='';wire=''
def hang(x0,y0,x1,y1,sag,n,skip=()):
    global bulbs,wire
    wire+=f'<path d="M{x0} {y0}Q{(x0+x1)/2} {(y0+y1)/2+sag*2} {x1} {y1}" stroke="#050a16" stroke-width="3" fill="none"/>'
    for i in range(1,n):
        t=i/n; x=(1-t)**2*x0+2*t*(1-t)*(x0+x1)/2+t*t*x1; y=(1-t)**2*y0+2*t*(1-t)*((y0+y1)/2+sag*2)+t*t*y1
        bulbs+=f'<circle cx="{x:.0f}" cy="{y+10:.0f}" r="34" fill="url(#bulb)"/><path d="M{x:.0f} {y:.0f}v5" stroke="#050a16" stroke-width="4"/><circle cx="{x:.0f}" cy="{y+10:.0f}" r="5.5" fill="#fff0cf"/>'
hang(176,128,520,98,34,6); hang(520,98,900,98,30,6); hang(900,98,1240,126,34,6); hang(1300,110,1700,100,34,7)
plant=''
random.seed(21)
dust=''.join(f'<circle cx="{random.gauss(1200,150):.0f}" cy="{random.uniform(330,760):.0f}" r="{random.uniform(.8,2.4):.1f}" fill="#ffd9a0" opacity="{random.uniform(.15,.7):.2f}"/>' for _ in range(70))
random.seed(3)
for i in range(15):
    ang=-math.pi/2+(i-7)*.17+random.uniform(-.08,.08); L=random.randint(90,170)
    ex=214+math.cos(ang)*L*.75; ey=690+math.sin(ang)*L; mx=214+math.cos(ang)*L*.15; my=690+math.sin(ang)*L*.75
    nx,ny=-(ey-690)/L*13,(ex-214)/L*13
    col=random.choice(['#1f5a4e','#2a7560','#17463f','#38907a'])
    plant+=f'<path d="M214 694Q{mx+nx:.0f} {my+ny:.0f} {ex:.0f} {ey:.0f}Q{mx-nx:.0f} {my-ny:.0f} 214 694z" fill="{col}" stroke="#061018" stroke-width="2.5"/>'
svg=f'''<svg xmlns="http://www.w3.org/2000/svg" width="{W}" height="{H}" viewBox="{-O} 0 {W} {H}" fill="none">
<defs>
<linearGradient id="wall" x1="0" x2="0" y1="0" y2="{H}" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#0b1629"/><stop offset=".5" stop-color="#152846"/><stop offset=".72" stop-color="#12223d"/><stop offset="1" stop-color="#060c18"/></linearGradient>
<linearGradient id="sill" x1="0" x2="0" y1="766" y2="812" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#5a7ba5"/><stop offset=".2" stop-color="#35547d"/><stop offset="1" stop-color="#1a2f50"/></linearGradient>
<linearGradient id="haze" x1="0" x2="0" y1="560" y2="775" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#3d6aa5" stop-opacity="0"/><stop offset="1" stop-color="#5a86bd" stop-opacity=".55"/></linearGradient>
<radialGradient id="bulb"><stop offset="0" stop-color="#ffca70" stop-opacity=".75"/><stop offset=".35" stop-color="#ffb04e" stop-opacity=".26"/><stop offset="1" stop-color="#ff9a3c" stop-opacity="0"/></radialGradient>
<radialGradient id="warm"><stop offset="0" stop-color="#ffb45e" stop-opacity=".55"/><stop offset=".4" stop-color="#ff9a48" stop-opacity=".2"/><stop offset="1" stop-color="#ff8a3c" stop-opacity="0"/></radialGradient>
<clipPath id="w"><path d="{win}{win2}"/></clipPath></defs>
<g clip-path="url(#w)"><rect x="100" y="560" width="1850" height="220" fill="url(#haze)"/>{a}{al}<rect x="100" y="600" width="1850" height="180" fill="url(#haze)" opacity=".6"/>{dock}{dl}{b}{bl}
 <path d="M300 96L560 96L330 780L60 780z" fill="#bfe2ff" opacity=".035"/><path d="M600 96L640 96L410 780L370 780z" fill="#bfe2ff" opacity=".04"/><path d="M1060 96L1180 96L950 780L830 780z" fill="#bfe2ff" opacity=".03"/></g>
<path fill-rule="evenodd" fill="url(#wall)" d="M{-O} 0H{W-O}V{H}H{-O}z{win}{win2}"/>
<g stroke="#050a15" stroke-width="14"><path d="{win}"/><path d="{win2}"/></g>
<g stroke="#4f83b8" stroke-width="2.5" opacity=".9"><path d="{win}"/><path d="{win2}"/></g>
<path d="M214 84H1210M1296 84H1846" stroke="#bfe6ff" stroke-width="3" opacity=".55"/><path d="M214 84H1210M1296 84H1846" stroke="#57d3ff" stroke-width="14" opacity=".12"/>
<g stroke="#2b4a74" stroke-width="2" opacity=".5"><path d="M-320 60H110L140 30V0M110 60V760M-60 60V1080M1930 60V1080M2100 60V1080"/></g>
<path d="M-320 790L120 768H1940L2240 790V812H-320z" fill="url(#sill)"/><path d="M-320 812H2240V828H-320z" fill="#081020"/>
<g stroke="#1e3658" stroke-width="2" opacity=".6"><path d="M420 828V1080M1020 828V1080M1620 828V1080M-320 910H2240"/></g>
{wire}{bulbs}
{dust}<!-- plant -->
<ellipse cx="214" cy="778" rx="60" ry="8" fill="#050a15" opacity=".5"/>{plant}
<path d="M172 692H256L246 776H182z" fill="#a85f3c" stroke="#0a0c14" stroke-width="4" stroke-linejoin="round"/><path d="M232 694H254L245 774H228z" fill="#d98a58" opacity=".6"/><path d="M166 684H262V704H166z" fill="#bd6f47" stroke="#0a0c14" stroke-width="4" stroke-linejoin="round"/>
<!-- books, lamp -->
<circle cx="1246" cy="600" r="250" fill="url(#warm)"/>
<g stroke="#0a0c14" stroke-width="4" stroke-linejoin="round"><path d="M1186 756h104v18h-104z" fill="#3b6a94"/><path d="M1194 738h90v18h-90z" fill="#a8503e"/><path d="M1188 722h88v16h-88z" fill="#c9a04a"/>
<path d="M1232 722V640" stroke-width="8"/><path d="M1200 640L1216 588H1248L1264 640z" fill="#ffdc9c"/></g><circle cx="1232" cy="640" r="60" fill="url(#bulb)"/>
</svg>'''
print(svg)
