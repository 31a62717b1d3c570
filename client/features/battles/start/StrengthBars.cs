namespace ShipBattle;

/// <summary>Two ships' strengths side by side: the higher one of each has the longer bar, and its number stands out.</summary>
public sealed class StrengthBars : Component
{
    private const double GrowTime = 0.4;

    private readonly List<ProgressBar> ours = null!;
    private readonly List<ProgressBar> theirs = null!;

    /// <summary>Has the number of the stronger one stand out.</summary>
    public static void Compare(BattleStat stat, long own, long other) => stat.Colors = (Theme.Color(own >= other ? "text" : "muted"), Color.White);

    /// <summary>Shields, hull, attack, evasion and accuracy.</summary>
    /// <param name="hull">What is left of the ship's, if it isn't whole.</param>
    public void Show(ShipInfo ship, OpponentInfo opponent, long? hull = null)
    {
        (long Ours, long Theirs)[] values =
        [
            (ship.shields, opponent.shields), (hull ?? ship.hull, opponent.hull), (ship.attack, opponent.attack),
            (ship.evasion, opponent.evasion), (ship.accuracy, opponent.accuracy),
        ];
        for (var i = 0; i < values.Length; i++)
        {
            float most = Math.Max(1, Math.Max(values[i].Ours, values[i].Theirs));
            ours[i].TweenValue(values[i].Ours / most, GrowTime);
            theirs[i].TweenValue(values[i].Theirs / most, GrowTime);
        }
    }
}
