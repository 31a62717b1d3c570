/// <summary>A buff, and how high it can rise.</summary>
public sealed record ActiveBuff(Buff Buff, float Cap)
{
    /// <summary>The server lists no limit for some.</summary>
    public float Share => Cap > 0 ? Math.Clamp(Buff.buffValue / Cap, 0, 1) : 1;

    /// <summary>The name without the value or level that ends it.</summary>
    public string Name
    {
        get
        {
            var name = Buff.name ?? "";
            var end = name.LastIndexOf(' ');
            return end > 0 && name.AsSpan(end).IndexOfAny("0123456789+%") >= 0 ? name[..end] : name;
        }
    }
}
