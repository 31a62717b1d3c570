/*
 * Fills the large card from one Crew object and keeps it current. Assigning crew ends running
 * animations, redraws the card through UpdateUI and then follows the crew member and the item
 * counts. The highest possible values need an archetype that SetupFullStatsDisplay fetches, so
 * they arrive later and are checked against the crew member shown by then. ShowPotential therefore
 * runs both after the rows are filled and after the fetch. The animated changes work on the same
 * slider, skill rows, slots and rank borders.
 */
using CorvaneEngine;
using Game;
using Game.Archetype;

/// <summary>
/// A crew member in full, as the crew's quarters show it: the figure, who it is, its skills and its equipment. Changes are
/// played out, see the other file.
/// </summary>
public sealed partial class CrewCardXL : Component
{
    private const int HighestRank = 10;
    private const float TimeAside = 0.1f;
    private const float StepAside = 120;

    private static readonly ImageRef _fullyEquippedBg = new("collection_vault/vault_item_bg_postimmortalized_1024");
    private static readonly ImageRef _immortalBg = new("collection_vault/vault_item_bg_popup");

    private Text crewLongName = null!;
    private Text flavorTxt = null!;
    private RarityDisplay rarityDisplay = null!;
    private WebSprite fullBody = null!;
    private SceneObject? immortalCrown;
    private CanvasGroup figureGroup = null!;
    private CrewXpSlider xpSlider = null!;
    private readonly List<CanvasGroup> rankBorders = [];
    private readonly List<CrewSkillRow> skillDisplays = [];
    private BattleActionInfo battleActionInfo = null!;

    private readonly List<SkillDisplay> maxSkills = [];
    private readonly List<SkillDisplay> maxFullyFusedSkills = [];
    private Text statsTabRarityLabel = null!;
    private Text fullRarityLabel = null!;

    private readonly List<EquipmentSlotPrefab> eqpSlots = [];
    private AntimatterDisplay antimatterDisplay = null!;
    private SceneObject stage = null!;
    private SceneObject sheet = null!;
    private SceneObject infoGroup = null!;
    private SceneObject statsGroup = null!;

    private CrewCollectionList collections = null!;
    private CrewRoutingDisplay crewRoutingDisplay = null!;

    private CrewArchetype? _archetype;
    private Tween? _entrance;

    public Crew? crew
    {
        get;
        set
        {
            if (field == value) return;
            // Must come before the assignment: ending the sequences runs their callbacks, and
            // these read crew, which still has to be the one they were built for.
            Cleanup();
            field = value;
            UpdateUI();
            if (value is null) return;
            this.Follow(CrewChanged, value.Changed);
            this.Follow(SetEquipment, Character.Get.ItemCountChanged);
        }
    }

    public IReadOnlyList<EquipmentSlotPrefab> EquipmentSlots => eqpSlots;
    public AntimatterDisplay AntimatterDisplay => antimatterDisplay;

    /// <summary>The figure with its equipment and its name.</summary>
    public SceneObject Stage => stage;

    /// <summary>The numbers beside it.</summary>
    public SceneObject Sheet => sheet;

    /// <summary>What stands behind somebody who can get no better.</summary>
    public static ImageRef GetPostImmortalBg(Crew crew) => crew.IsFullEquipped ? _fullyEquippedBg : _immortalBg;

    /// <summary>
    /// Rows that are switched off are passed over, as they may still carry a skill from before. The
    /// result is null when no visible row shows the skill.
    /// </summary>
    public SkillDisplay? DisplayForSkill(Skill skill) => skillDisplays.Find(row => row.Object.ActiveSelf && row.Display.skill == skill)?.Display;

    /// <summary>
    /// Brings animations to their end and stops the routine. As differ is emptied too, the next
    /// change has no earlier state to be compared with.
    /// </summary>
    protected override void OnDisabled() => Cleanup();

    /// <param name="panel">The screen that is left on the way to where the crew member can be had.</param>
    public void SetParent(UIPanel panel) => crewRoutingDisplay.SetParent(panel);

    /// <inheritdoc cref="CrewCollectionList.FetchMembers"/>
    public Task FetchCollections() => collections.FetchMembers();

    /// <summary>Turns the card over, to what the crew member can become.</summary>
    private void TurnOver()
    {
        // Reads infoGroup before the next line flips it, so afterwards exactly one of the two
        // sides is visible.
        statsGroup.SetActive(infoGroup.ActiveSelf);
        infoGroup.SetActive(!infoGroup.ActiveSelf);
    }

    private void UpdateUI()
    {
        // Only one of the large pictures is held.
        if (crew is null || !ImageRef.Equivalent(fullBody.ImageRef, crew.full_body)) fullBody.UnloadAssetNow();
        fullBody.ImageRef = crew?.full_body;
        // Without a crew member only the picture is let go; texts and rows keep their last
        // contents.
        if (crew is null) return;
        StepIn();
        immortalCrown?.SetActive(crew.IsImmortal);
        crewLongName.Value = crew.name;
        flavorTxt.Value = crew.flavor;
        rarityDisplay.SetRarity(crew.rarity, crew.maxRarity);
        ShowExperience(crew);
        ShowAction(crew);
        UpdateSkillDisplays();
        // Not awaited, so the card appears at once and the highest values follow when the
        // archetype is there.
        SetupFullStatsDisplay(crew).Forget();
        collections.Show(crew);
        crewRoutingDisplay.Bind(crew, enableRoutes: true);
        SetEquipment();
        ShowRank(crew.equipmentRank);
    }

    /// <summary>What the crew member does in battle, with what its equipment adds.</summary>
    private void ShowAction(Crew shown)
    {
        if (shown.action is { } action) battleActionInfo.Set(action, action.bonusType.ToStatColor(), Skill.none);
        else battleActionInfo.Clear();
    }

    /// <summary>Whoever comes next steps in from the side.</summary>
    private void StepIn()
    {
        // Ends an entrance that is still under way, since two of them would pull at the same
        // position and alpha.
        _entrance?.Kill();
        figureGroup.Alpha = 0;
        var place = figureGroup.Object.Rect;
        place.AnchoredPosition = new(StepAside, 0);
        _entrance = new Sequence().Append(place.TweenAnchoredX(0, TimeAside).Ease(Ease.OutCubic)).Join(figureGroup.TweenAlpha(1, TimeAside)).For(Object);
    }

    private void ShowExperience(Crew shown)
    {
        // While an immortal has a locked relikit slot, the bar counts towards that slot: 120
        // points at a cost of 500 read "120 / 500". Once no slot is locked, the ordinary
        // experience below is shown again.
        if (PlayerEnvironment.Get().continuumMissionEnabled && shown is { IsImmortal: true, AnyRelikitSlotLocked: true })
        {
            var slot = shown.LockedRelikitSlotIndex;
            xpSlider.SetZentrits(shown.zentrits, Crew.NormalizedZentrits(shown.Zentrits, slot), slot, 0, 1);
            xpSlider.MaxLevel = Continuum.ContinuumInfo.Get().NumRelikitSlots;
            xpSlider.SetText($"{FormatUtil.FormatAmount(shown.Zentrits)} / {FormatUtil.FormatAmount(Continuum.ContinuumInfo.Get().ZentritCostForSlot(slot))}");
            return;
        }
        xpSlider.Set(shown.level, shown.NormalizedXp, 0, 1);
        xpSlider.MaxLevel = shown.maxLevel;
        SetXPText();
    }

    private void SetXPText()
    {
        // Comes before the null check, so the looped training sound ends even when no crew member
        // is left.
        UISoundMgr.StopPitchedLoop();
        if (crew is null) return;
        // At the top both thresholds equal the experience, or XpSaturated says so. Otherwise the
        // text counts within the level: 1,250 points between 1,000 and 1,500 read "250 / 500".
        var isHighest = crew.xp == crew.xpForCurrentLevel && crew.xp == crew.xpForNextLevel || crew.XpSaturated;
        xpSlider.SetText(isHighest ? LanguageManager.Get("MaxXp")
            : $"{FormatUtil.FormatAmount(crew.xp - crew.xpForCurrentLevel)} / {FormatUtil.FormatAmount(crew.xpForNextLevel - crew.xpForCurrentLevel)}");
    }

    private void UpdateSkillDisplays()
    {
        var entries = crew!.GetBaseSkillEntries();
        // If there are no base entries, the rows are built from the current entries with tiredness
        // included. The method needs crew to be set.
        var skills = entries.Length > 0 ? entries : crew.GetSkillEntries(includeTiredModifier: true);
        skillDisplays.FillFixedComponents(skills, (row, entry) =>
            row.Set(entry.skill, crew.GetSkill(entry.skill) ?? new(), crew.GetBaseSkill(entry.skill), crew.Tired ? UIConfig.UIColor.TiredPink : UIConfig.UIColor.White));
        // The rows may stand for other skills now, so their highest values have to be assigned
        // again.
        ShowPotential();
    }

    private void SetEquipment()
    {
        // The item counts can call this while crew is null; the loop condition then ends it before
        // the first slot.
        for (var i = 0; crew is not null && i < eqpSlots.Count; i++) eqpSlots[i].SetSlot(crew, i);
    }

    private void ShowRank(int rank)
    {
        for (var i = 0; i < rankBorders.Count; i++) rankBorders[i].Alpha = IsRankLit(rank, i) ? 1 : 0;
    }

    /// <summary>
    /// Whole-number division spreads the ten ranks over the borders. Five borders give a step of 2,
    /// so rank 5 lights the borders 0, 1 and 2 (above 0, 2 and 4) but not 3, which needs more than
    /// 6. Rank 0 lights none.
    /// </summary>
    private bool IsRankLit(int rank, int border) => rank > border * (HighestRank / rankBorders.Count);

    private async Task SetupFullStatsDisplay(Crew shown)
    {
        var definition = await ArchetypeCache.Get.FetchBySymbolAsync<CrewArchetype>(shown.symbol);
        // During the fetch the card may have been destroyed or given to somebody else; a late
        // reply must not overwrite the newer contents.
        if (IsDestroyed || shown != crew) return;
        _archetype = definition;
        // An archetype that is not found counts as a highest rarity of 1, so the labels read "1 /
        // 1".
        statsTabRarityLabel.Value = $"1 / {definition?.MaxRarity ?? 1}";
        fullRarityLabel.Value = $"{definition?.MaxRarity ?? 1} / {definition?.MaxRarity ?? 1}";
        Fill(maxSkills, definition?.MaxSkillValues);
        Fill(maxFullyFusedSkills, definition?.MaxFullyFusedSkillValues);
        ShowPotential();
    }

    private static void Fill(List<SkillDisplay> displays, IReadOnlyDictionary<string, SkillValue>? skills) =>
        displays.FillFixedComponents([.. skills ?? new Dictionary<string, SkillValue>()], static (display, skill) => display.Set(skill.Key.ToSkill(), skill.Value));

    private void ShowPotential()
    {
        // Until the fetch is done, _archetype may belong to the crew member before. The symbols
        // are compared so that foreign values are not shown; the rows get 0 meanwhile.
        var highest = _archetype?.symbol == crew?.symbol ? _archetype?.MaxFullyFusedSkillValues : null;
        foreach (var row in skillDisplays) row.ShowPotential(highest?.GetValueOrDefault(SkillUtil.ToString(row.Display.skill))?.core ?? 0);
    }
}
