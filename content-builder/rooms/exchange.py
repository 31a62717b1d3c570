# A trading hall at a far harbour: stalls in two tiers, crates on hoists, a round window at the end, and a scale in front.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(21)
a=sys.argv[sys.argv.index('--')+1:]
wall=mat('wall','#2b2f45',.1,.55,vary=.1,bscale=6); iron=mat('iron','#3b4560',.5,.4,vary=.1,bscale=12); brass=mat('brass','#cf9440',.9,.27,vary=.1,bscale=16); dark=mat('dark','#0f141f',.3,.5)
floor=mat('floor','#2a2637',.2,.18,vary=.12,bscale=4); rail=wood('rail','#4a2a1a','#95603a',(9,.8,9),.35); top=wood('top','#5a3320','#a8703f',(.8,8,8),.3)
warm=mat('warm','#ffffff',emit='#ffc07a',power=7); glow=[mat('gl%d'%i,'#ffffff',emit=c,power=.75) for i,c in enumerate(['#ffb866','#ff9d7a','#7fe0c3','#8ec5ff','#ffd9a0','#c9a6ff'])]
cloth=[mat('cl%d'%i,c,0,.75) for i,c in enumerate(['#b4453a','#1f6f78','#d3973a','#5a3a86','#2f5f8f','#c9b58a'])]; skin=[mat('sk%d'%i,c,0,.7) for i,c in enumerate(['#27314a','#3d2f3f','#55423a','#22424a','#6a5a4a'])]
cols=[mat('c%d'%i,c,.1,.45,coat=.2) for i,c in enumerate(['#7a3aa8','#2f5f9c','#c07a35','#3b7f6a'])]
L=34; W=3.9
box(0,L/2,-.05,20,L+6,.1,floor,0); box(0,L/2,8.6,20,L+6,.1,dark,0)
def person(x,y,z,h=None):
    h=h or random.uniform(1.5,1.85); m=random.choice(skin); lathe([(0,0),(.2,0),(.17,h*.35),(.23,h*.72),(.19,h*.8),(.07,h*.84),(0,h*.85)],x,y,z,m,n=14); lathe([(0,.13),(.08,.1),(.11,0),(.07,-.1),(0,-.13)],x,y,z+h*.92,random.choice(skin),n=12)
for s in (-1,1):
    for t in (0,1):
        z=t*3.1
        if t: box(s*(W+1.7),L/2,z-.1,3.5,L,.2,iron,.02); box(s*(W+.02),L/2,z+.98,.09,L,.07,rail,.02); [cyl(s*(W+.02),k*.42,z+.48,.012,.95,brass,n=8) for k in range(int(L/.42))]
        for i in range(11):
            y=2.2+i*2.9; c=random.choice(cloth); g=random.choice(glow)
            box(s*W if t==0 else s*(W+.1),y-1.45,z+1.5,.2,.2,3.1,iron,.03)
            box(s*(W+2.6),y,z+1.4,.1,2.7,2.6,wall,0); box(s*(W+2.5),y,z+1.5,.04,2.3,1.3,g,0); [(box(s*(W+2.3),y,z+zz,.3,2.4,.05,rail,.01),[box(s*(W+2.25),y-1.05+q*.3+random.uniform(-.05,.05),z+zz+.02+hh/2,.2,random.uniform(.12,.24),hh,random.choice(cols+[wall,brass]),.02) for q in range(8) for hh in (random.uniform(.12,.34),)]) for zz in (.95,1.45,1.95)]
            if t==0:
                box(s*(W+.55),y,.5,.6,2.3,1.0,top,.03); [box(s*(W+.55),y+random.uniform(-.9,.9),1.0+.14,.28,.3,.28,random.choice(cols),.03) for _ in range(4)]
                for q in range(7): plate([(0,0),(1.05,-.42),(1.05,-.42),(1.05,-.5),(0,-.04)],s*(W+1.2),y-1.2+q*.4,2.55,.38,(c,cloth[5])[q%2],(math.pi/2,0,0 if s<0 else math.pi),.004)
                person(s*(W+1.3),y+random.uniform(-.7,.7),0)
            else: [person(s*(W+.5),y+random.uniform(-1.3,1.3),z) for _ in range(random.choice((0,1,1,2)))]
            lathe([(0,.12),(.09,.07),(.11,-.03),(0,-.12)],s*(W+.35),y+1.4,z+2.35,warm,n=18)
            if i<9: light('POINT',(s*(W+.1),y+.2,z+2.0),(0,0,0),'#ffb866',46 if i<5 else 70,.25)
for i in range(30): person(random.uniform(-3,3),random.uniform(8,30),0)
for s in (-1,1): box(s*(W+2.7),L/2,7.4,.1,L,2.6,wall,0)
# hoists with crates, and long banners between them
for i,(x,y,z) in enumerate(((-2.1,9.5,4.6),(2.4,12.5,5.2),(-1.2,17,5.4),(1.8,21,4.6))):
    box(0,y,7.7,9,.22,.3,iron,.02); tube([(x,y,7.6),(x,y,z+.95)],.02,dark); tube([(x-.5,y,z+.4),(x,y,z+.95),(x+.5,y,z+.4)],.018,dark,False); c=cols[i%4]; box(x,y,z,1.25,.9,.8,c,.04); [box(x-.52+k*.21,y-.46,z,.06,.04,.74,c,.01) for k in range(6)]; box(x,y-.47,z+.33,1.28,.05,.07,brass,.01)
for i in range(5):
    for s in (-1,1): y=7+i*5.4; plate([(-.4,0),(.4,0),(.4,-2.0),(0,-2.4),(-.4,-2.0)],s*3.3,y,7.4,.02,cloth[(i+(s>0)*2)%5],(math.pi/2,0,0),0); torus(s*3.3,y-.03,6.5,.2,.03,brass,(math.pi/2,0,0))
for i in range(7): y=6+i*4; tube([(0,y,8.4),(0,y,6.7)],.012,dark); torus(0,y,6.6,.5,.05,warm); light('POINT',(0,y,6.3),(0,0,0),'#ffdcae',110,.4)
w=box(0,L+.6,4,14,.3,9.6,wall,0); h=cyl(0,L+.6,4.3,3.1,1.5,dark,(math.pi/2,0,0),n=96); cut(w,h); torus(0,L+.4,4.3,3.2,.2,brass,(math.pi/2,0,0)); [box(0,L+.5,4.3,.09,.1,6.2,iron,.01,(0,k*math.pi/4,0)) for k in range(4)]
light('AREA',(0,L-.5,4.3),(0,L-12,0),'#7f9fff',900,5)
# the scale
PY=3.3; Z=1.62
lathe([(0,-1.7),(.5,-1.7),(.46,-1.5),(.16,-1.3),(.11,-.9),(.11,-.42),(.2,-.3),(.34,-.24),(.36,-.19),(.3,-.16),(.1,-.13),(.1,-.08),(.42,-.05),(.56,.0),(.585,.03),(.56,.035),(.4,.0),(0,-.015)],0,PY,Z,brass,n=96)
torus(0,PY,Z+.03,.575,.013,mat('ring','#ffffff',emit='#ffd9a0',power=5),n=96); torus(0,PY,Z-.215,.35,.02,dark,n=80)
for k in range(40): t=math.tau*k/40; box(.352*math.cos(t),PY+.352*math.sin(t),Z-.215,.02,.006,.03 if k%5 else .05,mat('tick','#f7ead0',0,.5),0,(0,0,t))
light('SPOT',(0,PY-.5,5.0),(0,PY,Z),'#ffe6c4',420,.2,angle=26,blend=.6); light('AREA',(-2,PY-2,2.6),(0,PY,Z),'#ffb866',26,.8); light('AREA',(2,PY-2,2.4),(0,PY,Z),'#7fb0ff',26,.8)
camera((0,0,2.15),(0,10,2.15),40,(0,PY+.5,Z),4,(-(1160-960)/1080,-(540-430)/1080))
S.view_layers[0].update()
print('PX scale',px((0,PY,Z)),px((.57,PY,Z)),'window',px((0,L,4.3)))
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),'#1a1c34',.4)
