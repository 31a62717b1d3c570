using System.Globalization;

/// <summary>Something that raises one value of the whole crew: a collection, the starbase or the captain's bridge.</summary>
public sealed class Buff : ISerializable
{
    /// <summary>The bridge that grants it, if one does.</summary>
    public int bridgeId;
    public string? name;
    public string? shortName;
    public ImageRef? icon;
    public string? flavor;
    /// <summary>How the value changes the stat.</summary>
    public string? buffOperator;
    public float _buffValue;
    public string? stat;
    public string? symbol;

    public float buffValue => _buffValue;

    /// <summary>The same with another value.</summary>
    public Buff With(float value)
    {
        var copy = (Buff)MemberwiseClone();
        copy._buffValue = value;
        return copy;
    }

    /// <summary>Players are shown a buff anew when this has changed. It is stored, so no language may change it.</summary>
    public string ChangeTrackingKey => string.Create(CultureInfo.InvariantCulture, $"{stat}_{buffOperator}_{buffValue}");

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("bridge_id", ref bridgeId);
        s.Serialize("name", ref name);
        s.Serialize("short_name", ref shortName);
        s.Serialize("icon", ref icon);
        s.Serialize("flavor", ref flavor);
        s.Serialize("operator", ref buffOperator);
        s.Serialize("value", ref _buffValue);
        s.Serialize("stat", ref stat);
        s.Serialize("symbol", ref symbol);
    }
}
