using Game.PinnedCrew;

/// <summary>A seat of a shuttle. Whoever sits in it is spoken for until the shuttle leaves or the seat is emptied.</summary>
public sealed class ShuttleCrewSlot : CrewSlot
{
    private const double FlashTime = 0.15;

    private Text? minLevelText;
    private CanvasGroup? requiredTraitGroup;
    private Text? requiredTraitText;
    private Text? wishText;
    private CanvasGroup? flashGroup;
    private Shuttle.Slot? _slot;
    private int _seats;

    /// <summary>What is taken along, for the order in the picker.</summary>
    public Item? currentConsumable { get; set; }

    /// <summary>Others whom the player may send.</summary>
    public List<Crew>? extraCrew { get; set; }

    public bool HasValidCrewForSendingShuttle => crew is { } member && (_slot?.ValidateCrew(member) ?? true);

    /// <param name="seats">How many the shuttle has.</param>
    public void Set(Shuttle.Slot slot, int seats)
    {
        (_slot, _seats) = (slot, seats);
        minLevelText?.Value = slot.level >= 2 ? LanguageManager.Get("RequiresLvl", slot.level) : "";
        requiredTraitText?.Value = string.IsNullOrEmpty(slot.required_trait) ? "" : ConfigFromServer.Instance.NameForTrait(slot.required_trait);
        wishText?.Value = string.Join(", ", slot.trait_bonuses.Select(bonus => $"{ConfigFromServer.Instance.NameForTrait(bonus.Key)} +{bonus.Value}"));
        Set(slot.skills);
        ShowDemands(crew is null);
    }

    public override void SetCrew(Crew? chosen)
    {
        currentConsumable = null;
        clickEnabled = chosen is not { ActiveStatus: not (CrewActiveStatus.Idle or CrewActiveStatus.PendingOnShuttle) };
        base.SetCrew(chosen);
        Get<Button>()?.Interactable = clickEnabled;
        // After the others have let go of the same one.
        if (chosen is { ActiveStatus: CrewActiveStatus.Idle }) chosen.activeLocation.status = CrewActiveStatus.PendingOnShuttle;
        ShowDemands(chosen is null);
        HideBonus();
        if (chosen is null || _slot?.GetBonusMultiplier(chosen) is null or 1) return;
        BonusText?.Value = string.Create(Text.Language, $"×{_slot.GetBonusMultiplier(chosen):0.##}");
        ShowBonus();
    }

    public override SelectCrewPanel.Builder SelectCrewBuilder()
    {
        var builder = base.SelectCrewBuilder().SetDefaultCrewSorter(CrewSortingFunction).SetFeaturePinProvider(new StandardPinProvider(Feature.Shuttles)).ExtraCrew(extraCrew).CardDecorator(ShowSeat);
        return _slot is null ? builder : builder.AddCrewFilter(_slot.ValidateCrew);
    }

    /// <summary>Lights up for a moment.</summary>
    public void Flash()
    {
        flashGroup?.Alpha = 1;
        flashGroup?.TweenAlpha(0, FlashTime);
    }

    /// <summary>What whoever sits here is worth, with an item that is taken along.</summary>
    public float SkillValue(Item? boost) => _slot?.CalcSkillValue(crew, boost) ?? 0;

    /// <summary>The best for the seat come first, and those who sit in another one last.</summary>
    public int CrewSortingFunction(Crew a, Crew b)
    {
        var order = SitsElsewhere(a).CompareTo(SitsElsewhere(b));
        if (order == 0) order = (_slot?.CalcSkillValue(b, currentConsumable) ?? 0).CompareTo(_slot?.CalcSkillValue(a, currentConsumable) ?? 0);
        if (order == 0) order = (b.maxRarity, b.rarity, b.level).CompareTo((a.maxRarity, a.rarity, a.level));
        return order != 0 ? order : a.archetypeId.CompareTo(b.archetypeId);
    }

    /// <summary>Whoever sits here meets them, and is seen in their place.</summary>
    private void ShowDemands(bool shown)
    {
        minLevelText?.Object.SetActive(shown && minLevelText.Value.Length > 0);
        requiredTraitGroup?.Object.SetActive(shown && requiredTraitText is { Value.Length: > 0 });
        wishText?.Object.SetActive(shown && wishText.Value.Length > 0);
    }

    private bool SitsElsewhere(Crew member) => member.ActiveStatus == CrewActiveStatus.PendingOnShuttle && member != crew;

    private void ShowSeat(CrewCard card) =>
        card.SetStatus(SitsElsewhere(card.crew!) ? LanguageManager.Get(_seats == 2 ? "ShuttleInOtherSeat" : "ShuttleInAnotherSeat") : null);
}
