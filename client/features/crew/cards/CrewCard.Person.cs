using Game;
using Game.Archetype;
using Game.CrewCrafting;

/// <remarks>Who the crew member is, and how far it has come.</remarks>
public sealed partial class CrewCard
{
    private const int BorderedRanks = 8;

    private static readonly ImageRef _immortalBg = new("collection_vault/vault_item_bg_immortalized_256");
    private static readonly ImageRef _fullyEquippedBg = new("collection_vault/vault_item_bg_postimmortalized_256");

    public Text? traitTxt;

    private readonly List<EquipmentSlotPrefab> eqpSlots = [];
    private readonly List<SceneObject> rankBorders = [];
    private readonly List<WebSprite> traitIcons = [];
    private WebSprite? portrait;
    private WebSprite? immortalImg;
    private Text? crewName;
    private Text? crewLongName;
    private Text? level;
    private ProgressBar? xpSlider;
    private RarityDisplay? rarityDisplay;
    private SceneObject? borrowedIndicator;
    private SceneObject? favoriteIndicator;
    private IReadOnlyCollection<string> _highlightedTraits = [];

    /// <summary>The face, in layouts that show it.</summary>
    public WebSprite? Portrait => portrait;

    public Color highlightTraitColor { get; set; } = Color.White;

    /// <summary>What lies behind a crew member who can get no better.</summary>
    public static ImageRef GetPostImmortalBg(ICrewInstance crew) => crew.IsFullEquipped ? _fullyEquippedBg : _immortalBg;

    /// <summary>Shows some of the traits in another colour, until the card is given a crew member again.</summary>
    public void HighlightTraits(IReadOnlyCollection<string> traits)
    {
        _highlightedTraits = traits;
        if (crew is not null) UpdateTraitUI();
    }

    /// <summary>Shows what changes while a crew member serves.</summary>
    public void UpdateMutableCrewUI()
    {
        if (crew is null) return;
        level?.Value = crew.DisplayedLevelString;
        rarityDisplay?.SetRarity(crew.rarity, crew.maxRarity);
        xpSlider?.Value = crew.NormalizedXp;
        immortalImg?.Object.SetActive(crew.IsImmortal);
        immortalImg?.ImageRef = crew.IsImmortal ? GetPostImmortalBg(crew) : null;
        ShowColor();
        SetEquipment(crew);
        UpdateSkillDisplays();
    }

    private void ShowWhoItIs(Crew shown)
    {
        crewName?.Value = shown.shortName;
        crewLongName?.Value = shown.name;
        // Those in the vault, and those whom nobody has met yet, have no id and are nobody else's.
        borrowedIndicator?.SetActive(shown is { IsOwned: false, id: > 0 });
        favoriteIndicator?.SetActive(shown.isFavorite);
    }

    private void SetEquipment(Crew shown)
    {
        for (var i = 0; i < eqpSlots.Count; i++) eqpSlots[i].SetSlot(shown, i);
        for (var i = 0; i < rankBorders.Count; i++) rankBorders[i].SetActive(shown.equipmentRank > i * (BorderedRanks / rankBorders.Count));
    }

    private void UpdateTraitUI()
    {
        traitTxt?.Value = _highlightedTraits.Count == 0
            ? crew!.LocalizedTraitsArray()
            : crew!.LocalizedTraitsArray(_highlightedTraits, highlightTraitColor, onlyShowHighlightedTraits: false);
        traitIcons.FillFixedComponents(null as ImageRef[], static (_, _) => { });
        if (traitIcons.Count > 0 && _highlightedTraits.Count > 0) FetchTraitIcons(_highlightedTraits).Forget();
    }

    /// <summary>Traits have the pictures of their keystones.</summary>
    private async Task FetchTraitIcons(IReadOnlyCollection<string> traits)
    {
        var keystones = await CrewCraftingMessages.CurrentKeystoneArchetypes();
        // The card may show somebody else by now.
        if (IsDestroyed || traits != _highlightedTraits) return;
        var icons = traits.Select(trait => keystones.Find(keystone => keystone.Filter is KeystoneArchetype.TraitFilter filter && filter.Trait == trait)?.Icon);
        traitIcons.FillFixedComponents([.. icons.OfType<ImageRef>()], static (view, icon) => view.ImageRef = icon);
    }
}
