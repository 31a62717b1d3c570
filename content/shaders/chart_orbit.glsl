// The way of a place around its star.
vec4 shade() { return vec4(vec3(0.6, 0.82, 1) * 0.3 * smoothstep(215, 165, length(at)), 0); }
