# The arcade at the harbour, in the evening: arches with a clear view, a quay with lit houses, lanterns over wet boards.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
random.seed(4)
stone=mat('stone','#34435c',.05,.6,vary=.15,bscale=5,bump=.12); trim=mat('trim','#4b5f7d',.1,.45,vary=.1,bscale=9); teal=mat('teal','#1d4a55',.1,.5,vary=.1)
brass=mat('brass','#c98d3c',.85,.32,vary=.1,bscale=20); dark=mat('dark','#10161f',.2,.5)
boards=wood('boards','#2a1c16','#5a3a26',(9,.7,9),.22); beam=wood('beam','#3a2419','#7a4e2e',(.8,9,9),.5)
warm=mat('warm','#ffffff',emit='#ffa850',power=5); win=mat('win','#ffffff',emit='#ffc27a',power=3.2); wint=mat('wint','#ffffff',emit='#7fd8e8',power=2)
Y=9.0; P=3.3
# boards
for i in range(46): box(-8.6+i*.385,4.6,-.04,.37,11,.08,boards,.012)
# the arcade: pillars and arches, clear between them
n=6
for i in range(n+1):
    x=(i-n/2)*P; box(x,Y,1.1,.5,.55,2.2,stone,.05); box(x,Y,.16,.66,.7,.32,trim,.04); box(x,Y,2.25,.66,.7,.16,trim,.03)
    tube([(x,Y-.3,2.9),(x,Y-.62,3.0),(x,Y-.7,2.8)],.018,brass); lathe([(0,.2),(.1,.17),(.13,0),(.1,-.17),(0,-.2)],x,Y-.7,2.55,warm,n=24); cyl(x,Y-.7,2.77,.1,.05,brass)
    light('POINT',(x,Y-.95,2.5),(0,0,0),'#ffb060',75,.12)
R=P/2-.25
for i in range(n):
    x=(i-n/2+.5)*P; pts=[(-P/2,0)]+[(-R*math.cos(math.pi*k/24),R*.86*math.sin(math.pi*k/24)) for k in range(25)]+[(P/2,0),(P/2,2.6),(-P/2,2.6)]
    o=plate(pts,x,Y,2.33,.46,stone,(math.pi/2,0,0),.02)
    tube([(x-R*math.cos(math.pi*k/20),Y-.25,2.33+R*.86*math.sin(math.pi*k/20)) for k in range(21)],.05,trim)
    for k in range(9): a=math.pi*(k+.5)/9; lathe([(0,.035),(.035,0),(0,-.035)],x-(R+.14)*math.cos(a),Y-.3,2.33+(R*.86+.14)*math.sin(a),warm,n=10)
    box(x,Y,.95,P-.5,.07,.06,brass,.02)
    for k in range(9): cyl(x-1.2+k*.3,Y,.5,.016,.9,brass,n=12)
# the quay beyond
for i in range(70):
    s=random.choice((-1,1)); x=s*random.uniform(3.5,26); y=random.uniform(30,46); h=random.uniform(1,3.6)*(1+abs(x)/26); w=random.uniform(1.3,3)
    box(x,y,h/2-1.4,w,1.5,h,random.choice((teal,stone,dark)),.03)
    for q in range(int(w/.5)):
        for z in range(int(h/.7)):
            if random.random()<.42: box(x-w/2+.3+q*.5,y-.78,z*.7-.9,.2,.04,.3,win if random.random()<.8 else wint,0)
# beams and paper lanterns above the boards
for y in (3.2,6.2): box(0,y,3.62,18,.2,.24,beam,.02)
cols=['#ff9d5c','#ffd166','#ff8a7a','#7fe0c3','#ffb866','#8ec5ff']
y,z=5.6,3.24; tube([(x*.31-9,y,z+.05*math.cos(x*math.pi)) for x in range(59)],.008,dark)
for k in range(29):
    x=-8.68+k*.62; c=cols[(k*5)%6]; m=mat('pl'+c,'#ffffff',emit=c,power=1.0); r=(.1,.125,.11)[k%3]; low=z-.17-.05*(k%2)
    lathe([(0,r)]+[(r*math.sin(math.pi*q/14),r*.86*math.cos(math.pi*q/14)) for q in range(1,14)]+[(0,-r)],x,y,low,m,n=32); cyl(x,y,low+r*.9,r*.4,.03,dark,n=16)
    if k%3==1: light('POINT',(x,y,low-.35),(0,0,0),c,42,.2)
# planters and barrels by the pillars
for i in range(n+1):
    x=(i-n/2)*P
    if i%2: cyl(x+.62,Y-.6,.34,.26,.68,teal,b=.05); [plate([(0,0),(.09,.2),(0,.55),(-.09,.2)],x+.62+random.uniform(-.1,.1),Y-.6,.7,.004,mat('leaf','#3c7a52',0,.5),(math.radians(90+random.uniform(-35,35)),random.uniform(-.7,.7),random.uniform(0,6))) for k in range(26)]
    else: [box(x+.62,Y-.6,.2+q*.41,.5,.5,.4,beam,.02,(0,0,q*.3)) for q in (0,1)]
light('AREA',(0,16,6),(0,9,1),'#5f7fd8',900,9,3); light('AREA',(0,1,5.5),(0,7,0),'#a07be0',130,6,2)
camera((0,0,1.62),(0,10,1.62),40,(0,6.2,1.6),3.2)
a=sys.argv[sys.argv.index('--')+1:]; render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),'#1a2250',.7)
