/*
 * Shows the player's balances, and gives way to bars on higher layers. Enabled bars share one
 * static list; whenever one joins or leaves it, all of them work out their visibility again,
 * because the change may cover or uncover another. A balance appears only if its flag is set, its
 * own condition holds and no higher bar is open. The texts of containers, revival tokens and event
 * tokens follow signals of their own, apart from visibility.
 */
using Game;
using Game.Archetype;
using Game.SeasonalEventShop;

/// <summary>
/// What the player owns, at the top of a screen. The screen says which balances it shows, in its scene or here, with
/// <see cref="UpdateVisibility"/> after a change.
/// </summary>
public sealed class TopHudBar : Component
{
    private static readonly List<TopHudBar> _open = [];

    /// <summary>
    /// A screen may lack any of these parts; null ones are passed over.
    /// </summary>
    private SceneObject? energyBtn;
    private SceneObject? ticketBtn;
    private SceneObject? pvpBtn;
    private SceneObject? intelBtn;
    private SceneObject? _crewCraftingEnergyBalanceDisplay;
    private SceneObject? creditsBtn;
    private SceneObject? meritsBtn;
    private SceneObject? glimmeriteBtn;
    private SceneObject? honorBtn;
    private SceneObject? shuttleTokenBtn;
    private SceneObject? _ismSubcoinBtn;
    /// <summary>
    /// Held as buttons, since their texts are written here as well as their visibility.
    /// </summary>
    private Button? seasonalEventTokenBtn;
    private Button? continuumContainersButton;
    private Button? crewRevivalTokensButton;
    private PlayerInfoContainer? playerContainer;

    public bool showPlayerInfo { get; set; } = true;
    public Balances balances { get; set; } = Balances.Usual;

    public void UpdateVisibility()
    {
        // Asked once, so that the whole pass goes by the same answer. The player's own part
        // ignores it and obeys showPlayerInfo alone.
        var isCovered = IsCovered();
        void Show(SceneObject? part, Balances balance, bool isThere = true) => part?.SetActive(balances.HasFlag(balance) && isThere && !isCovered);

        Show(energyBtn, Balances.Energy);
        Show(ticketBtn, Balances.CadetTickets);
        Show(pvpBtn, Balances.ArenaTickets);
        Show(intelBtn, Balances.Intel);
        Show(_crewCraftingEnergyBalanceDisplay, Balances.Quantum);
        Show(creditsBtn, Balances.Credits);
        Show(meritsBtn, Balances.Merits);
        Show(glimmeriteBtn, Balances.Prisms);
        Show(honorBtn, Balances.Honor);
        Show(shuttleTokenBtn, Balances.Charters);
        Show(_ismSubcoinBtn, Balances.MarketCoins);
        // The flag alone is not enough here: the feature must be both unlocked and enabled.
        Show(continuumContainersButton?.Object, Balances.Containers, !FeatureUnlocks.IsContinuumLocked() && FeatureUnlocks.FeatureIsEnabled(FeatureUnlocks.GfContinuum));
        Show(crewRevivalTokensButton?.Object, Balances.RevivalTokens);
        Show(seasonalEventTokenBtn?.Object, Balances.EventTokens, SeasonalEventShopRoot.IsAvailableToPlayer);
        playerContainer?.Object.SetActive(showPlayerInfo);
    }

    protected override void OnCreated()
    {
        this.Follow(UpdateContinuumContainers, Character.Get.OnContainersChanged, Seconds.Passed);
        continuumContainersButton?.OnClick.Add(OpenContinuumContainers);
        crewRevivalTokensButton?.OnClick.Add(ExplainRevivalTokens);
        this.Follow(UpdateCrewRevivalTokens, Character.Get.ItemsChanged, Character.Get.ItemCountChanged);
        this.Follow(UpdateSeasonalEventTokens, Records<SeasonalEventShopRoot>.Changed);
    }

    protected override void OnEnabled()
    {
        // Joins before the refresh, so that it is brought up to date itself and already counts
        // against bars below it.
        _open.Add(this);
        ShowUncovered();
    }

    protected override void OnDisabled()
    {
        // Leaves before the refresh, or it would still cover the bars that should come back.
        _open.Remove(this);
        ShowUncovered();
    }

    private static void ShowUncovered()
    {
        // A List throws when it is changed during a foreach, so nothing in UpdateVisibility may
        // enable or disable a bar.
        foreach (var bar in _open) bar.UpdateVisibility();
    }

    /// <summary>Under a popup with balances of its own, those of the screen would be seen between them.</summary>
    private bool IsCovered()
    {
        var own = Object.GetInParents<UIPanel>()?.Layer;
        // Strictly higher, so a bar covers neither itself nor others on its layer. A comparison
        // with null is false: a bar outside any panel neither covers nor is covered.
        return _open.Exists(other => other.Object.GetInParents<UIPanel>()?.Layer > own);
    }

    private void UpdateContinuumContainers()
    {
        var containers = Character.Get.continuumContainers;
        // Full ones before unlocked ones, such as "2/4"; without container data it reads "0/0".
        continuumContainersButton?.Text = $"{containers?.FullCount ?? 0}/{containers?.CountUnlocked ?? 0}";
    }

    /// <summary>
    /// Without the button the right side isn't evaluated, so the shop isn't asked for its balance.
    /// </summary>
    private void UpdateSeasonalEventTokens() => seasonalEventTokenBtn?.Text = FormatUtil.FormatAmount(SeasonalEventShopRoot.Get.ConquestTokensBalance);

    private void OpenTokenShop() => SeasonalEventShopPanel.OpenFromBoard();

    // Nothing can be opened there without a team that waits.
    private static void OpenContinuumContainers() =>
        ContinuumContainersPanel.Open(null, disableRedeem: true, null);

    /// <summary>
    /// A player without the item gets a 0, not an empty label.
    /// </summary>
    private void UpdateCrewRevivalTokens() => crewRevivalTokensButton?.Text =
        FormatUtil.FormatAmount(Character.Get.GetFirstItemOfType(ItemType.VoyageConsumable, VoyageConsumableArchetype.CrewRevivalTokenSymbol)?.Quantity ?? 0);

    /// <summary>Also to those who have none yet.</summary>
    private static async void ExplainRevivalTokens()
    {
        // Fetches the archetype rather than the player's item, which may be missing. If none is
        // found, nothing opens.
        if (await ArchetypeCache.Get.FetchBySymbolAsync<ItemArchetype>(VoyageConsumableArchetype.CrewRevivalTokenSymbol) is { } token) await ItemInfoPopup.ShowItem(token);
    }
}
