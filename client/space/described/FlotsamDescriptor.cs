namespace KelmSpace;

/// <summary>Debris that floats around a place.</summary>
public sealed class FlotsamDescriptor : Component
{
    private static FlotsamDescriptor? _instance;

    public static FlotsamDescriptor? instance => _instance.Live();

    protected override void OnCreated() => _instance = this;
}
