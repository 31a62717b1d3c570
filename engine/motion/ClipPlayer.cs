namespace Engine;

/// <summary>Plays clips on its object, one at a time. A routine can wait for it.</summary>
[Attached]
public sealed class ClipPlayer : Animated, IWait
{
    private readonly Queue<(Clip Clip, float Speed, WrapMode? Wrap)> _queue = [];
    private ClipPlayback? _playback;

    public List<Clip> Clips { get; set; } = [];

    /// <summary>The clip that starts afresh whenever the object is switched on.</summary>
    public string Automatic { get; set; } = "";

    /// <summary>Whether a clip is on its way. One that holds its last frame is not.</summary>
    public bool IsPlaying => _playback is { IsOver: false } || _queue.Count > 0;

    /// <summary>The clip that is playing or holding its last frame.</summary>
    public string? Current => _playback?.Clip.Name;

    bool IWait.IsDone => !IsPlaying || IsDestroyed;

    /// <summary>Plays a clip from its start in place of what is playing. Gives its length in seconds at speed 1, or 0 when there is none.</summary>
    public float Play(string name, float speed = 1, WrapMode? wrap = null) => Find(name) is { } clip ? Play(clip, speed, wrap) : 0;

    /// <summary>As <see cref="Play(string, float, WrapMode?)"/>, for a clip that need not be among its own.</summary>
    public float Play(Clip clip, float speed = 1, WrapMode? wrap = null)
    {
        Stop();
        Begin(clip, speed, wrap);
        return clip.Length;
    }

    /// <summary>Plays a clip once those before it have come to their ends; one that loops ends its round.</summary>
    public float Queue(string name, float speed = 1, WrapMode? wrap = null) => Find(name) is { } clip ? Queue(clip, speed, wrap) : 0;

    /// <inheritdoc cref="Queue(string, float, WrapMode?)"/>
    public float Queue(Clip clip, float speed = 1, WrapMode? wrap = null)
    {
        if (!IsPlaying) return Play(clip, speed, wrap);
        _queue.Enqueue((clip, speed, wrap));
        _playback!.EndsWithRound = true;
        return clip.Length;
    }

    /// <summary>Shows the first frame of a clip and stops.</summary>
    public void ShowFirst(string name)
    {
        if (Find(name) is { } clip) ShowFirst(clip);
    }

    /// <inheritdoc cref="ShowFirst(string)"/>
    public void ShowFirst(Clip clip)
    {
        Stop();
        new ClipPlayback(clip, Object, 1, WrapMode.Once).Show();
    }

    /// <summary>Stops the clip, and leaves everything as it is.</summary>
    public void Stop()
    {
        _queue.Clear();
        _playback?.Stop();
        _playback = null;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A clip that was asked for while the object was off goes first.
        if (_playback is null && Automatic.Length > 0) Play(Automatic);
    }

    protected override void OnDisabled() => Stop();

    private protected override void Advance()
    {
        if (_playback is not { } playback) return;
        playback.Advance();
        // An event may have started another clip.
        if (playback != _playback || !playback.IsOver) return;
        if (_queue.TryDequeue(out var next)) Begin(next.Clip, next.Speed, next.Wrap);
        else if (playback is { IsOver: true, Wrap: WrapMode.Once }) _playback = null;
    }

    private void Begin(Clip clip, float speed, WrapMode? wrap)
    {
        _playback = new(clip, Object, speed, wrap ?? clip.Wrap);
        _playback.EndsWithRound = _queue.Count > 0;
        // The first moment is shown at once, so that no frame shows what was there before.
        _playback.Show();
    }

    private Clip? Find(string name)
    {
        var clip = Clips.Find(c => c.Name == name);
        if (clip is null) Log.WarnOnce($"{Object.Path} has no clip '{name}'");
        return clip;
    }
}
