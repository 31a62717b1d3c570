namespace KelmSpace;

/// <summary>What light a place throws on all hulls there, besides that of its sun.</summary>
public sealed class FeatureDescriptor : Component
{
    // For views of ships that are at no place.
    private static readonly FeatureDescriptor _usual = new();

    private static FeatureDescriptor? _current;

    /// <summary>The light along the edges that the sun does not reach; alpha is how strong it is.</summary>
    public Color Rim { get; set; } = new(0.45f, 0.8f, 1, 1.1f);

    /// <summary>What a near planet throws back, and from where; alpha is how strong it is.</summary>
    public Color Bounce { get; set; } = new(1, 0.62f, 0.35f, 0.25f);
    public Vector3 BounceFrom { get; set; } = Vector3.Right;

    /// <summary>Gives it to the material of a hull.</summary>
    /// <param name="hull">The material.</param>
    /// <param name="side">The colour of an opponent, in which its edges shine.</param>
    /// <param name="paint">Laid over the colours of the plates.</param>
    public static void Light(Material hull, Color? side = null, Color? paint = null)
    {
        var place = _current.Live() ?? _usual;
        hull.Set("rim", side ?? place.Rim);
        hull.Set("paint", paint ?? Color.White);
        hull.Set("bounce", place.Bounce);
        hull.Set("bounceFrom", new Vector4(place.BounceFrom.Normalized, 0));
    }

    protected override void OnEnabled() => _current = this;
}
