/*
 * Kinds of ground whose lower-case names PlanetDescriptor, without tides, passes to the skin
 * shader as KIND.
 */
namespace KelmSpace;

public enum PlanetSurface { Rock, Ice, Ocean, Lava }
