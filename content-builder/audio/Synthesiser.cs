/*
 * Mixes the notes of a clip into two float buffers, one a side, and turns the sum into 16-bit
 * samples. Notes are cut into steps of 32 samples; sines and noise both walk these steps and add
 * to whatever is already in the buffers. The room is applied after the last note, since it rings
 * on the finished mix, and limiting comes last. An instance serves one clip, as its buffers and
 * random numbers are used up by it.
 */
namespace ContentBuilder;

/// <summary>Makes the samples of a sound from its notes.</summary>
internal sealed class Synthesiser
{
    public const int Rate = 44100;

    // Pitch and loudness change in steps of this many samples, loudness with a ramp between them.
    private const int Step = 32;
    private const double HighestFrequency = 15000;
    private const double StruckDecay = 6;

    private readonly Clip _clip;
    private readonly float[] _left, _right;
    /// <summary>
    /// The fixed seed makes the same clip sound the same on each run. Playing notes in another
    /// order hands the random numbers out differently.
    /// </summary>
    private readonly Random _random = new(1);

    private Synthesiser(Clip clip)
    {
        _clip = clip;
        // Without a loop, the sound lasts until the latest note has faded, plus the room's tail: a
        // note at 1 for 2 seconds with a release of 4 and a room of 0.4 makes 1 + 2 + 4 + 1 = 8
        // seconds. Such a clip needs at least one note, because Max throws on an empty list.
        var seconds = clip.Loop ?? clip.Notes.Max(note => note.At + note.Seconds + note.Instrument.Release) + Room.Tail(clip.Room);
        _left = new float[(int)(seconds * Rate)];
        _right = new float[_left.Length];
    }

    /// <summary>The sound's samples, left and right in turn.</summary>
    public static short[] Render(Clip clip)
    {
        var synthesiser = new Synthesiser(clip);
        foreach (var note in clip.Notes)
            synthesiser.Play(note);
        if (clip.Room > 0)
            new Room(clip.Room).Apply(synthesiser._left, synthesiser._right, clip.Loop != null);
        return synthesiser.Samples();
    }

    private void Play(Note note)
    {
        var instrument = note.Instrument;
        for (var voice = 0; voice < instrument.Voices; voice++)
        {
            // The voice's place from -1, left and flat, to 1, right and sharp.
            var place = instrument.Voices == 1 ? 0 : (2.0 * voice / (instrument.Voices - 1)) - 1;
            // Detune counts in hundredths of a semitone, 1200 to the octave. Two voices with a
            // detune of 12 lie 12 below and 12 above the note.
            var frequency = note.Frequency * Math.Pow(2, place * instrument.Detune / 1200);
            foreach (var partial in instrument.Partials)
                PlaySine(note, frequency * partial.Ratio, partial, place);
        }
        if (instrument.Noise > 0)
        {
            // The two sides draw different random numbers, which makes the noise wide instead of
            // centred.
            PlayNoise(note, _left);
            PlayNoise(note, _right);
        }
    }

    private void PlaySine(Note note, double frequency, Partial partial, double place)
    {
        if (frequency > HighestFrequency)
            return;
        var volume = note.Volume * partial.Level * note.Instrument.Openness(frequency) / note.Instrument.Voices;
        // The squares of both shares add up to 1, so a voice keeps its power wherever it stands.
        // At place -1 they are about 0.92 and 0.39.
        var (left, right) = ((float)Math.Sqrt(0.5 - (place * 0.35)), (float)Math.Sqrt(0.5 + (place * 0.35)));
        // Held voices begin anywhere in their wave, so that they don't all start as one.
        var (sine, cosine) = Math.SinCos(note.Instrument.Struck ? 0 : _random.NextDouble() * Math.Tau);
        foreach (var (start, time, from, to) in Steps(note, partial.Ratio))
        {
            // A turning pointer gives the next sine without calling for it.
            var (turnSine, turnCosine) = Math.SinCos(Math.Tau * frequency * Slide(note, time) / Rate);
            var loudness = volume * from;
            var ramp = volume * (to - from) / Step;
            for (var i = 0; i < Step; i++)
            {
                var value = (float)(sine * loudness);
                Add(_left, start + i, value * left);
                Add(_right, start + i, value * right);
                (sine, cosine) = ((sine * turnCosine) + (cosine * turnSine), (cosine * turnCosine) - (sine * turnSine));
                loudness += ramp;
            }
        }
    }

    /// <summary>Noise through a filter that lets pass what lies around the note.</summary>
    private void PlayNoise(Note note, float[] side)
    {
        const double Damping = 0.7;
        double low = 0, band = 0;
        var volume = note.Volume * note.Instrument.Noise;
        foreach (var (start, time, from, to) in Steps(note, 1))
        {
            // The cap at 5000 Hz keeps this factor below about 0.7, as the filter becomes unstable
            // when it grows too large.
            var cutoff = 2 * Math.Sin(Math.PI * Math.Min(note.Frequency * Slide(note, time), HighestFrequency / 3) / Rate);
            for (var i = 0; i < Step; i++)
            {
                // The band takes in the low value just updated; computing both from the old values
                // would make the filter less stable.
                low += cutoff * band;
                band += cutoff * ((_random.NextDouble() * 2) - 1 - low - (Damping * band));
                Add(side, start + i, (float)(band * volume * (from + ((to - from) * i / Step))));
            }
        }
    }

    /// <summary>The steps of a note: first sample, time, and loudness at both ends.</summary>
    private static IEnumerable<(int Start, double Time, double From, double To)> Steps(Note note, double ratio)
    {
        var first = (int)(note.At * Rate);
        // Whole steps only: one second without release gives 1378 steps, and the last 4 samples
        // stay silent.
        var count = (int)((note.Seconds + note.Instrument.Release) * Rate / Step);
        var from = 0.0;
        for (var step = 0; step < count; step++)
        {
            // Starting from 0 and forcing the last step down to 0 avoids clicks. A struck note
            // would otherwise break off at a small remaining loudness.
            var to = step == count - 1 ? 0 : Loudness(note, ratio, (step + 1.0) * Step / Rate);
            yield return (first + (step * Step), (double)step * Step / Rate, from, to);
            from = to;
        }
    }

    private static double Loudness(Note note, double ratio, double time)
    {
        var instrument = note.Instrument;
        var attack = Smooth(time / instrument.Attack);
        // At its full length a struck note's first partial has fallen to e^-6, about 0.0025, and a
        // partial of ratio 4 to e^-11.4. A held note divides by its release, which therefore has
        // to be above zero.
        return instrument.Struck
            ? attack * Math.Exp(-time / note.Seconds * StruckDecay * (0.7 + (0.3 * ratio)))
            : attack * Smooth((note.Seconds + instrument.Release - time) / instrument.Release);
    }

    private static double Smooth(double share) => share >= 1 ? 1 : share <= 0 ? 0 : share * share * (3 - (2 * share));

    /// <summary>
    /// A slide of -12 over 4 seconds gives a factor of about 0.71 after 2 seconds and 0.5 at 4,
    /// where it stays during the release.
    /// </summary>
    private static double Slide(Note note, double time) =>
        note.Slide == 0 ? 1 : Math.Pow(2, note.Slide / 12 * Math.Min(time / note.Seconds, 1));

    private void Add(float[] side, int index, float value)
    {
        // Past the end, a loop wraps round to its beginning, and any other sound drops the sample.
        if (index >= side.Length)
        {
            if (_clip.Loop == null)
                return;
            index %= side.Length;
        }
        side[index] += value;
    }

    private short[] Samples()
    {
        var samples = new short[_left.Length * 2];
        for (var i = 0; i < _left.Length; i++)
        {
            samples[i * 2] = Limit(_left[i]);
            samples[(i * 2) + 1] = Limit(_right[i]);
        }
        return samples;
    }

    /// <summary>
    /// Bends loud sums towards the limit instead of cutting them off: 0.5 becomes 15142, and 3
    /// still stays below 32767.
    /// </summary>
    private static short Limit(float value) => (short)(Math.Tanh(value) * short.MaxValue);
}
