namespace Game.FleetBossBattles.UI;

/// <summary>Something that the ship has done in an attack, with a bar that fills.</summary>
public sealed class AttackStat : Component
{
    private const double FullTime = 0.5;

    private readonly Text value = null!;
    private readonly ProgressBar slider = null!;
    private float _share;

    public void Set(string text, float share)
    {
        (value.Value, _share) = (text, share);
        slider.Value = 0;
    }

    public void Fill() => slider.TweenValue(_share, FullTime * _share);
}
