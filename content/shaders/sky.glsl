uniform sampler2D sheet;

vec4 shade() { return vec4(texture(sheet, uv).rgb, 1); }
