public sealed partial class ShaderProfiler
{
    /// <summary>The last seconds that a shader took.</summary>
    internal sealed class Result
    {
        private const int Most = 10;

        private readonly List<float> data = [];

        public float Last => data.Count > 0 ? data[^1] : 0;

        /// <summary>The average, the least and the most.</summary>
        public (float Average, float Min, float Max) Stats => data.Count > 0 ? (data.Average(), data.Min(), data.Max()) : default;

        public void Add(float sample)
        {
            data.Add(sample);
            if (data.Count > Most) data.RemoveAt(0);
        }

        public ResultDisplay GetDisplayData()
        {
            var (average, min, max) = Stats;
            return new("", average, Last, min, max);
        }
    }

    /// <summary>A row of the table.</summary>
    internal readonly record struct ResultDisplay(string Name, float Average, float Last, float Min, float Max);
}
