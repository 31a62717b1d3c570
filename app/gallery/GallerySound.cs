/*
 * Makes a strip for each mixer group and a button for each sound, once, when the page is created.
 * Music follows the mood toggles, and starts again with the chosen mood whenever the page is
 * enabled. Focus blends the mixer between its default and the snapshot added here.
 */
using Engine;

namespace App;

/// <summary>The mixer's groups, three moods of music, and every sound of the interface and the ship.</summary>
public sealed class GallerySound : GalleryPage
{
    private const double Blend = 1.5;

    private static readonly string[] _sounds =
        ["button_small_1", "button_medium_1", "button_large_1", "tab", "toggle_on", "open", "close", "notification", "reward", "level_up", "error", "weapon_beam", "weapon_torpedo", "shield_hit", "hull_hit", "explosion", "warp"];

    private readonly SceneObject groups = null!;
    private readonly SceneObject effects = null!;
    private readonly ToggleGroup moods = null!;
    private readonly AudioSource music = null!;
    private readonly AudioSource interfaceSounds = null!;
    private readonly AudioSource shipSounds = null!;

    protected override void OnCreated()
    {
        // Focus asks for this snapshot by name, so it has to be added before that toggle is used.
        Mixer.Main.AddSnapshot("focus", ("ship", -18), ("ui", -18), ("music", -18));
        foreach (var group in Mixer.Main.Groups) Templates.Create<MixerStrip>("MixerStrip", groups).Show(group);
        foreach (var name in _sounds)
        {
            var button = Templates.Create<Button>("SoundButton", effects);
            button.Key = "Gallery.Sound." + name;
            // For example, weapon_beam, hull_hit and warp play through the ship's source, tab and
            // reward through the interface's.
            var source = name.StartsWith("weapon") || name.EndsWith("hit") || name is "explosion" or "warp" ? shipSounds : interfaceSounds;
            button.OnClick.Add(() => source.PlayOnce(Sounds.Get(name)));
        }
    }

    protected override void OnEnabled() => ChooseMood(true);

    /// <summary>Fades from one mood to another; none is silence.</summary>
    private void ChooseMood(bool isOn)
    {
        if (moods.Current is not { } mood)
        {
            music.Stop(Blend);
            return;
        }
        // When one mood replaces another, the toggle that goes off is passed over and only the one
        // that goes on starts music.
        if (!isOn) return;
        music.Stop(Blend);
        music.Sound = FindMusic(mood.Object.Tag);
        music.Play(Blend);
    }

    private void Focus(bool isOn) => Mixer.Main.BlendTo(isOn ? "focus" : "default", Blend);

    /// <summary>
    /// Looks among the known sounds first, then in a bundle named after the mood, and falls back on
    /// Get if the bundle yields no Sound.
    /// </summary>
    private static Sound FindMusic(string name) =>
        Sounds.Find(name) ?? Bundle.Open(Path.Combine(ContentFolder.Bundles, "music_" + name)).Load(name) as Sound ?? Sounds.Get(name);
}
