namespace Game.ServerState;

/// <summary>A curve made of straight lines, as the server sends it: its points run from left to right.</summary>
public sealed class PiecewiseLinearFunction : ISerializable
{
    private Step[] _steps = [];

    public void Serialize(IStreamSerializer s) => s.SerializeArray("steps", ref _steps);

    /// <summary>The height of the curve. Before the first point and beyond the last it stays level; up to 0 it is 0.</summary>
    public float ValueFor(float x)
    {
        if (x <= 0) return 0;
        var upper = 1;
        while (_steps[upper].x < x && upper + 1 < _steps.Length) upper++;
        var (from, to) = (_steps[upper - 1], _steps[upper]);
        return x.Remap(from.x, to.x, from.y, to.y);
    }

    public sealed class Step : ISerializable
    {
        public float x;
        public float y;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("x", ref x);
            s.Serialize("y", ref y);
        }
    }
}
