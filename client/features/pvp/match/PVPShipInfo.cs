using BattleStations;
using ShipBattle;

namespace Pvp;

/// <summary>With what the player fights in a league: the ship, its strengths, and what it and its crew can do.</summary>
public sealed class PVPShipInfo : Component
{
    private readonly Text shipName = null!;
    private readonly Text shipLevel = null!;
    private readonly RarityDisplay rarityStars = null!;
    private readonly BattleStat shieldsStat = null!;
    private readonly BattleStat hullStat = null!;
    private readonly BattleStat attackStat = null!;
    private readonly BattleStat accuracyStat = null!;
    private readonly BattleStat evasionStat = null!;
    private readonly CanvasGroup? strengths;
    private readonly List<ShipBattleActionDisplay> actionDisplays = [];
    private Roster? _roster;

    public Ship? ship { get; private set; }

    /// <summary>The strengths, where they give way to something else.</summary>
    public CanvasGroup? Strengths => strengths;

    /// <summary>The player presses an ability, or a station that is empty.</summary>
    public Signal ActionPressed { get; } = new();

    public void Set(InflatedShipSetup setup)
    {
        Object.SetActive(true);
        (ship, _roster) = (setup.ship, setup.roster);
        if (ship is null) return;
        shipName.Value = ship.name;
        shipLevel.SetTextLocalized("ShipLevel", ship.level + 1);
        rarityStars.SetRarity(ship.rarity, ship.rarity);
        shieldsStat.Set(BattleStat.StatType.Shields, ship);
        hullStat.Set(BattleStat.StatType.Hull, ship);
        attackStat.Set(BattleStat.StatType.Attack, ship);
        accuracyStat.Set(BattleStat.StatType.Accuracy, ship);
        evasionStat.Set(BattleStat.StatType.Evasion, ship);
        // The ship's own abilities come first, then the stations in their order. An empty one is a dashed tile.
        var actions = ship.actions.Concat(Enumerable.Range(0, ship.battleStations.Length).Select(station => _roster.GetCrew(station)?.ShipAction)).ToList();
        for (var i = 0; i < actionDisplays.Count; i++)
        {
            actionDisplays[i].Object.SetActive(i < actions.Count);
            if (i < actions.Count) actionDisplays[i].Set(actions[i], showCombinedStat: true, ship);
        }
    }

    public void Clear()
    {
        (ship, _roster) = (null, null);
        Object.SetActive(false);
    }

    protected override void OnCreated()
    {
        foreach (var display in actionDisplays)
        {
            display.RegisterPopupOnLongPress();
            display.button!.OnClick.Add(ActionPressed.Raise);
        }
    }

    private void ShowInfo()
    {
        if (ship is not null) ItemInfoPopup.ShowShip(ship);
    }
}
