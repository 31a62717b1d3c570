using System.Collections;
using KelmSpace;

/// <summary>
/// Plays the clips of a thing in the world by their purpose and name. A scene file writes them as
/// <c>&lt;ClipBoard clipDesignation="travel"&gt;&lt;Clip name="warp_in"&gt;…</c>; a later clip takes the place of an earlier one of its name.
/// </summary>
[Attached]
public sealed class AnimationAssistantDirector : Component
{
    private AudioSource? _voice, _background;

    public List<ClipBoardAsset> ClipBoards { get; } = [];

    /// <summary>What goes on here by itself, one after the other.</summary>
    public List<BackgroundAction> BackgroundActions { get; } = [];

    /// <summary>Objects below this one whose own clips events can play.</summary>
    public List<string> AnimationActors { get; set; } = [];

    private ClipPlayer anim => field ??= Object.GetOrAdd<ClipPlayer>();

    /// <summary>Gives the length in seconds at speed 1, or 0 when there is no such clip.</summary>
    public float PlayClip(string designation, string name, float speed = 1, WrapMode wrap = WrapMode.Hold, bool queue = false)
    {
        if (Find(designation, name) is not { } clip) return 0;
        return queue ? anim.Queue(clip, speed, wrap) : anim.Play(clip, speed, wrap);
    }

    public string? RandomClipFromDesignation(string designation) =>
        Clips(designation).Select(clip => clip.Name).Distinct().ToList().SelectRandom();

    public bool CheckForClipFromDesignation(string name, string designation) => Find(designation, name) is not null;

    /// <summary>Shows the first moment of a clip.</summary>
    public void SampleClip(string designation, string name)
    {
        if (Find(designation, name) is { } clip) anim.ShowFirst(clip);
    }

    /// <summary>For events of clips: has the actor of that number play its clip of that name.</summary>
    public void QueueActor(ClipEvent e)
    {
        if (AnimationActors.ElementAtOrDefault(e.Whole) is { } path) Object.Find(path)?.Get<ClipPlayer>()?.Play(e.Text);
    }

    /// <summary>For events of clips: has the player's ship play one of its own.</summary>
    public void QueueSpaceShip(ClipEvent e) => SpaceShip.instance?.model?.animAD?.PlayClip("engine", e.Text);

    public void PlayOneShotAudio(Sound? sound) => (_voice ??= AddSource("cutscenes")).PlayOnce(sound);

    public void PlayLoopingAudio(Sound? sound)
    {
        if (sound is null) return;
        _background ??= AddSource("cutscenes_background");
        (_background.Sound, _background.Loop) = (sound, true);
        _background.Play();
    }

    protected override void OnEnabled()
    {
        if (BackgroundActions.Count > 0) StartRoutine(PlayBackground());
    }

    private IEnumerator PlayBackground()
    {
        foreach (var action in BackgroundActions)
        {
            yield return Wait.Seconds(action.Delay);
            PlayClip(action.Designation, action.Name, action.Speed, action.Wrap);
        }
    }

    private IEnumerable<Clip> Clips(string designation) =>
        ClipBoards.Where(board => board.ClipDesignation == designation).SelectMany(board => board.Clips);

    private Clip? Find(string designation, string name) => Clips(designation).LastOrDefault(clip => clip.Name == name);

    private AudioSource AddSource(string group)
    {
        var source = Object.Add<AudioSource>();
        source.Group = Mixer.Main.Find(group);
        return source;
    }

    public sealed class BackgroundAction
    {
        public string Designation { get; set; } = "";
        public string Name { get; set; } = "";

        /// <summary>The seconds since the one before began.</summary>
        public float Delay { get; set; }
        public float Speed { get; set; } = 1;
        public WrapMode Wrap { get; set; } = WrapMode.Hold;
    }
}
