# What the drawn rooms share: ink lines, gradients, wood, lamps.
import math, random
INK = '#0a0c18'
def stops(s): return ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in s)
def lin(i, s, x1=0, y1=0, x2=0, y2=1, box=False):
    return f'<linearGradient id="{i}" x1="{x1}" y1="{y1}" x2="{x2}" y2="{y2}"' + ('' if box else ' gradientUnits="userSpaceOnUse"') + f'>{stops(s)}</linearGradient>'
def rad(i, s): return f'<radialGradient id="{i}">{stops(s)}</radialGradient>'
def path(d, fill='none', w=0, ink=INK, **k):
    more = ''.join(f' {a.replace("_", "-")}="{b}"' for a, b in k.items())
    return f'<path d="{d}" fill="{fill}"' + (f' stroke="{ink}" stroke-width="{w}" stroke-linejoin="round" stroke-linecap="round"' if w else '') + more + '/>'
def rect(x, y, w, h, fill, line=0, r=0, **k):
    more = ''.join(f' {a.replace("_", "-")}="{b}"' for a, b in k.items())
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{fill}"' + (f' stroke="{INK}" stroke-width="{line}" stroke-linejoin="round"' if line else '') + more + '/>'
def glow(x, y, rx, i, ry=None, o=1): return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry or rx}" fill="url(#{i})" opacity="{o}"/>'
def group(what, at='', **k): return f'<g transform="{at}"' + ''.join(f' {a.replace("_", "-")}="{b}"' for a, b in k.items()) + f'>{what}</g>'
def page(w, h, defs, o, x=0, y=0, scale=1):
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{w*scale:g}" height="{h*scale:g}" viewBox="{x} {y} {w} {h}" fill="none"><defs>{"".join(defs)}</defs>{o}</svg>'
def save(name, text):
    import os
    open(os.path.join(os.path.dirname(os.path.abspath(__file__)), '../../content/images/rooms', name + '.svg'), 'w').write(text)
def halves(name, w, h, defs, o, x=0, y=0):
    """A picture that is wider than a page of the game's atlas, which would show it at half its sharpness, as two."""
    for side, at in (('left', x), ('right', x+w/2)): save(f'{name}_{side}', page(w/2, h, defs, o, at, y))
