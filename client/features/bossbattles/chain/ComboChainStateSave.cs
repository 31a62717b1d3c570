using Pvp;

namespace Game.FleetBossBattles.UI;

/// <summary>Whom the player has chosen for which links, from one visit to the chain to the next.</summary>
public sealed class ComboChainStateSave(FleetBossBattle battle, IEnumerable<ComboNodeCard> cards, ShipSetup setup)
{
    private const int NoChain = -1;

    private readonly int restartNumber = battle.Combo?.RestartNumber ?? NoChain;

    public ShipSetup SavedSetup { get; } = setup.Copy();

    /// <summary>By the number of a link the battle station of whoever is meant for it.</summary>
    public Dictionary<int, int> NodeStateSaves { get; private set; } =
        cards.Where(card => card.CurrentState == Widgets.ComboChainIndicatorState.Highlighted).ToDictionary(card => card.Index, card => card.CrewSlotIndex);

    /// <summary>Whether nothing of it holds any more. Links that others have taken meanwhile are forgotten.</summary>
    public bool IsOutdated(FleetBossBattle now)
    {
        var isOther = (now.Combo?.RestartNumber ?? NoChain) != restartNumber || now.Combo is { CanUnlock: false }
            // The stations were those of another ship.
            || now.Difficulty?.Setup?.shipId != SavedSetup.shipId;
        if (isOther)
        {
            DropSavedSetup();
            return true;
        }
        foreach (var index in NodeStateSaves.Keys.Where(index => now.Combo?.Nodes.ElementAtOrDefault(index) is not { IsActivated: false }).ToList())
        {
            // Whoever was meant for it can be chosen again.
            if (NodeStateSaves.Remove(index, out var station) && station < SavedSetup.slots?.Length) SavedSetup.slots[station] = 0;
        }
        return NodeStateSaves.Count == 0;
    }

    public void DropSavedSetup() => NodeStateSaves = [];
}
