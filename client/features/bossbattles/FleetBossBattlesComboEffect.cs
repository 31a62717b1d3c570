/*
 * Carries one stat bonus from the stream to its readers. Serialize fills the fields under fixed
 * keys, and the properties hand them out; the colour is parsed from its text at each read.
 * GetFormattedValue puts a number of the caller's choice, such as one of the limits, into the same
 * format as the value itself.
 */
using System.Globalization;
using Kelm.Scripts.Utility;

namespace Game.FleetBossBattles;

/// <summary>What a closed chain does for all ships of the fleet.</summary>
public sealed class FleetBossBattlesComboEffect : ISerializable
{
    private ImageRef? icon;
    private string? iconColor;
    private string? description;
    private string? stat;
    /// <summary>
    /// FleetBossBattlesCombo.Strengthen counts value times multiplier as percent and adds up the
    /// effects on the same stat. A value of 2.5 with a multiplier of 2 makes 5%, so a hull of 1000
    /// becomes 1050.
    /// </summary>
    private int multiplier;
    private float value;
    private float minValue;
    private float maxValue;
    private string? stringFormat;

    public ImageRef? Icon => icon;
    public Color IconColor => ColorParser.SafeParseHtmlString(iconColor);
    public string Description => description ?? "";
    /// <summary>What of a ship it strengthens.</summary>
    public string? Stat => stat;
    public int Multiplier => multiplier;
    public float Value => value;
    public float MinValue => minValue;
    public float MaxValue => maxValue;
    public string FormattedValue => GetFormattedValue(value);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("icon", ref icon);
        s.Serialize("icon_color", ref iconColor);
        s.Serialize("description", ref description);
        s.Serialize("stat", ref stat);
        s.Serialize("multiplier", ref multiplier);
        s.Serialize("value", ref value);
        s.Serialize("min_value", ref minValue);
        s.Serialize("max_value", ref maxValue);
        s.Serialize("string_format", ref stringFormat);
    }

    public string GetFormattedValue(float shown)
    {
        // The server's format may be one that this version can't read.
        try { return string.Format(Text.Language, string.IsNullOrEmpty(stringFormat) ? "{0}" : stringFormat, shown); }
        catch (FormatException) { return shown.ToString(CultureInfo.CurrentCulture); }
    }
}
