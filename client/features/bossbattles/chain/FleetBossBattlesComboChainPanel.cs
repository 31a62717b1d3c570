/*
 * Runs the chain's screen, which shows the links, the strand of light, the possible traits and the
 * effect, and remembers the player's choices per battle. OpenAsync sets the battle and the ship
 * tracker before it opens the panel; OnEnter then draws through RefreshUI and follows changes of
 * the records. A redraw builds new cards from the latest battle and puts back the saved choices
 * that still hold. TemporarySetup, nodesList and _choosing are shared with the methods that handle
 * a choice.
 */
using Game.FleetBossBattles.UI.Sources;
using Game.FleetBossBattles.UI.Widgets;
using Pvp;
using VirtualList;

namespace Game.FleetBossBattles.UI;

/// <summary>
/// The chain: a riddle that the fleet solves together. The player chooses whom he would bring; the next attack brings one of them.
/// </summary>
public sealed partial class FleetBossBattlesComboChainPanel : UIPanel
{
    private const float Spacing = 370, NarrowSpacing = 300, Rise = 35;
    private const int WideLinks = 5;
    private const double LightTime = 0.5;

    private readonly SceneObject nodesParent = null!;
    private readonly ChainStrand strand = null!;
    private readonly VirtualGridList possibleTraitsList = null!;
    private readonly SceneObject possibleTraitsGroup = null!;
    private readonly WebSprite bossPlan = null!;
    private readonly WebSprite effectIcon = null!;
    private readonly Text comboEffectDescription = null!;
    private readonly Text comboDamageDescription = null!;
    private readonly ComboEffectMultiplier comboEffectMultiplier = null!;
    private readonly Text descriptionText = null!;
    private readonly Button continueButton = null!;
    private readonly ComboNodeCrewListPanel crewListPanel = null!;

    /// <summary>
    /// In the order of the chain's nodes, so a position in this list is also the card's Index.
    /// </summary>
    private readonly List<ComboNodeCard> nodesList = [];
    /// <summary>
    /// Keyed by the battle's symbol and not cleared in OnExit, so choices return when this panel
    /// opens the battle again.
    /// </summary>
    private readonly Dictionary<string, ComboChainStateSave> stateSaves = [];
    /// <summary>
    /// The battle as last drawn, against which RefreshUIIfNeeded compares the latest record.
    /// </summary>
    private FleetBossBattle? battle;
    // The link whose place is being filled.
    private int _choosing;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public string nodeTemplate { get; set; } = "ComboNodeCard";
    public Color planColor { get; set; } = Color.White;
    public Color closedPlanColor { get; set; } = Color.White;
    public Color textHighlight { get; set; } = Color.White;

    /// <summary>
    /// Valid only once a battle with a chain has been set, as neither is checked here.
    /// </summary>
    public FleetBossBattlesCombo Combo => battle!.Combo!;
    public ShipSetupTracker? ShipSetupTracker { get; private set; }

    /// <summary>The ship with those whom the player has chosen here, by their stations.</summary>
    public ShipSetup TemporarySetup { get; private set; } = new();

    /// <param name="panelToReturn">Where the way back leads for whoever has come from nowhere.</param>
    /// <param name="clearSave">Whether to forget whom the player has chosen before.</param>
    public static async Task OpenAsync(FleetBossBattle battle, Type? panelToReturn = null, bool clearSave = false)
    {
        // Held until the method ends, so the lock covers both waits.
        using var scope = UIMgr.Instance.MakeLockScope(new(), true);
        await FleetBossBattle.EnsureResourcesAsync();
        var panel = await UIMgr.Instance.EnsurePanelAsync<FleetBossBattlesComboChainPanel>();
        panel.battle = battle;
        panel.ShipSetupTracker = new(Character.Get, battle.Difficulty!, battle.Status.Id);
        panel.PanelToReturn = panelToReturn;
        // Has to happen before the panel opens, or RefreshUI would restore the old choice.
        if (clearSave) panel.stateSaves.Remove(battle.Symbol!);
        panel.Open();
    }

    public override void OpenSample()
    {
        var sample = PanelAction.Sample(hasOwnLink: false);
        // A sample without a setup needs a ship first, because the stations to fill are those of
        // its ship.
        if (sample.Difficulty!.Setup is null) ShipSetupTracker.TrySelectSuitableShip(sample, () => OpenAsync(sample).Forget());
        else OpenAsync(sample).Forget();
    }

    /// <summary>The picker closes first, and then the screen.</summary>
    public override void OnEscapePressed()
    {
        if (crewListPanel.isEntered) crewListPanel.Close();
        else base.OnEscapePressed();
    }

    /// <summary>Whether somebody has a station already, or is meant for another link.</summary>
    public bool IsTaken(Crew crew) => ShipSetupTracker?.InflatedSetup?.roster.Contains(crew) == true || TemporarySetup.slots?.Contains(crew.id) == true;

    protected override void OnEnter()
    {
        RefreshUI();
        // RefreshUI may have led back out because the battle is over, and then there is nothing to
        // follow.
        if (!isEntered) return;
        Follow(RefreshUIIfNeeded, Records<FleetBossBattlesRoot>.Changed);
        PanelAction.CloseOnFleetExit(this);
    }

    protected override void OnExit()
    {
        crewListPanel.Close();
        possibleTraitsList.RemoveSource();
        nodesParent.ClearChildren();
        nodesList.Clear();
    }

    private void RefreshUIIfNeeded()
    {
        var now = FleetBossBattlesRoot.Get().GetBattle(battle!.Symbol!);
        // Leaves the cards and the choices on them alone when the records changed but this chain
        // didn't.
        if (now is { IsActive: true } && FleetBossBattlesCombo.HaveEqualStates(battle.Combo, now.Combo)) return;
        // Whoever could still come there stays chosen.
        if (nodesList.Exists(card => card.CurrentState == ComboChainIndicatorState.Highlighted)) stateSaves[battle.Symbol!] = new(battle, nodesList, TemporarySetup);
        else stateSaves.Remove(battle.Symbol!);
        RefreshWhenKnown().Forget();
    }

    /// <summary>Who has just come may be somebody whom the game hasn't met yet.</summary>
    private async Task RefreshWhenKnown()
    {
        await FleetBossBattle.EnsureResourcesAsync();
        // The player may have left during the wait.
        if (isEntered) RefreshUI();
    }

    private void RefreshUI()
    {
        // Has to be read before SetupNodes clears the cards, because FlashNew compares the old
        // states with the new ones.
        var before = nodesList.ConvertAll(card => card.CurrentState);
        if (FleetBossBattlesRoot.Get().GetBattle(battle!.Symbol!) is not { IsActive: true, Combo: { } combo } now)
        {
            Return();
            return;
        }
        // Compared before battle is replaced below. A different restart number means another
        // chain, whose links can't be matched with the old ones by position.
        var isOther = battle.Combo?.RestartNumber != combo.RestartNumber;
        battle = now;
        // IsOutdated also removes links that others have taken from the save, so it must run
        // before the save is used.
        if (stateSaves.TryGetValue(now.Symbol!, out var save) && save.IsOutdated(now))
        {
            stateSaves.Remove(now.Symbol!);
            save = null;
        }
        var ship = Character.Get.FindShip(now.Difficulty?.Setup?.shipId ?? 0);
        // Works on a copy, so that further choices don't alter the save. Without a save the ship's
        // stations all start empty, and an unknown ship gives id 0 and no slots.
        TemporarySetup = save?.SavedSetup.Copy() ?? new() { shipId = ship?.id ?? 0, slots = new int[ship?.battleStations.Length ?? 0] };
        // Needs the new TemporarySetup, in which Restore looks up the chosen crew.
        SetupNodes(combo, save);
        if (!isOther) FlashNew(before);
        // The place may have been taken while the player was choosing.
        if (crewListPanel.isEntered && (isOther || nodesList.ElementAtOrDefault(_choosing)?.CurrentState != ComboChainIndicatorState.Inactive)) crewListPanel.Close();
        SetupComboEffect(combo);
        possibleTraitsGroup.SetActive(!combo.ReachedRestartLimit);
        possibleTraitsList.SetSource(new PossibleTraitsSource(combo.Nodes, combo.Traits, "PossibleTrait", "PossibleTraitFound"));
        crewListPanel.ListSource.Initialize(this, now);
        // Comes after SetupNodes, because the text and the button depend on whether a restored
        // card is highlighted.
        SetupState();
    }

    private void SetupNodes(FleetBossBattlesCombo combo, ComboChainStateSave? save)
    {
        nodesParent.ClearChildren();
        nodesList.Clear();
        var (group, nodes) = (FleetBossBattlesRoot.Get().GetGroup(battle!.GroupSymbol), combo.Nodes);
        // Six links or more move closer together.
        var spacing = nodes.Count > WideLinks ? NarrowSpacing : Spacing;
        // The row is centred on zero: three links lie at -370, 0 and 370, with heights of -35, 35
        // and -35.
        List<Vector2> places = [.. nodes.Select((_, i) => new Vector2((i - (nodes.Count - 1) / 2f) * spacing, i % 2 == 0 ? -Rise : Rise))];
        for (var i = 0; i < nodes.Count; i++)
        {
            var card = Templates.Create<ComboNodeCard>(nodeTemplate, nodesParent);
            card.Rect.AnchoredPosition = places[i];
            card.Init(nodes[i], combo, group, i);
            card.Pressed.Add(OnNodePressed);
            nodesList.Add(card);
            // Has to follow Init, which would otherwise overwrite the highlighted state.
            if (save?.NodeStateSaves.TryGetValue(i, out var slot) == true) Restore(card, slot);
        }
        // The added first point shifts the links by one, so link 0 is point 1 and a Reach of 3
        // ends at the third link. A chain without links still gets a straight strand of two
        // points.
        strand.Show(places.Count == 0 ? [new(-1400, 0), new(1400, 0)] : [places[0] - new Vector2(900, 50), .. places, places[^1] + new Vector2(900, 50)]);
        ShowReach();
    }

    private void Restore(ComboNodeCard card, int slot)
    {
        // If the station is empty or out of range, or its crew member can't be found, the link
        // stays as Init left it. Clearing the slot keeps TemporarySetup free of people to whom no
        // card points.
        if (TemporarySetup.slots?.ElementAtOrDefault(slot) is not > 0 and not null || Character.Get.FindCrew(TemporarySetup.slots![slot]) is not { } crew)
        {
            if (slot < TemporarySetup.slots?.Length) TemporarySetup.slots[slot] = 0;
            return;
        }
        card.CrewSlotIndex = slot;
        card.SetState(ComboChainIndicatorState.Highlighted, crew);
    }

    private void FlashNew(List<ComboChainIndicatorState> before)
    {
        // Only a link that has changed and is now filled flashes. On entry the old list is empty,
        // so nothing does.
        foreach (var (i, card) in nodesList.Index())
            if (i < before.Count && before[i] != card.CurrentState && card.CurrentState != ComboChainIndicatorState.Inactive) card.Flash();
    }

    /// <summary>The light runs as far as somebody stands.</summary>
    private void ShowReach()
    {
        // Who fits further on waits in the dark until the links before are filled.
        var filled = battle!.Combo!.ReachedRestartLimit ? 2 : nodesList.TakeWhile(card => card.CurrentState != ComboChainIndicatorState.Inactive).Count();
        // Filled, filled, empty, filled gives 2. At the restart limit the fixed 2 lies past the
        // end of a two-point strand, which is therefore lit throughout.
        Tween.To(() => strand.Reach, value => strand.Reach = value, filled, LightTime).Ease(Ease.OutCubic).For(strand.Object);
    }

    private void SetupComboEffect(FleetBossBattlesCombo combo)
    {
        var isOver = combo.ReachedRestartLimit;
        bossPlan.ImageRef = FleetBossBattlesRoot.Get().GetGroup(battle!.GroupSymbol)?.PlanImage;
        bossPlan.Color = isOver ? closedPlanColor : planColor;
        // Without a next effect the latest active one is shown; if there is none either, the text
        // is empty and the multiplier hidden.
        var effect = combo.NextEffect ?? combo.ActiveEffects.LastOrDefault();
        effectIcon.ImageRef = effect?.Icon;
        effectIcon.Color = effect?.IconColor ?? Color.White;
        comboEffectDescription.Value = effect is null ? "" : $"{effect.Description} {Highlight(effect.FormattedValue)}";
        comboDamageDescription.Value = LanguageManager.Get("FleetBossBattlesComboChainPanelDamage").Replace("{0}", Highlight(FormatUtil.Percent(combo.Damage)));
        comboEffectMultiplier.Object.SetActive(effect is not null);
        if (effect is not null) comboEffectMultiplier.Display(effect.Multiplier);
    }

    private string Highlight(string text) => Kelm.Extensions.ColoredString.Colored(text, textHighlight);

    /// <summary>Says what the player can do here, and lets him go on when he has chosen somebody.</summary>
    private void SetupState()
    {
        var (combo, chosen) = (Combo, nodesList.Exists(card => card.CurrentState == ComboChainIndicatorState.Highlighted));
        // The first case that holds wins, so the texts about chosen crew appear only while the
        // chain can still be filled.
        descriptionText.Key = combo.ReachedRestartLimit ? "FleetBossBattlesComboChainPanelLimitReached"
            : !combo.CanUnlock ? "FleetBossBattlesComboChainPanelCantUnlock"
            : !chosen ? "FleetBossBattlesComboChainPanelDescription"
            : AllSlotsFilled ? "FleetBossBattlesComboChainPanelAllSlotsFilled"
            : "FleetBossBattlesComboChainPanelCrewJoined";
        continueButton.Object.SetActive(chosen);
    }

    private void ShowInfo() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("FleetBossBattlesComboChainPanelTitle"), LanguageManager.Get("FleetBossBattlesComboChainPanelInfoText"));
}
