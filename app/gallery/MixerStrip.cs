using Engine;

namespace App;

/// <summary>Sets the level of one of the mixer's groups.</summary>
public sealed class MixerStrip : Component
{
    private readonly Text group = null!;
    private readonly Text level = null!;
    private readonly Slider slider = null!;

    internal void Show(MixerGroup shown)
    {
        group.Key = "Gallery.Group." + shown.Name;
        // Groups within others stand a little to the right.
        if (shown.Parent is { Parent: not null }) group.Rect.Fill(24);
        slider.SetQuietly(Mixer.Main.GetLevel(shown.Name));
        slider.OnChanged.Add(decibels =>
        {
            // The lowest step is silence.
            Mixer.Main.SetLevel(shown.Name, decibels <= slider.Min ? Mixer.Silence : decibels);
            ShowLevel();
        });
        ShowLevel();
    }

    private void ShowLevel() => level.Value = slider.Value <= slider.Min ? "–∞" : $"{slider.Value:+0;–0;0} dB";
}
