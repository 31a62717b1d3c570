/*
 * Keeps the chosen keystones in the order of choosing and shows them in the sockets by position. A
 * press in the inventory toggles a keystone in OnKeystoneSelectedFromInventory, which then has the
 * crew list filtered and the panel redrawn through FilterCrewList. A press on a socket doesn't
 * change the choice: it scrolls the inventory there and, for a keystone that isn't owned, offers
 * to buy it or says that it is missing.
 */
using Game.Archetype;
using Game.Extensions;
using Game.Marketplace;
using Game.Zarod;

namespace Game.CrewCrafting;

/// <remarks>The keystones, and the sockets for those that are chosen.</remarks>
public sealed partial class CrewCraftingPanel
{
    private const string Tutorial = "crew_crafting";

    private readonly List<KeystoneArchetype> _selectedKeystones = [];
    private readonly List<KeystoneSlotDisplay> _keystoneSlots = [];
    private KeystoneInventoryDisplay _keystoneInventory = null!;
    private IReadOnlyList<KeystoneArchetype> _keystoneArchetypes = [];

    public IReadOnlyList<KeystoneArchetype> KeystoneArchetypes => _keystoneArchetypes;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<KeystoneArchetype> SelectedKeystones => _selectedKeystones;

    /// <summary>Chooses a keystone, or gives it back. When all sockets are full, it pushes out the oldest.</summary>
    public void OnKeystoneSelectedFromInventory(KeystoneArchetype keystone)
    {
        // The tutorial counts on the keystones that it had the player put in.
        if (TutorialStateMachineManager.GetCurrentTutorial() is { Symbol: Tutorial, IsCompleted: false } && _selectedKeystones.Contains(keystone)) return;
        // Remove tells whether the keystone was chosen, so one step both tests and gives back.
        if (!_selectedKeystones.Remove(keystone))
        {
            // With three sockets that hold A, B and C, choosing D leaves B, C and D.
            if (_selectedKeystones.Count == _keystoneSlots.Count) _selectedKeystones.RemoveAt(0);
            _selectedKeystones.Add(keystone);
        }
        FilterCrewList();
    }

    public void UpdateKeystoneSlotDisplays()
    {
        foreach (var (i, slot) in _keystoneSlots.Index())
        {
            // Sockets beyond the number of chosen keystones get null, which empties them and takes
            // away their action.
            var keystone = _selectedKeystones.ElementAtOrDefault(i);
            slot.SetKeystone(keystone, keystone?.IsOwned() == true, keystone is null ? null : () => OnSlotPressed(keystone));
        }
    }

    private void OnSlotPressed(KeystoneArchetype keystone)
    {
        _keystoneInventory.ScrollTo(keystone);
        if (keystone.IsOwned()) return;
        if (MarketplaceVisit.IsPossible) MarketplaceVisit.TradeOne(OrderType.Buy, keystone).Forget();
        else TellWhatIsMissing([keystone]);
    }

    private void FilterCrewList()
    {
        // Filtered before UpdateUI, because the dial, the price and the button all read
        // FilteredCrew.
        _crewPoolListSource.FilterByKeystones(_selectedKeystones);
        _crewPoolListSource.RefreshList();
        UpdateUI();
    }

    private static void TellWhatIsMissing(IEnumerable<KeystoneArchetype> keystones) =>
        ConfirmationPopupPanel.Tell("CrewCraftingInsufficientKeystonesTitle", "CrewCraftingInsufficientKeystonesMessage", string.Join(", ", keystones.Select(keystone => keystone.Name)));
}
