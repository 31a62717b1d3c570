/// <summary>The click of the button or toggle it is on: one of a few that take turns. A toggle is heard when it goes on.</summary>
[Attached]
public sealed class UIButtonSound : Component
{
    private static readonly SoundSet?[] _sets = new SoundSet?[3];

    public enum SoundType { Small, Medium, Large }

    public SoundType soundType { get; set; }

    /// <summary>Heard in place of the shared sounds.</summary>
    public Sound? overrideClip { get; set; }

    /// <summary>The sounds are looked for anew, for content that has changed.</summary>
    public static void Reset() => Array.Clear(_sets);

    public void Play()
    {
        var set = _sets[(int)soundType] ??= new(soundType);
        UISoundMgr.PlayClip(overrideClip ?? set.Next());
    }

    public void PlayToggle(bool isOn)
    {
        if (isOn) Play();
    }

    protected override void OnEnabled()
    {
        if (Get<Button>() is { } button) button.OnClick.Add(Play);
        else Get<Toggle>()?.OnChanged.Add(PlayToggle);
    }

    protected override void OnDisabled()
    {
        Get<Button>()?.OnClick.Remove(Play);
        Get<Toggle>()?.OnChanged.Remove(PlayToggle);
    }

    private sealed class SoundSet(SoundType type)
    {
        private readonly Sound[] _all = [.. Resources.Names
            .Where(name => name.StartsWith($"sounds/button_{type}_", StringComparison.OrdinalIgnoreCase))
            .Order(StringComparer.Ordinal)
            .Select(name => Sounds.Get(name["sounds/".Length..]))];
        private readonly List<Sound> _bag = [];

        public Sound? Next() => _bag.Jukebox(_all);
    }
}
