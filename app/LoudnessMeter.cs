using Engine;

namespace App;

/// <summary>Measures loudness by the rules of broadcasting (ITU-R BS.1770), whose filters stand for the head and the ear.</summary>
internal sealed class LoudnessMeter
{
    private const int StepSamples = (int)(Ear.Rate * Loudness.Step);

    // For 48,000 samples a second.
    private readonly Filter[] _head = Filters(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
    private readonly Filter[] _ear = Filters(1, -2, 1, -1.99004745483398, 0.99007225036621);
    private double _sum;
    private int _count;

    /// <param name="samples">Left and right in turn.</param>
    /// <param name="into">Takes each step that ends with these samples.</param>
    public void Measure(ReadOnlySpan<float> samples, Loudness into)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            into.AddPeak(Math.Abs(samples[i]));
            var value = _ear[i % 2].Next(_head[i % 2].Next(samples[i]));
            _sum += value * value;
            if (i % 2 == 0 || ++_count < StepSamples) continue;
            into.Add(_sum / StepSamples);
            (_sum, _count) = (0, 0);
        }
    }

    private static Filter[] Filters(double b0, double b1, double b2, double a1, double a2) => [new(b0, b1, b2, a1, a2), new(b0, b1, b2, a1, a2)];

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double _first, _second;

        public double Next(double value)
        {
            var result = b0 * value + _first;
            _first = b1 * value - a1 * result + _second;
            _second = b2 * value - a2 * result;
            return result;
        }
    }
}
