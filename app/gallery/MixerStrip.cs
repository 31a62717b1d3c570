using Engine;

namespace App;

/// <summary>Sets the level of one of the mixer's groups, and follows it while the mixer blends.</summary>
public sealed class MixerStrip : Component
{
    private readonly Text group = null!;
    private readonly Text level = null!;
    private readonly Slider slider = null!;

    private string _group = "";

    internal void Show(MixerGroup shown)
    {
        _group = shown.Name;
        group.Key = "Gallery.Group." + _group;
        // Groups within others stand a little to the right.
        if (shown.Parent is { Parent: not null }) group.Rect.Fill(24);
    }

    protected override void OnFrame()
    {
        slider.SetQuietly(Mixer.Main.GetLevel(_group));
        level.Value = slider.Value <= slider.Min ? "–∞" : $"{slider.Value:+0;–0;0} dB";
    }

    // The lowest step is silence.
    private void SetLevel(float decibels) => Mixer.Main.SetLevel(_group, decibels <= slider.Min ? Mixer.Silence : decibels);
}
