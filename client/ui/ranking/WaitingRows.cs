/// <summary>Empty rows where others are on their way. A light runs down over them.</summary>
public sealed class WaitingRows : Component
{
    private const float RowsPerSecond = 9;
    private const float Reach = 3;

    private readonly List<Box> rows = [];

    protected override void OnFrame()
    {
        var head = Clock.UnscaledTime * RowsPerSecond % (rows.Count + 2 * Reach) - Reach;
        for (var i = 0; i < rows.Count; i++) rows[i].Alpha = 0.35f + 0.65f * MathF.Max(0, 1 - MathF.Abs((float)head - i) / Reach);
    }
}
