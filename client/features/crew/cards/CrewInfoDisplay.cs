/*
 * Fills the card of one crew member and switches between its four tabs: description, stats, ship
 * and collections. Bind fills all of the tabs at once, and OnTabChange then only shows or hides
 * their groups. The highest skills may be missing from the crew member; they are then fetched with
 * the definition and filled in later, if the card still shows the same one. _crew is what such a
 * late answer is checked against, and Hide clears it. The offer to dismiss is switched off by
 * Bind, so it has to be enabled after that.
 */
using Game.Archetype;

namespace Game;

/// <summary>What <see cref="ItemInfoPopup"/> shows of a crew member: who it is, and what it can become.</summary>
public sealed partial class CrewInfoDisplay : Component
{
    private readonly Toggle _descriptionToggle = null!;
    private readonly SceneObject _descriptionGroup = null!;
    private readonly Toggle _statsToggle = null!;
    private readonly SceneObject _statsGroup = null!;

    private readonly Toggle _shipToggle = null!;
    private readonly SceneObject _shipGroup = null!;
    private readonly BattleActionInfo _battleActionInfo = null!;

    private readonly Toggle _collectionsToggle = null!;
    private readonly SceneObject _collectionsGroup = null!;
    private readonly CrewCollectionList _collections = null!;

    private readonly Text _nameLabel = null!;
    private readonly RarityDisplay _rarityDisplay = null!;
    private readonly Box _rarityImage = null!;
    private readonly WebSprite _crewImage = null!;
    private readonly Text _flavorLabel = null!;
    private readonly Text _traitsLabel = null!;
    private readonly List<SkillDisplay> _skills = [];
    private readonly AntimatterDisplay _antimatterDisplay = null!;

    private readonly List<SkillDisplay> _maxSkills = [];
    private readonly List<SkillDisplay> _maxFullyFusedSkills = [];
    private readonly Text _statsTabRarityLabel = null!;
    private readonly Text _fullyFusedRarityLabel = null!;

    private readonly CrewRoutingDisplay _crewRoutingDisplay = null!;
    private ItemInfoPopup? _parent;
    private ICrew? _crew;

    public void SetParent(ItemInfoPopup parent)
    {
        _parent = parent;
        // The routing display needs the popup too, so both get it here.
        _crewRoutingDisplay.SetParent(parent);
    }

    /// <param name="crew">Whom to show.</param>
    /// <param name="enableRoutes">Whether to say where the crew member can be had.</param>
    public void Bind(ICrew crew, bool enableRoutes)
    {
        // Comes before ShowStats, since the late answer there is compared with this field.
        _crew = crew;
        ShowDescription(crew);
        ShowStats(crew);
        ShowShipAction(crew);
        _collections.Show(crew);
        // Not awaited: the card appears at once and the members follow when they come.
        _collections.FetchMembers().Forget();
        // Takes away the offer left from an earlier crew member. EnableCrewDismiss must therefore
        // be called after Bind, or its button would be hidden again here.
        DisableDismissGroup();
        Show();
        _crewRoutingDisplay.Bind(crew, enableRoutes);
        _descriptionToggle.IsOn = true;
        _statsToggle.IsOn = _shipToggle.IsOn = _collectionsToggle.IsOn = false;
        // Called directly, so that the groups match even where no toggle has changed its value and
        // raised its signal.
        OnTabChange();
    }

    public void Show() => Object.SetActive(true);

    /// <summary>
    /// With _crew null, an answer that is still on its way no longer matches and is dropped.
    /// Clearing the other two fields doesn't disturb a dismissal that has begun, as OnDismiss works
    /// with its own copies.
    /// </summary>
    public void Hide()
    {
        (_crew, _crewInstanceForDismissal, _afterCrewDismiss) = (null, null, null);
        Object.SetActive(false);
    }

    protected override void OnCreated()
    {
        _dismissBtn.OnClick.Add(OnDismiss);
        foreach (var toggle in (Toggle[])[_descriptionToggle, _statsToggle, _shipToggle, _collectionsToggle]) toggle.OnChanged.Add(_ => OnTabChange());
    }

    private void OnTabChange()
    {
        // Reads all four toggles instead of the one that changed, so the order in which their
        // signals come doesn't matter.
        _descriptionGroup.SetActive(_descriptionToggle.IsOn);
        _statsGroup.SetActive(_statsToggle.IsOn);
        _shipGroup.SetActive(_shipToggle.IsOn);
        _collectionsGroup.SetActive(_collectionsToggle.IsOn);
    }

    private void ShowDescription(ICrew crew)
    {
        _nameLabel.Value = crew.Name;
        _rarityDisplay.SetRarity(crew.Rarity, crew.MaxRarity);
        _rarityImage.EdgeColor = crew.ToRarityColor();
        _crewImage.ImageRef = crew.FullBody;
        _flavorLabel.Object.SetActive(!string.IsNullOrEmpty(crew.Flavor));
        _flavorLabel.Value = crew.Flavor;
        _traitsLabel.Value = crew.LocalizedTraitsArray();
        Fill(_skills, crew.BaseSkillValues);
        if (crew.IsVoyageExclusive(out var antimatter)) _antimatterDisplay.Show(antimatter);
        else _antimatterDisplay.Hide();
    }

    private void ShowShipAction(ICrew crew)
    {
        // Without an action the panel is cleared, or it would keep that of the crew member before.
        if (crew.ShipAction is { } action) _battleActionInfo.Set(action, action.bonusType.ToStatColor(), Skill.none);
        else _battleActionInfo.Clear();
    }

    private void ShowStats(ICrew crew)
    {
        // With a highest rarity of 5 the two labels read "1 / 5" and "5 / 5".
        _statsTabRarityLabel.Value = $"1 / {crew.MaxRarity}";
        _fullyFusedRarityLabel.Value = $"{crew.MaxRarity} / {crew.MaxRarity}";
        ShowHighestSkills(crew);
        // Only the definition knows them, and it may have to come first.
        if (crew.MaxSkillValues is null) ShowHighestSkillsLater(crew).Forget();
    }

    private async Task ShowHighestSkillsLater(ICrew crew)
    {
        var definition = await ArchetypeCache.Get.FetchByIdAsync<CrewArchetype>(crew.ArchetypeId);
        // During the wait the card may have been destroyed, hidden or bound to somebody else, and
        // there may be no such definition. In each case the displays stay as they are.
        if (!IsDestroyed && crew == _crew && definition is not null) ShowHighestSkills(definition);
    }

    private void ShowHighestSkills(ISkillValueOwner owner)
    {
        Fill(_maxSkills, owner.MaxSkillValues);
        Fill(_maxFullyFusedSkills, owner.MaxFullyFusedSkillValues);
    }

    /// <summary>
    /// Null counts as no skills and goes through the same call with an empty list.
    /// </summary>
    private static void Fill(List<SkillDisplay> displays, IReadOnlyDictionary<string, SkillValue>? skills) =>
        displays.FillFixedComponents([.. skills ?? new Dictionary<string, SkillValue>()], static (display, skill) => display.Set(skill.Key.ToSkill(), skill.Value));
}
