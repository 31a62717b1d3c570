/*
 * Lists the kinds of planet; PlanetModel writes their lower-case names into its ground shader.
 */
namespace Space;

public enum PlanetKind { Rock, Gas, Ice, Ocean, Lava }
