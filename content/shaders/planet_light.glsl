// The sun that shines on a planet and all that is around it.
uniform vec4 ownSun;             // where one of its own stands, and how bright that is; 0: the place's
uniform vec4 gSunPlanetAmbient;  // the light of the night

vec3 toSun() { return ownSun.w > 0 ? ownSun.xyz : sunDirection; }
vec3 sunlight() { return ownSun.w > 0 ? sunColor * ownSun.w : sunColor; }
