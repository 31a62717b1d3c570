/*
 * Shows one post of the crew and holds who has it. Setup gives it the slot, the voyage and the
 * calculator and must come before SetCrew, because Show reads them. SetCrew changes the person and
 * also the status on the Crew object itself, so the choice can be seen outside this post too.
 * VoyageSelectPanel reads Crew and Slot for its totals.
 */
using Game;
using ServerState.Voyage;
using Voyages;

/// <summary>A post on the voyage that is prepared, and who has it.</summary>
public sealed class VoyageSelectionCrew : Component
{
    private static readonly Color _matched = Color.Parse("#FFD9A0"), _matchedEdge = Color.Parse("#FFB45E");

    private readonly Button button = null!;
    private readonly Box frame = null!;
    private readonly SceneObject openGroup = null!;
    private readonly SceneObject filledGroup = null!;
    private readonly SceneObject highlight = null!;
    private readonly WebSprite portrait = null!;
    private readonly Text nameTxt = null!;
    private readonly Text valueTxt = null!;
    private readonly List<Text> titleTxts = [];
    private readonly List<Image> skillIcons = [];
    private readonly Box traitBackground = null!;
    private readonly Text traitTxt = null!;
    private readonly Image antimatterImg = null!;
    private readonly Box flash = null!;
    private readonly CrewDetailsButtonPrefab detailsButton = null!;

    private VoyageDescription _description = null!;
    private IVoyageAntimatterBonusCalculator? _bonusCalculator;

    public VoyageCrewSlot Slot { get; private set; } = null!;

    public Crew? Crew { get; private set; }

    public Signal<VoyageSelectionCrew> OnClick { get; } = new();

    /// <summary>The player chooses somebody for it.</summary>
    public bool IsBeingFilled { set => highlight.SetActive(value); }

    /// <summary>
    /// Leaves Crew as it is, so a post that is set up again keeps whoever has it until SetCrew.
    /// </summary>
    public void Setup(VoyageCrewSlot slot, VoyageDescription description, IVoyageAntimatterBonusCalculator? bonusCalculator)
    {
        (Slot, _description, _bonusCalculator) = (slot, description, bonusCalculator);
        foreach (var title in titleTxts) title.Value = slot.name ?? "";
        foreach (var icon in skillIcons) (icon.Sprite, icon.Color) = (SkillSpriteSet.FindSkillIcon(slot.skill), SkillSpriteSet.FindSkillColor(slot.skill));
        IsBeingFilled = false;
        Show();
    }

    /// <summary>Gives the post to somebody, or to nobody. Whoever had it is free again, and whoever gets it counts as chosen until the ship leaves.</summary>
    public void SetCrew(Crew? crew)
    {
        // Only a pending status is undone; any other is left alone. The old one is freed before
        // the new one is marked, so giving the post to the same person again ends in pending.
        // Somebody who moves between posts must be taken from the old one first, or clearing it
        // afterwards would make them idle.
        if (Crew is { ActiveStatus: CrewActiveStatus.PendingOnVoyage } before) before.activeLocation.status = CrewActiveStatus.Idle;
        Crew = crew;
        if (crew is not null) crew.activeLocation.status = CrewActiveStatus.PendingOnVoyage;
        Show();
        // An emptied post doesn't flash.
        if (crew is null) return;
        flash.Color = flash.Color.WithAlpha(0.5f);
        flash.TweenAlpha(0, 0.3);
    }

    protected override void OnCreated() => button.OnClick.Add(() => OnClick.Raise(this));

    private void Show()
    {
        openGroup.SetActive(Crew is null);
        filledGroup.SetActive(Crew is not null);
        detailsButton.Setup(typeof(VoyageSelectPanel), Crew);
        portrait.ImageRef = Crew?.portrait;
        nameTxt.Value = Crew?.shortName ?? "";
        valueTxt.Value = Crew is null ? "" : FormatUtil.FormatAmount(VoyageSelectPanel.ModifiedSkillValue(Crew, Slot.skill));
        ShowBonus(_bonusCalculator?.ForCrew(Slot, Crew) ?? 0);
    }

    /// <summary>The post's wish stays as long as it isn't met. Events have none.</summary>
    private void ShowBonus(int bonus)
    {
        var wish = _description.IsVoyageCommon && Slot.trait is { Length: > 0 } trait ? trait : null;
        var isMet = bonus > 0;
        // A wish is named while it is unmet, or when this person has the trait. A bonus earned in
        // another way stands alone as a number.
        var namesTrait = wish is not null && (!isMet || Crew!.HasTrait(wish, includeHidden: true));
        // With a configured bonus of 25, an unmet wish reads as the trait and +25 in the muted
        // colour; a met one shows what the calculator gave. No wish and no bonus leave the text
        // empty.
        var amount = isMet ? bonus : VoyageService.Instance.VoyagesMatchedCrewTraitBonus;
        traitTxt.Value = namesTrait ? $"{ConfigFromServer.Instance.NameForTrait(wish!)} +{amount}" : isMet ? $"+{amount}" : "";
        traitTxt.Color = isMet ? _matched : Theme.Color("muted");
        traitBackground.Enabled = isMet;
        antimatterImg.Object.SetActive(isMet);
        (frame.EdgeColor, frame.Glow) = isMet ? (_matchedEdge, 24) : (Theme.Color("edge-muted"), 0);
    }
}
