using System.Collections.Concurrent;

namespace Engine;

/// <summary>All sounds that play: their times on the main thread, their samples on the audio thread.</summary>
internal static class Voices
{
    private const float Knee = 0.7f;

    private static readonly List<Voice> _playing = [];
    private static readonly ConcurrentQueue<Voice> _new = new();
    private static readonly List<Voice> _mixed = [];

    /// <summary>Whether a sound device takes the samples. Otherwise sounds only keep their time.</summary>
    public static volatile bool AreHeard;

    public static void Start(Voice voice)
    {
        SoundDevice.Open();
        if (!voice.Advance()) return;
        // A salvo that arrives at once would be so many times as loud.
        var isDrowned = false;
        foreach (var other in _playing) isDrowned |= voice.IsDrownedBy(other);
        _playing.Add(voice);
        if (!AreHeard || isDrowned) return;
        voice.Sound.Prepare();
        _new.Enqueue(voice);
    }

    public static bool Any(AudioSource source)
    {
        foreach (var voice in _playing)
            if (voice.Source == source) return true;
        return false;
    }

    public static void Stop(AudioSource source, double fadeOut)
    {
        for (var i = _playing.Count - 1; i >= 0; i--)
        {
            if (_playing[i].Source != source) continue;
            if (fadeOut > 0) _playing[i].FadeOut(fadeOut);
            else
            {
                _playing[i].Stop();
                _playing.RemoveAt(i);
            }
        }
    }

    public static void Step()
    {
        Mixer.Main.Step();
        _playing.RemoveAll(static v => !v.Advance());
        Ear.Step();
    }

    public static IEnumerable<(Sound Sound, MixerGroup Group)> Louder(float gain) =>
        _playing.Where(voice => voice.Gain > gain).Select(static voice => (voice.Sound, voice.Source.Group ?? Mixer.Main.Master));

    /// <summary>Fills a block with the next samples, left and right in turn. Runs on the audio thread.</summary>
    public static void Mix(Span<float> output, int rate)
    {
        while (_new.TryDequeue(out var voice)) _mixed.Add(voice);
        output.Clear();
        var kept = 0;
        for (var i = 0; i < _mixed.Count; i++)
            if (_mixed[i].Mix(output, rate)) _mixed[kept++] = _mixed[i];
        _mixed.RemoveRange(kept, _mixed.Count - kept);
        // Many shots at once are squeezed, not cut off.
        foreach (ref var sample in output)
            if (Math.Abs(sample) > Knee) sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((Math.Abs(sample) - Knee) / (1 - Knee)), sample);
    }

    public static void Reset()
    {
        Ear.Reset();
        foreach (var voice in _playing) voice.Stop();
        _playing.Clear();
        _new.Clear();
    }
}
