namespace Engine;

/// <summary>
/// Plays sounds: one of its own, and any number of others over it. Without a sound device it is silent but takes its time all
/// the same. A routine can wait for it.
/// </summary>
[Attached]
public sealed class AudioSource : Component, IWait
{
    private Voice? _voice;

    public Sound? Sound { get; set; }

    /// <summary>Whether its own sound begins again at its end.</summary>
    public bool Loop { get; set; }

    public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>The speed, and with that the pitch, at which the source plays.</summary>
    public float Pitch { get; set; } = 1;

    public bool IsMuted { get; set; }

    /// <summary>The mixer's group; the master group unless set.</summary>
    public MixerGroup? Group { get; set; }

    /// <summary>Plays its sound afresh whenever the object is switched on.</summary>
    public bool Automatic { get; set; }

    /// <summary>Whether it sounds from where its object is, softer with the distance to the listener.</summary>
    public bool HasPlace { get; set; }

    /// <summary>The distance up to which the sound has its full volume.</summary>
    public float MinDistance { get; set; } = 1;

    /// <summary>The distance from which on the sound is not heard.</summary>
    public float MaxDistance { get; set; } = 500;

    /// <summary>Whether any sound plays on the source.</summary>
    public bool IsPlaying => Voices.Any(this);

    bool IWait.IsDone => !IsPlaying;

    internal (float Left, float Right) Gains
    {
        get
        {
            if (IsMuted) return (0, 0);
            var gain = Volume * (Group ?? Mixer.Main.Master).Gain;
            if (!HasPlace || AudioListener.Current is not { } listener) return (gain, gain);
            var way = Transform.Position - listener.Transform.Position;
            var near = Math.Clamp((MaxDistance - way.Length) / Math.Max(0.001f, MaxDistance - MinDistance), 0, 1);
            gain *= near * near;
            // The farther ear hears half as much at most, so that nothing is ever only on one side.
            var side = Vector3.Dot(way.Normalized, listener.Transform.Right);
            return (gain * (1 - Math.Max(0, side) / 2), gain * (1 + Math.Min(0, side) / 2));
        }
    }

    /// <summary>Plays its own sound from the start.</summary>
    public void Play(double fadeIn = 0)
    {
        _voice?.Stop();
        _voice = Begin(Sound, 1, isMain: true, fadeIn);
    }

    /// <summary>Plays a sound once over whatever else plays here.</summary>
    public void PlayOnce(Sound? sound, float volume = 1) => Begin(sound, volume, isMain: false, 0);

    /// <summary>Stops everything that plays here.</summary>
    public void Stop(double fadeOut = 0) => Voices.Stop(this, fadeOut);

    protected override void OnEnabled()
    {
        if (Automatic) Play();
    }

    protected override void OnDisabled() => Stop();

    private Voice? Begin(Sound? sound, float volume, bool isMain, double fadeIn)
    {
        if (sound is null || !IsRunning) return null;
        var voice = new Voice(this, sound, volume, isMain);
        voice.FadeIn(fadeIn);
        Voices.Start(voice);
        return voice;
    }
}
