namespace Engine;

/// <summary>
/// A prepared animation of an object and what lies below it. A scene file writes it as
/// <c>&lt;Clip name="open" length="0.3"&gt;&lt;Key path="Header" property="alpha" time="0.3" value="1"/&gt;&lt;Event time="0.2" method="Ring"/&gt;&lt;/Clip&gt;</c>.
/// One clip serves any number of objects.
/// </summary>
public sealed class Clip
{
    private float _length;

    public string Name { get; set; } = "";

    /// <summary>Seconds at speed 1. Unless given, it ends with its last key or event.</summary>
    public float Length
    {
        get => _length > 0 ? _length : Math.Max(Keys.Select(k => k.Time).DefaultIfEmpty().Max(), Events.Select(e => e.Time).DefaultIfEmpty().Max());
        set => _length = value;
    }

    public WrapMode Wrap { get; set; }
    public List<ClipKey> Keys { get; } = [];
    public List<ClipEvent> Events { get; } = [];
}
