namespace ContentBuilder;

/// <summary>One sine of a tone: its multiple of the tone's frequency, and its level.</summary>
internal readonly record struct Partial(double Ratio, double Level);

/// <summary>
/// How a note sounds. A struck one dies away over its length, the faster the higher its partials;
/// a held one stays and ends with its release. Several voices, slightly out of tune, spread across the stereo field.
/// A mouth lets some frequencies through better than others, whatever the tone: these make its vowel.
/// </summary>
internal sealed record Instrument(Partial[] Partials, double Attack, double Release, bool Struck, int Voices = 1, double Detune = 0, double Noise = 0, double[]? Vowel = null)
{
    public static readonly IReadOnlyDictionary<string, Instrument> All = new Dictionary<string, Instrument>
    {
        ["mallet"] = new([new(1, 1), new(2, 0.18), new(4, 0.1)], Attack: 0.004, Release: 0, Struck: true),
        ["glass"] = new([new(1, 1), new(2.01, 0.3), new(5.4, 0.06)], Attack: 0.008, Release: 0, Struck: true, Voices: 2, Detune: 4),
        ["bass"] = new([new(1, 1), new(2, 0.3), new(3, 0.1)], Attack: 0.012, Release: 0, Struck: true),
        ["beam"] = new(Harmonics(8, 1.4), Attack: 0.004, Release: 0, Struck: true, Voices: 2, Detune: 12),
        ["pad"] = new(Harmonics(9, 1.9), Attack: 2.6, Release: 4, Struck: false, Voices: 3, Detune: 9),
        ["strings"] = new(Harmonics(14, 1.5), Attack: 0.9, Release: 1.6, Struck: false, Voices: 3, Detune: 11),
        ["hum"] = new(Harmonics(7, 1.3), Attack: 0.8, Release: 0.8, Struck: false, Voices: 2, Detune: 6, Noise: 0.25),
        ["air"] = new([], Attack: 0.05, Release: 0.15, Struck: false, Noise: 1),
        ["wind"] = new([], Attack: 3, Release: 4, Struck: false, Noise: 1),
        ["mm"] = Voice(0.05, 250, 1100, 2200),
        ["ah"] = Voice(0.04, 730, 1090, 2440),
        ["oh"] = Voice(0.04, 500, 840, 2410),
        ["eh"] = Voice(0.04, 530, 1840, 2480),
        ["ee"] = Voice(0.04, 300, 2250, 3000),
        ["burst"] = new([], Attack: 0.003, Release: 0, Struck: true, Noise: 1),
    };

    /// <summary>The share of a frequency that the mouth lets through.</summary>
    public double Openness(double frequency)
    {
        if (Vowel is null)
            return 1;
        var sum = 0.0;
        for (var i = 0; i < Vowel.Length; i++)
        {
            // The higher vowel frequencies are broader and softer.
            var distance = (frequency - Vowel[i]) / (90 + (40 * i));
            sum += Math.Pow(0.45, i) / (1 + (distance * distance));
        }
        return sum;
    }

    private static Instrument Voice(double attack, params double[] vowel) =>
        new(Harmonics(30, 0.7), attack, Release: 0.07, Struck: false, Noise: 0.01, Vowel: vowel);

    private static Partial[] Harmonics(int count, double steepness) =>
        [.. Enumerable.Range(1, count).Select(n => new Partial(n, Math.Pow(n, -steepness)))];
}
