namespace Kelm.Scripts.UI.NarrativeInfo;

/// <summary>A line that is told: its text, and the clip that goes with it.</summary>
public sealed class NarrativeInfo
{
    public string LocaleKey { get; set; } = "";
    public string BundleName { get; set; } = "";
    public string AssetName { get; set; } = "";
}
