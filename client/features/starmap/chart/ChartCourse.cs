/// <summary>The way that the ship is about to take: it rises from the ship and comes down at the chosen place.</summary>
internal sealed class ChartCourse : Component
{
    private const int Steps = 64;
    private const float Rise = 9;
    private const double DrawTime = 0.4;

    private ChartLayer Way { get; set; } = null!;
    private ChartLayer Goal { get; set; } = null!;

    protected override void OnCreated()
    {
        Way = new(Object, "chart_course", 3060);
        Goal = new(Object, "chart_ring", 3011);
        var ring = new MeshBuilder { Color = new(1, 0.8f, 0.36f, 0.5f) };
        StarChart.AddFlat(ring, Vector3.Zero, 8);
        Goal.Set(ring);
        Hide();
    }

    protected override void OnDestroyed()
    {
        Way.Dispose();
        Goal.Dispose();
    }

    public void Show(Vector3 from, Vector3 to)
    {
        var mesh = new MeshBuilder();
        // Starts 9 units from the ship towards the goal, and ends 3.5 above the goal, since higher
        // means a lower z.
        var (start, end) = (from + (to - from).Normalized * 9, to - new Vector3(0, 0, 3.5f));
        // Half a sine wave lifts the line: nothing at either end, the full 9 at share 0.5.
        Vector3 At(float share) => Vector3.Lerp(start, end, share) - new Vector3(0, 0, MathF.Sin(share * MathF.PI) * Rise);
        for (var i = 0; i < Steps; i++)
        {
            // Alpha holds the share of the way at which a piece begins, from 0 to 63/64.
            mesh.Color = Color.White.WithAlpha(i / (float)Steps);
            mesh.Line(At(i / (float)Steps), At((i + 1f) / Steps), 3.2f);
        }
        Way.Set(mesh);
        Goal.Transform.LocalPosition = to with { Z = -0.5f };
        Way.SetActive(true);
        Goal.SetActive(true);
        // A tween still running from an earlier course would go on writing "drawn" against the new
        // one.
        Tweens.Kill(Way.Material);
        Way.Material.Set("drawn", 0f);
        // Runs to 1.1, past the largest alpha in the mesh.
        Tween.To(Way.Material, static m => m.GetFloat("drawn"), static (m, share) => m.Set("drawn", share), 1.1f, DrawTime).Unscaled();
    }

    public void Hide()
    {
        Way.SetActive(false);
        Goal.SetActive(false);
    }
}
