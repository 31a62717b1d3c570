// The soft dark around the toy.
#include "toy"

vec4 shade() { return vec4(film(toyRoom(normalize(at))), 1); }
