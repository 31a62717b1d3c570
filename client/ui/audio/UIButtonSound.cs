using System.Collections;

/// <summary>The click of the button or toggle it is on: one of a few that take turns. A toggle is heard when it goes on.</summary>
[Attached]
public sealed class UIButtonSound : Component
{
    private static SoundSet[] _sets = MakeSets();
    private static bool loading;

    public enum SoundType { Small, Medium, Large }

    public SoundType soundType { get; set; }

    /// <summary>A sound that plays in place of the shared ones.</summary>
    public Sound? overrideClip { get; set; }

    /// <summary>Loads the sounds anew, for content that has changed.</summary>
    public static void Reset() => (_sets, loading) = (MakeSets(), false);

    public void Play() => UISoundMgr.PlayClip(overrideClip ?? _sets[(int)soundType].Next());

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

    protected override void OnStarted()
    {
        if (loading) return;
        loading = true;
        // The interface runs the loading, since this button may be gone before it ends.
        foreach (var set in _sets) UISoundMgr.instance.StartRoutine(set.Load());
    }

    private static SoundSet[] MakeSets() => [.. Enum.GetValues<SoundType>().Select(type => new SoundSet(type))];

    /// <summary>The sounds that ship with the program, until those of the content are here.</summary>
    private sealed class SoundSet(SoundType type)
    {
        private const string Folder = "sounds/";

        private readonly List<Sound> _bag = [];
        private Sound[]? _sounds;

        public Sound? Next() => _bag.Jukebox(_sounds ??= FindShipped());

        public IEnumerator Load()
        {
            while (!AssetBundleManager.CanLoad) yield return null;
            var sounds = new List<Sound>();
            yield return AssetBundleManager.instance.LoadAllFromAssetBundle($"ui_sound_button_{type}".ToLowerInvariant(), sounds);
            if (sounds.Count == 0) yield break;
            _sounds = [.. sounds];
            _bag.Clear();
        }

        private Sound[] FindShipped() => [.. Resources.Names
            .Where(name => name.StartsWith($"{Folder}button_{type}_", StringComparison.OrdinalIgnoreCase))
            .Order(StringComparer.Ordinal)
            .Select(name => Sounds.Get(name[Folder.Length..]))];
    }
}
