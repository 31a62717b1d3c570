# A door of the lift, seen from the front: 440 x 620 pixels in the middle of the picture.
import os,sys; sys.path.insert(0,os.path.dirname(os.path.abspath(__file__)))
from kit import *
D=8; Z0=1.35; camera((0,-D,Z0),(0,0,Z0),2*math.degrees(math.atan(1.35/D))); taller(180,180)
brass=mat('brass','#d9a24a',1,.24,vary=.04,bscale=6); old=mat('old','#a87431',1,.34); leaf=mat('leaf','#12393a',.1,.34,coat=.3); leaf2=mat('leaf2','#091819',.1,.34,coat=.2)
W,H=.55,.73
# leaves, with a fan of thin brass at their feet
for s in (-1,1):
    box(s*W/2,.06,Z0,W-.006,.04,2*H-.02,leaf,.004)
box(0,.09,Z0,2*W-.04,.02,2*H-.04,leaf2,.002)
box(0,.035,Z0-H+.03,2*W,.03,.06,old,.004)
for k in range(-6,7):
    a=k*.22; l=.26
    box(math.sin(a)*l*.5*1.9,.037,Z0-H+.06+math.cos(a)*l*.5,.005,.01,l,old,.001,(0,a*1.25,0))
# the frame, stepped
for i,(d,t,y,m) in enumerate(((0,.026,0,brass),(.03,.014,.02,old))):
    for s in (-1,1): box(s*(W-d),y,Z0,t,.08,2*(H-d),m,.004)
    box(0,y,Z0+H-d,2*(W-d)+t,.08,t,m,.004); box(0,y,Z0-H+d,2*(W-d)+t,.08,t,m,.004)
for s in (-1,1):
    for k in range(3): box(s*(W-.05-k*.035),-.0,Z0+H-.05+k*.0,.022,.06,.075-k*.022,brass,.004)
box(0,.02,Z0+H-.235,2*W-.16,.02,.006,brass,.001)
light('AREA',(0,-1.4,3.6),(0,0,1.6),'#ffd9a0',90,2.4,.5); light('AREA',(-2.5,-3.5,2.2),(0,0,1.3),'#ffdfb0',120,1.6,2); light('AREA',(2.5,-3.5,1.6),(0,0,1.3),'#9fd6ff',22,1.6,2)
a=sys.argv[sys.argv.index('--')+1:]
render(a[0],int(a[1]),int(a[2]),int(a[3]),float(a[4]),world='#1a2a30',wp=.5)
