namespace ContentBuilder;

/// <summary>Lets a sound ring: eight delays that feed each other, each a little duller than the last time.</summary>
internal sealed class Room(double size)
{
    private const float Damping = 0.35f;

    private static readonly int[] Lengths = [1103, 1327, 1583, 1867, 2153, 2467, 2819, 3181];

    private readonly float[][] _lines = [.. Lengths.Select(length => new float[length])];
    private readonly float[] _dulled = new float[Lengths.Length];
    private readonly float _feedback = (float)(0.6 + (0.35 * size));
    private readonly float _mix = (float)(size * 0.6);
    private int _time;

    /// <summary>How many seconds a sound rings on.</summary>
    public static double Tail(double size) => size * 2.5;

    /// <summary>Adds the ringing. A loop goes round twice, so that its beginning hears its end.</summary>
    public void Apply(float[] left, float[] right, bool loop)
    {
        if (loop)
        {
            for (var i = 0; i < left.Length; i++)
                Next(left[i], right[i]);
        }
        for (var i = 0; i < left.Length; i++)
        {
            var (ringLeft, ringRight) = Next(left[i], right[i]);
            left[i] += ringLeft * _mix;
            right[i] += ringRight * _mix;
        }
    }

    private (float Left, float Right) Next(float left, float right)
    {
        Span<float> ends = stackalloc float[Lengths.Length];
        var sum = 0f;
        for (var i = 0; i < ends.Length; i++)
        {
            _dulled[i] += (_lines[i][_time % Lengths[i]] - _dulled[i]) * (1 - Damping);
            ends[i] = _dulled[i];
            sum += ends[i];
        }
        for (var i = 0; i < ends.Length; i++)
            _lines[i][_time % Lengths[i]] = ((ends[i] - (sum * 2 / ends.Length)) * _feedback) + ((i % 2 == 0 ? left : right) * 0.5f);
        _time++;
        return (ends[0] + ends[2] - ends[4] + ends[6], ends[1] + ends[3] - ends[5] + ends[7]);
    }
}
