/// <summary>How far the great errand is. The part that was won on top stands out, as long as it is news.</summary>
public sealed class GalaxyMainMissionPIPBar : Component
{
    private readonly PIPBar pips = null!;

    public bool showBonus { get; set; }

    public void EnableShowBonus() => showBonus = true;

    /// <param name="progress">In percent, with the bonus.</param>
    public void SetProgress(int progress, int bonus)
    {
        var each = pips.PercentPerPip;
        pips.Show((int)(progress / each), showBonus ? (int)(bonus / each) : 0);
    }

    protected override void OnDisabled() => showBonus = false;
}
