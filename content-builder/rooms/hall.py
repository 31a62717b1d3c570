# The hall where two peoples talk: two windows, one table, and the lamps between them. With "light" at the end of the call it is
# what the left window lights, in white on black: the game lays that over the rest in the colour of the people that sits there, and
# the same turned round for the other side. So all that has to do with light stands alike on both sides. 400 pixels are one unit at y = 0.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(2)
a=sys.argv[sys.argv.index('--')+1:]; only_light=a[5:]==['light']
camera((0,-7.6,2.15),(0,2,1.5),2*math.degrees(math.atan(1.35/8))); taller(180,180)
plaster=mat('plaster','#4b4a5e',0,.6,bump=.2,bscale=9); oak=wood('oak','#2a170d','#6b3f22'); oak2=wood('oak2','#180e0a','#3c2315')
brass=mat('brass','#cf9a4a',1,.28); lamp=mat('lamp','#ffffff',emit='#ffcf86',power=9)
cloth=mat('cloth','#8d8a93',0,.8,bump=.3,bscale=40); paper=mat('paper','#efe6d2',0,.8); floor=wood('floor','#120c10','#2b1d22',rough=.22)
# Glass that is lit, glass that is dark, and cloth that shows its colour also where the window doesn't reach.
glass=mat('glass','#ffffff',emit='#ffffff',power=3.2) if only_light else mat('glass','#1a1b2a',0,.3); dim=mat('dim','#0a0a10',0,.3)
banner=mat('banner','#ffffff',0,.8,emit='#ffffff',power=.16) if only_light else cloth
runner=mat('runner','#4a4950',0,.8,bump=.3,bscale=40,emit='#ffffff',power=.08) if only_light else mat('runner','#3b3a44',0,.8,bump=.3,bscale=40)
FL=.36
for i in range(-9,10): box(i*.5,3,FL-.03,.492,16,.06,floor,.004)
Y=6
box(0,Y+.3,2.4,16,.2,5,plaster,0)
# pillars and beams
for y in (1.6,3.8,5.8):
    for s in (-1,1):
        x=s*(3.35); box(x,y,2.3,.3,.3,4.4,oak2,.03); box(x,y,3.0,.42,.42,.08,brass,.01); box(s*4.4,y+.6,2.3,1.9,.1,4.6,plaster,.01)
    box(0,y,3.42,7.4,.26,.26,oak2,.03)
for s in (-1,1):
    x=s*1.75; mine=s<0
    n=24; w,h=.72,1.5
    pts=[(-w,0)]+[(-w*math.cos(math.pi*i/n),h+w*math.sin(math.pi*i/n)) for i in range(n+1)]+[(w,0)]
    plate([(p,q) for p,q in pts],x,Y+.14,FL,.06,glass if mine or not only_light else dim,(math.pi/2,0,0),0)
    tube([(x+p,Y+.04,FL+q) for p,q in pts],.07,brass,False)
    for k in range(-2,3): box(x+k*.28,Y+.05,FL+1.05,.03,.04,2.3-abs(k)*.12,oak2,.004)
    for z in (.5,1.1,1.7): box(x,Y+.05,FL+z,1.4,.04,.03,oak2,.004)
    if only_light and mine:
        light('AREA',(x,Y-.2,FL+1.2),(s*.9,0,FL+.4),'#ffffff',190,1.3,2).visible_glossy=False
        light('AREA',(s*4.4,-1.5,2.8),(s*1.6,1.4,1),'#ffffff',130,1.4,2.4)
    box(s*3.0,Y+.1,FL+1.75,.5,.03,1.7,banner if mine else cloth,.004); cyl(s*3.0,Y+.06,FL+2.62,.025,.62,brass,(0,math.pi/2,0))
# the table, long towards us, with a runner in two halves
box(0,1.7,FL+.74,1.5,5.0,.07,oak,.02)
for y in (-.5,3.9):
    for s in (-1,1): box(s*.6,y,FL+.36,.12,.12,.72,oak2,.02)
for s in (-1,1): box(s*.17,1.7,FL+.778,.335,5.02,.008,dim if only_light and s>0 else runner,.002)
for y in (-.1,1.1,2.3,3.5):
    turn=random.uniform(-.2,.2)
    for s in (-1,1):
        box(s*1.12,y,FL+.45,.42,.44,.06,oak2,.02); box(s*1.33,y,FL+.85,.05,.44,.8,oak2,.02); box(s*1.3,y,FL+.9,.03,.34,.5,cloth,.02)
        box(s*.5,y,FL+.782,.2,.27,.006,paper,.001,(0,0,s*turn))
# The lamps over the table are drawn by the game, their light is here; two more stand on it.
def lantern(x,y,z,r):
    lathe([(0,-r*1.1),(r*.55,-r*1.02),(r*.95,-r*.5),(r,0),(r*.95,r*.5),(r*.55,r*1.02),(0,r*1.1)],x,y,z,dim if only_light else lamp,n=24)
    for k in (-1,1): cyl(x,y,z+k*r*1.08,r*.6,r*.16,brass)
    for k in range(6): b=k*math.pi/3+.2; torus(x,y,z,r*1.03,r*.035,brass,(math.pi/2,0,b),n=32,k=6)
for y in (.55,2.9): lantern(0,y,FL+.9,.07)
if not only_light:
    for x,y,z,r in ((-.9,2.0,2.72,.13),(.9,2.3,2.66,.13),(-.12,3.4,2.74,.13),(-1.2,3.0,2.86,.11),(1.25,3.3,2.84,.11),(.42,4.6,2.72,.11),(-.6,4.7,2.8,.1)): light('POINT',(x,y,z-r*1.6),(0,0,0),'#ffc273',9,.1)
    for y in (.55,2.9): light('POINT',(0,y-.12,FL+1.1),(0,0,0),'#ffc273',2.5,.05)
    light('AREA',(0,-3.4,4.2),(0,1.5,1),'#8f9cff',60,3)
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#151428',wp=0 if only_light else .4)
