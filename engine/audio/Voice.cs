namespace Engine;

/// <summary>
/// One playing of a sound. The main thread keeps its time and says how loud it is; the audio thread reads that and mixes.
/// </summary>
internal sealed class Voice(AudioSource source, Sound sound, float volume, bool isMain)
{
    private readonly long _bornIn = Clock.Frame;
    private double _time;
    private float _fade = 1;
    private float _fadeSpeed;

    // These are written by the main thread and read by the audio thread; each stands on its own.
    private volatile float _left;
    private volatile float _right;
    private volatile float _pitch = 1;
    private volatile bool _loops;
    private volatile bool _isStopped;

    // These belong to the audio thread.
    private double _position;
    private float _mixedLeft;
    private float _mixedRight;
    private bool _wasMixed;

    public AudioSource Source { get; } = source;
    public Sound Sound { get; } = sound;

    /// <summary>How loud it is on its louder side, as a factor.</summary>
    public float Gain => Math.Max(_left, _right);

    public void FadeIn(double seconds) => (_fade, _fadeSpeed) = seconds > 0 ? (0, (float)(1 / seconds)) : (1, 0);

    /// <summary>Fades the sound out, and stops it.</summary>
    public void FadeOut(double seconds) => _fadeSpeed = (float)(-1 / seconds);

    public void Stop() => _isStopped = true;

    /// <summary>Whether the other began the same sound in the same frame, no softer.</summary>
    public bool IsDrownedBy(Voice other) => !isMain && Sound == other.Sound && _bornIn == other._bornIn && other.Gain >= Gain;

    /// <summary>Lets time pass for the sound. False when it is over.</summary>
    public bool Advance()
    {
        if (_isStopped) return false;
        (_loops, _pitch) = (isMain && Source.Loop, Math.Max(0.01f, Source.Pitch));
        if (_bornIn != Clock.Frame)
        {
            _time += Clock.UnscaledDelta * _pitch;
            _fade = Math.Clamp(_fade + _fadeSpeed * Clock.UnscaledDelta, 0, 1);
        }
        if (_fade <= 0 && _fadeSpeed < 0) _isStopped = true;
        // A sound at its own end is finished by the audio thread.
        if (_isStopped || !_loops && _time + 1e-6 >= Sound.Length) return false;
        var (left, right) = Source.Gains;
        (_left, _right) = (left * volume * _fade, right * volume * _fade);
        return true;
    }

    /// <summary>Adds its next samples, left and right in turn; false when there will be no more. Runs on the audio thread.</summary>
    public bool Mix(Span<float> output, int rate)
    {
        if (Sound.Samples is not { } samples) return !_isStopped;
        var count = samples.Length / Sound.Channels;
        if (count == 0) return false;
        var (left, right) = _isStopped ? (0, 0) : (_left, _right);
        if (!_wasMixed) (_mixedLeft, _mixedRight, _wasMixed) = (left, right, true);

        // Levels glide over the block, since a jump is heard as a click.
        var frames = output.Length / 2;
        var (leftStep, rightStep) = ((left - _mixedLeft) / frames, (right - _mixedRight) / frames);
        var (step, loops, channels) = ((double)_pitch * Sound.Rate / rate, _loops, Sound.Channels);
        for (var i = 0; i < frames; i++)
        {
            if (_position >= count)
            {
                if (!loops) return false;
                _position %= count;
            }
            var at = (int)_position;
            var share = (float)(_position - at);
            var next = at + 1 < count ? at + 1 : loops ? 0 : at;
            var (a, b) = (at * channels, next * channels);
            output[i * 2] += float.Lerp(samples[a], samples[b], share) / 32768 * _mixedLeft;
            output[i * 2 + 1] += float.Lerp(samples[a + channels - 1], samples[b + channels - 1], share) / 32768 * _mixedRight;
            _mixedLeft += leftStep;
            _mixedRight += rightStep;
            _position += step;
        }
        (_mixedLeft, _mixedRight) = (left, right);
        return !_isStopped;
    }
}
