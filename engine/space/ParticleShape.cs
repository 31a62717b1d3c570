namespace Engine;

/// <summary>The places where particles begin, and their directions.</summary>
public enum ParticleShape
{
    /// <summary>From the surface of a ball, outwards.</summary>
    Ball,

    /// <summary>From a disc along +Z, in the interface up, spreading by an angle.</summary>
    Cone,

    /// <summary>From anywhere in a box, along +Z, in the interface up.</summary>
    Box,
}
