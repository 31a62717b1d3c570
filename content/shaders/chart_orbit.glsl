// The way of a place around its star.
vec4 shade() { return vec4(vec3(0.6, 0.82, 1) * 0.3 * smoothstep(300, 170, length(at)), 0); }
