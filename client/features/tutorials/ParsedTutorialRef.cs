using System.Globalization;

/// <summary>
/// How a tutorial names what it points at: "MapPanel:depart" is one target, "MapPanel:places:2" the third child or cell of
/// "MapPanel:places", and "MapPanel:*" every target of the panel.
/// </summary>
public readonly record struct ParsedTutorialRef(ParsedTutorialRef.RefType type, string? id = null, int num = 0)
{
    public enum RefType { Direct, Prefix, Index, Invalid }

    public static ParsedTutorialRef Parse(string text)
    {
        var colon = text.LastIndexOf(':');
        if (colon > 0 && colon + 1 < text.Length)
        {
            var last = text.AsSpan(colon + 1);
            if (last[0] == '*') return new(RefType.Prefix, text, colon + 1);
            if (!char.IsAsciiDigit(last[0]) || text.LastIndexOf(':', colon - 1) < 1) return new(RefType.Direct, text);
            if (int.TryParse(last, NumberStyles.None, CultureInfo.InvariantCulture, out var index)) return new(RefType.Index, text[..colon], index);
        }
        Log.Warning("Cannot parse invalid tutorial id ref: " + text);
        return new(RefType.Invalid);
    }

    public override string ToString() => $"ParsedTutorialRef[{type}, {id}, {num}]";
}
