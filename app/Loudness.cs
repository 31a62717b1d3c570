namespace App;

/// <summary>How loud something was, by what was measured in each tenth of a second.</summary>
internal sealed class Loudness
{
    public const double Step = 0.1;

    private const double Silence = -70, Gate = 10;
    private const int Window = 4;

    private readonly List<double> _powers = [];
    private double _peak;

    public double Seconds => _powers.Count * Step;

    /// <summary>The highest sample, in decibels below full scale.</summary>
    public double Peak => 20 * Math.Log10(Math.Max(_peak, 1e-6));

    /// <summary>In LUFS, as for a broadcast: pauses don't count.</summary>
    public double Whole
    {
        get
        {
            var heard = Windows().Where(static power => ToUnits(power) > Silence).ToList();
            if (heard.Count == 0) return Silence;
            var gate = ToUnits(heard.Average()) - Gate;
            return ToUnits(heard.Where(power => ToUnits(power) > gate).Average());
        }
    }

    /// <summary>The loudest moment of 0.4 s, in LUFS.</summary>
    public double Loudest => Math.Max(Silence, ToUnits(Windows().DefaultIfEmpty().Max()));

    public void Add(double power) => _powers.Add(power);

    public void AddPeak(double peak) => _peak = Math.Max(_peak, peak);

    private static double ToUnits(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    private IEnumerable<double> Windows() => Enumerable.Range(0, Math.Max(0, _powers.Count - Window + 1)).Select(i => _powers.Skip(i).Take(Window).Average());
}
