/*
 * Shows the level, battle values, antimatter and voyage bonus of one ship. Set writes the values
 * at once, and AnimateUpdates counts from what stands there to the values of a changed model. The
 * card must therefore still show the old numbers when AnimateUpdates is called. Both end in Calm,
 * which takes back the colours and sizes that an animation leaves behind.
 */
namespace Game.ShipCollection;

/// <summary>How strong the chosen ship is, and the moment in which she has been built or improved.</summary>
public sealed class ShipCardXL : Component
{
    private static readonly Color _gain = Theme.Color("pressed"), _usual = Theme.Color("text");

    private readonly Text currentLevelTxt = null!;
    private readonly Text maxLevelTxt = null!;
    private readonly BattleStat shieldStat = null!;
    private readonly BattleStat hullStat = null!;
    private readonly BattleStat attackStat = null!;
    private readonly BattleStat accuracyStat = null!;
    private readonly BattleStat evasionStat = null!;
    private readonly TextTicker antimatterTxt = null!;
    private readonly Text voyageBonusTxt = null!;

    /// <summary>
    /// Built on first use, when the fields have been filled. The order must stay that of the counts
    /// in AnimateUpdates, which pairs the two by index.
    /// </summary>
    private IReadOnlyList<BattleStat> Stats => field ??= [shieldStat, hullStat, attackStat, accuracyStat, evasionStat];

    public void Set(ShipPreviewModel model)
    {
        var ship = model.Ship;
        currentLevelTxt.Value = $"{model.ShipPreviewEntry.Level}";
        // The highest level shown is one above maxLevel, so a maxLevel of 9 reads "/ 10".
        maxLevelTxt.Value = $"/ {ship.maxLevel + 1}";
        shieldStat.Set(BattleStat.StatType.Shields, ship);
        hullStat.Set(BattleStat.StatType.Hull, ship);
        attackStat.Set(BattleStat.StatType.Attack, ship);
        accuracyStat.Set(BattleStat.StatType.Accuracy, ship);
        evasionStat.Set(BattleStat.StatType.Evasion, ship);
        antimatterTxt.Initialize(ship.antimatter);
        voyageBonusTxt.Value = model.HasVoyageAntimatterBonus ? $"+{model.VoyageAntimatterBonus}" : "";
        Calm();
    }

    /// <summary>All that has changed counts up and swells once.</summary>
    /// <param name="model">The ship as she is now.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="scale">How large a number gets.</param>
    public Sequence AnimateUpdates(ShipPreviewModel model, float duration, float scale)
    {
        var ship = model.Ship;
        var updates = new Sequence().For(Object);
        currentLevelTxt.Value = $"{model.ShipPreviewEntry.Level}";
        currentLevelTxt.Color = _gain;
        Swell(currentLevelTxt);
        ReadOnlySpan<Sequence?> counts =
        [
            shieldStat.AnimateUpdate(ship.shields, duration, scale), hullStat.AnimateUpdate(ship.hull, duration, scale), attackStat.AnimateCondensedUpdate(ship.attack, duration, scale),
            accuracyStat.AnimateCondensedUpdate(ship.accuracy, duration, scale), evasionStat.AnimateCondensedUpdate(ship.evasion, duration, scale),
        ];
        // A null count means that this value has nothing to animate, so its colours stay as they
        // are.
        for (var i = 0; i < counts.Length; i++)
        {
            if (counts[i] is not { } count) continue;
            Stats[i].Colors = (_gain, Color.White);
            updates.Insert(0, count);
        }
        // Compared with the number on display, not with an older model, so an unchanged value
        // neither counts nor swells.
        if (antimatterTxt.displayedValue != ship.antimatter)
        {
            antimatterTxt.AnimateTo(ship.antimatter, duration);
            antimatterTxt.Get<Text>()!.Color = _gain;
            Swell(antimatterTxt);
        }
        return updates.InsertCallback(duration, Calm);

        // Growing and shrinking take a quarter of the duration each: with 2 seconds, the number is
        // largest at 0.5 and back at 1.
        void Swell(Component number) => updates.Insert(0, number.Transform.TweenScale(scale, duration * 0.25).Loop(2, LoopType.ThereAndBack));
    }

    /// <summary>What has been cut short looks as ever again.</summary>
    private void Calm()
    {
        currentLevelTxt.Color = antimatterTxt.Get<Text>()!.Color = _usual;
        currentLevelTxt.Transform.LocalScale = antimatterTxt.Transform.LocalScale = Vector3.One;
        // A sequence that was killed half way never reaches its callback, so Set comes through
        // here too and resets the scale of each number.
        foreach (var stat in Stats)
        {
            stat.Colors = (_usual, Color.White);
            stat.Object.GetInChildren<Text>(includeInactive: true)!.Transform.LocalScale = Vector3.One;
        }
    }
}
