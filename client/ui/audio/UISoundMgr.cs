/*
 * Gives interface clips, pitched clips, voices and music a source each, made on creation and tied
 * to mixer groups. Starting a sound on an exclusive channel goes through Silence, which settles
 * the channel's fades first, except when PlayMusic catches a piece that is still fading out.
 * Running fades are kept in fields, because starting, stopping and fading all have to know about
 * them. Methods that stop or ask check exists first, so without a manager they do nothing or
 * answer false.
 */
using System.Collections;

/// <summary>Plays the sounds of the interface, the music and the voices. Music and voices play one at a time.</summary>
public sealed class UISoundMgr : SceneSingleton<UISoundMgr, CreateOnRequest>
{
    private const string MasterVolume = "MasterVolume";
    private const double MusicFade = 1;

    /// <summary>
    /// Indexed by the number of the ExclusiveChannel, so a further channel needs a longer array as
    /// well as a case in GetChannel.
    /// </summary>
    private readonly Tween?[] _fadeOuts = new Tween?[2];
    private Tween? _musicFadeIn;
    /// <summary>
    /// The master level from before Mute; null while not muted.
    /// </summary>
    private float? _unmutedLevel;
    private AudioSource uiSource = null!;
    private AudioSource uiPitchSource = null!;
    private AudioSource voSource = null!;
    private AudioSource musicSource = null!;

    public enum ExclusiveChannel { Music, VoiceOver }

    protected override void OnCreated()
    {
        base.OnCreated();
        uiSource = Make("ui_buttons");
        uiPitchSource = Make("ui_buttons");
        voSource = Make("vo");
        musicSource = Make("music");
    }

    public static void PlayClip(Sound? clip) => instance.uiSource.PlayOnce(clip);

    /// <summary>
    /// Pitch belongs to the source and stays set after the clip, hence a source apart from the one
    /// PlayClip uses.
    /// </summary>
    public static void PlayPitchedClip(Sound? clip, float pitch)
    {
        instance.uiPitchSource.Pitch = pitch;
        instance.uiPitchSource.PlayOnce(clip);
    }

    /// <summary>Repeats the sound while its pitch glides from one value to the other.</summary>
    public static void PlayClipPitchedLooped(Sound? clip, float startPitch, float endPitch, double seconds)
    {
        var source = instance.uiPitchSource;
        // Ends a glide still running from an earlier call, which would otherwise pull the pitch
        // against the new one.
        Tweens.Kill(source);
        (source.Sound, source.Loop, source.Pitch) = (clip, true, startPitch);
        source.Play();
        source.TweenPitch(endPitch, seconds);
    }

    public static void StopPitchedLoop()
    {
        if (exists) instance.uiPitchSource.Stop();
    }

    /// <summary>Plays the sound in place of whatever the channel plays.</summary>
    public static void PlayExclusive(Sound? clip, ExclusiveChannel channel)
    {
        // For an unknown channel GetChannel logs a warning and gives null, so nothing is stopped
        // or played.
        instance.Silence(channel);
        instance.GetChannel(channel)?.PlayOnce(clip);
    }

    /// <summary>Plays one sound of a bundle, whichever, unless somebody is speaking.</summary>
    public static void PlayExclusive(string bundleName, ExclusiveChannel channel) => instance.PlayExclusiveStream(bundleName, channel);

    public static void StopExclusive(ExclusiveChannel channel)
    {
        if (exists) instance.Silence(channel);
    }

    public static void StopExclusiveFaded(ExclusiveChannel channel, double seconds)
    {
        if (exists) instance.FadeOut(channel, seconds);
    }

    public static void PlayMusic(Sound? clip, bool loop, bool fadeIn)
    {
        var source = instance.musicSource;
        // The next screen wants what the last one has just let go of.
        if (clip is not null && source.Sound == clip && instance._fadeOuts[(int)ExclusiveChannel.Music] is { IsDone: false } fading)
        {
            // Killed, not completed: its callback would stop the source. The piece plays on from
            // where it is and rises from its present volume, whatever fadeIn says.
            fading.Kill();
            source.Loop = loop;
            instance._musicFadeIn = source.TweenVolume(1, MusicFade);
            return;
        }
        // Has to come before the volume is set below, since settling an old fade writes to the
        // volume too.
        instance.Silence(ExclusiveChannel.Music);
        (source.Sound, source.Loop) = (clip, loop);
        if (fadeIn)
        {
            source.Volume = 0;
            instance._musicFadeIn = source.TweenVolume(1, MusicFade);
        }
        source.Play();
    }

    public static void StopMusic(bool fade) => StopExclusiveFaded(ExclusiveChannel.Music, MusicFade);

    public static bool IsMusicPlaying() => exists && instance.musicSource.IsPlaying;

    public static bool IsUISourcePlaying() => exists && instance.uiSource.IsPlaying;

    public static bool IsVoiceOverSourcePlaying() => exists && instance.voSource.IsPlaying;

    /// <inheritdoc cref="PlayExclusive(string, ExclusiveChannel)"/>
    public void PlayExclusiveStream(string bundleName, ExclusiveChannel channel) => StartRoutine(Stream(bundleName, channel));

    public AudioSource? GetChannel(ExclusiveChannel channel)
    {
        switch (channel)
        {
            case ExclusiveChannel.Music: return musicSource;
            case ExclusiveChannel.VoiceOver: return voSource;
            default:
                Log.Warning($"Channel not found {channel}");
                return null;
        }
    }

    /// <summary>Silences everything, for an advertisement that has sounds of its own.</summary>
    public void Mute()
    {
        // Only the first of several calls stores the level; a second would otherwise remember
        // silence as the level to return to.
        _unmutedLevel ??= Mixer.Main.GetLevel(MasterVolume);
        Mixer.Main.SetLevel(MasterVolume, Mixer.Silence);
    }

    /// <summary>Everything is as loud again as before.</summary>
    public void UnMute()
    {
        // Without a Mute before it, this leaves the mixer alone.
        if (_unmutedLevel is { } level) Mixer.Main.SetLevel(MasterVolume, level);
        _unmutedLevel = null;
    }

    private IEnumerator Stream(string bundleName, ExclusiveChannel channel)
    {
        var sounds = new List<Sound>();
        yield return AssetBundleManager.instance.LoadAllFromAssetBundle(bundleName, sounds);
        // Asked only after loading, as a voice may have begun meanwhile. A voice that is playing
        // holds back the sound on either channel.
        if (sounds.Count > 0 && !voSource.IsPlaying)
        {
            var sound = sounds[Random.Shared.Next(sounds.Count)];
            PlayExclusive(sound, channel);
            // The bundle has to stay loaded while its sound plays. If nothing was played, it is
            // unloaded at once.
            yield return Wait.RealSeconds(sound.Length);
        }
        AssetBundleManager.instance.UnloadAssetBundle(bundleName);
    }

    private void Silence(ExclusiveChannel channel)
    {
        if (GetChannel(channel) is not { } source) return;
        // Completing the fade lets its callback put the volume back; stopping the source alone
        // would leave the fade running into the next sound.
        _fadeOuts[(int)channel]?.Complete();
        if (channel == ExclusiveChannel.Music) _musicFadeIn?.Complete();
        source.Stop();
    }

    private void FadeOut(ExclusiveChannel channel, double seconds)
    {
        // A second request during a fade is ignored, so the half-faded volume is never taken for
        // the one to restore.
        if (GetChannel(channel) is not { } source || _fadeOuts[(int)channel] is { IsDone: false }) return;
        // Music that was still rising shall have its full volume next time.
        var isRising = channel == ExclusiveChannel.Music && _musicFadeIn is { IsDone: false };
        if (isRising) _musicFadeIn!.Kill();
        // Music caught at 0.4 on its way up is restored to 1, not 0.4; otherwise the present
        // volume is kept.
        var volume = isRising ? 1 : source.Volume;
        _fadeOuts[(int)channel] = source.TweenVolume(0, seconds).OnComplete(() =>
        {
            // Stops before the volume returns, so that the end of the fade isn't heard as a burst
            // of full loudness.
            source.Stop();
            source.Volume = volume;
        });
    }

    private AudioSource Make(string group)
    {
        var source = Object.Add<AudioSource>();
        source.Group = Mixer.Main.Find(group);
        return source;
    }
}
