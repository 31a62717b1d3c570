# Frost on a pane with cut corners, thick at its rim and foot: blender -b --python frost.py -- OUT.png
import bpy,numpy as np,sys
out=sys.argv[sys.argv.index('--')+1]; W,H=260,500; rng=np.random.default_rng(3)
y,x=np.mgrid[0:H,0:W].astype(np.float32)
def noise(cell):
    gh,gw=H//cell+3,W//cell+3; g=rng.random((gh,gw)).astype(np.float32); u,v=x/cell,y/cell; i,j=v.astype(int),u.astype(int); a,b=v-i,u-j; a,b=a*a*(3-2*a),b*b*(3-2*b)
    return (g[i,j]*(1-b)+g[i,j+1]*b)*(1-a)+(g[i+1,j]*(1-b)+g[i+1,j+1]*b)*a
fog=sum(noise(c)*w for c,w in ((64,.4),(32,.25),(16,.18),(8,.1),(4,.07)))
# crystals: the borders between scattered cells, stretched upwards
def cells(n,sx,sy):
    px,py=rng.random(n)*W,rng.random(n)*H; d=np.sort(np.stack([((x-a)*sx)**2+((y-b)*sy)**2 for a,b in zip(px,py)]),0)[:2]; return np.sqrt(d[1])-np.sqrt(d[0])
vein=np.exp(-cells(150,1,.55)/1.6)*.8+np.exp(-cells(420,1,.6)/1.0)*.55
cut=60
rim=np.minimum.reduce([x,W-1-x,y,H-1-y,(x+y-cut)/1.414,(W-1-x+y-cut)/1.414,(x+(H-1-y)-cut*.5)/1.414,(W-1-x+(H-1-y)-cut*.5)/1.414])
inside=np.clip(rim,0,1)
foot=np.clip((y-H*.62)/(H*.38),0,1)
near=np.exp(-np.maximum(rim,0)/(9+24*fog+34*foot))
a=np.clip(near*1.0*(.35+.9*fog)+near*vein*.9+foot**2*.5*fog+.05*fog,0,.94)*inside
a+=inside*(np.clip(1-np.abs((x*.9+y*.42)-150)/16,0,1)*.10+np.clip(1-np.abs((x*.9+y*.42)-186)/5,0,1)*.09)*(1-a)
c=np.stack([.72+.28*near,.88+.12*near,np.ones_like(x),np.clip(a,0,1)],2)[::-1].astype(np.float32)
i=bpy.data.images.new('f',W,H,alpha=True); i.alpha_mode='STRAIGHT'; i.pixels.foreach_set(np.ascontiguousarray(c).ravel()); i.filepath_raw=out; i.file_format='PNG'; i.save()
