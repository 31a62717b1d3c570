using Game.Extensions;
using ShipBattle;

namespace Pvp;

/// <summary>Somebody who can be challenged, with strengths beside those of the player's ship.</summary>
public sealed class ArenaOpponent : Component
{
    public const double LeaveTime = 0.25;
    private const double GrowTime = 0.3, ArriveTime = 0.4;
    private const float OutOfSight = 1400;

    private readonly PvpOpponentItem item = null!;
    private readonly WebSprite shipImage = null!;
    private readonly BuyButton fightBtn = null!;
    private readonly List<ProgressBar> bars = [];
    private readonly List<SceneObject> marks = [];
    private readonly CanvasGroup card = null!;
    private readonly SceneObject glider = null!;

    public Opponent? Opponent => item.Opponent;

    /// <summary>The player wants to fight.</summary>
    public Signal<Opponent> Challenged { get; } = new();

    /// <param name="opponent">Nobody when null.</param>
    /// <param name="own">The player's ship, if he has chosen one: a mark on each bar.</param>
    /// <param name="scale">The most that there is of each strength.</param>
    public void Set(Opponent? opponent, ShipInfo? own, IReadOnlyList<long> scale)
    {
        Object.SetActive(opponent is not null);
        item.SetPvp(opponent);
        shipImage.ImageRef = opponent?.shipIcon;
        if (opponent is null) return;
        fightBtn.SetManual(LanguageManager.Get("shipBattleStartBtn"), "1", Currency.PvpTickets.ToIconRef());
        // Before that he chooses a ship.
        fightBtn.Object.GetInChildren<Button>(includeInactive: true)!.SetMain(own is not null);
        if (own is not null) item.Compare(own, opponent);
        var (theirs, ours) = (StrengthsOf(opponent), own is null ? null : StrengthsOf(own));
        for (var i = 0; i < bars.Count; i++)
        {
            var isStronger = theirs[i] > (ours?[i] ?? 0);
            (bars[i].FillColor, bars[i].FillTo) = isStronger && ours is not null ? (Color.Parse("#9C3A30"), Theme.Color("bad")) : (Color.Parse("#24507A"), Theme.Color("second"));
            bars[i].Value = 0;
            bars[i].TweenValue(theirs[i] / (float)scale[i], GrowTime);
            marks[i].SetActive(ours is not null);
            if (ours is not null) marks[i].Rect.AnchorMin = marks[i].Rect.AnchorMax = new(ours[i] / (float)scale[i], 0.5f);
        }
    }

    public static long[] StrengthsOf(OpponentInfo ship) => [ship.shields, ship.hull, ship.attack, ship.accuracy, ship.evasion];
    public static long[] StrengthsOf(ShipInfo ship) => [ship.shields, ship.hull, ship.attack, ship.accuracy, ship.evasion];

    /// <summary>The ship comes in from the side and the card fades in, or both go again.</summary>
    public void Glide(bool isComing, double delay)
    {
        glider.Rect.AnchoredPosition = new(isComing ? OutOfSight : 0, 0);
        card.Alpha = isComing ? 0 : 1;
        glider.Rect.TweenAnchoredPosition(new(isComing ? 0 : OutOfSight, 0), isComing ? ArriveTime : LeaveTime).Ease(isComing ? Ease.OutCubic : Ease.InCubic).Delay(delay);
        card.TweenAlpha(isComing ? 1 : 0, LeaveTime).Delay(delay);
    }

    private void Fight()
    {
        if (Opponent is { } opponent) Challenged.Raise(opponent);
    }
}
