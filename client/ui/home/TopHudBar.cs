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
    private Button? seasonalEventTokenBtn;
    private Button? continuumContainersButton;
    private Button? crewRevivalTokensButton;
    private PlayerInfoContainer? playerContainer;

    public bool showPlayerInfo { get; set; } = true;
    public bool showCredits { get; set; } = true;
    public bool showMerits { get; set; } = true;
    public bool showGlimmerite { get; set; } = true;
    public bool showEnergy { get; set; }
    public bool showTickets { get; set; }
    public bool showPVP { get; set; }
    public bool showIntel { get; set; }
    public bool showCrewCraftingBalance { get; set; }
    public bool showHonor { get; set; }
    public bool showShuttleToken { get; set; }
    public bool showIsmSubcoin { get; set; }
    public bool showContinuumContainers { get; set; }
    /// <summary>Only while the stall that takes them is there.</summary>
    public bool showSeasonalEventTokens { get; set; }
    public bool showCrewRevivalTokens { get; set; }

    public void UpdateVisibility()
    {
        var isCovered = IsCovered();
        void Show(SceneObject? part, bool isShown) => part?.SetActive(isShown && !isCovered);

        Show(energyBtn, showEnergy);
        Show(ticketBtn, showTickets);
        Show(pvpBtn, showPVP);
        Show(intelBtn, showIntel);
        Show(_crewCraftingEnergyBalanceDisplay, showCrewCraftingBalance);
        Show(creditsBtn, showCredits);
        Show(meritsBtn, showMerits);
        Show(glimmeriteBtn, showGlimmerite);
        Show(honorBtn, showHonor);
        Show(shuttleTokenBtn, showShuttleToken);
        Show(_ismSubcoinBtn, showIsmSubcoin);
        Show(continuumContainersButton?.Object, showContinuumContainers && !FeatureUnlocks.IsContinuumLocked() && FeatureUnlocks.FeatureIsEnabled(FeatureUnlocks.GfContinuum));
        Show(crewRevivalTokensButton?.Object, showCrewRevivalTokens);
        Show(seasonalEventTokenBtn?.Object, showSeasonalEventTokens && SeasonalEventShopRoot.IsAvailableToPlayer);
        playerContainer?.Object.SetActive(showPlayerInfo);
    }

    protected override void OnCreated()
    {
        this.Follow(UpdateContinuumContainers, Character.Get.OnContainersChanged, Seconds.Passed);
        continuumContainersButton?.OnClick.Add(OpenContinuumContainers);
        this.Follow(UpdateCrewRevivalTokens, Character.Get.ItemsChanged, Character.Get.ItemCountChanged);
        this.Follow(UpdateSeasonalEventTokens, Records<SeasonalEventShopRoot>.Changed);
    }

    protected override void OnEnabled()
    {
        _open.Add(this);
        ShowUncovered();
    }

    protected override void OnDisabled()
    {
        _open.Remove(this);
        ShowUncovered();
    }

    private static void ShowUncovered()
    {
        foreach (var bar in _open) bar.UpdateVisibility();
    }

    /// <summary>Under a popup with balances of its own, those of the screen would be seen between them.</summary>
    private bool IsCovered()
    {
        var own = Object.GetInParents<UIPanel>()?.Layer;
        return _open.Exists(other => other.Object.GetInParents<UIPanel>()?.Layer > own);
    }

    private void UpdateContinuumContainers()
    {
        var containers = Character.Get.continuumContainers;
        continuumContainersButton?.Text = $"{containers?.FullCount ?? 0}/{containers?.CountUnlocked ?? 0}";
    }

    private void UpdateSeasonalEventTokens() => seasonalEventTokenBtn?.Text = FormatUtil.FormatAmount(SeasonalEventShopRoot.Get.ConquestTokensBalance);

    private void OpenTokenShop() => SeasonalEventShopPanel.OpenFromBoard();

    // Nothing can be opened there without a team that waits.
    private static void OpenContinuumContainers() =>
        ContinuumContainersPanel.Open(static () => UIMgr.Instance.GotoPanel<ContinuumMissionPanel>(), disableRedeem: true, null);

    private void UpdateCrewRevivalTokens() => crewRevivalTokensButton?.Text =
        FormatUtil.FormatAmount(Character.Get.GetFirstItemOfType(ItemType.VoyageConsumable, VoyageConsumableArchetype.CrewRevivalTokenSymbol)?.Quantity ?? 0);
}
