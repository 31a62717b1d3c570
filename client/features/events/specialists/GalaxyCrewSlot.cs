/*
 * Holds the crew member picked for a galaxy mission, and sets up the panel in which the pick is
 * made. Set must come before a crew member is set or the panel is built, since the bonus, the
 * filter and the speeds all read _mission. The panel calls back into Decorate for each card and
 * into Choose for a pick. Resting crew stay in the list but can't be chosen until Revive has led
 * to a reset of their cooldown.
 */
using Galaxy;
using Game;
using Game.PinnedCrew;

/// <summary>Whoever is asked to run an errand, as large as life.</summary>
public sealed class GalaxyCrewSlot : CrewSlot
{
    private readonly WebSprite figure = null!;

    private GalaxyMission? _mission;

    /// <summary>The traits that help, for the event's great errand or for this one.</summary>
    private List<string> bonusTraits = [];

    private GameEvent.GalaxyEventContent? Content => _mission?.GameEvent?.GalaxyContent;

    public void Set(GalaxyMission mission)
    {
        _mission = mission;
        // Union drops traits named in both lists, so no name appears twice on a card.
        bonusTraits = [.. mission.GetFeaturedTraits.Union(mission.BonusTraits ?? [])];
    }

    public override void SetCrew(Crew? chosen)
    {
        figure.ImageRef = chosen?.FullBody;
        base.SetCrew(chosen);
        UpdateBonusDisplay();
    }

    public void UpdateBonusDisplay()
    {
        // Hidden first, so that the early returns below leave no bonus from the crew member
        // before.
        HideBonus();
        if (crew is not { } chosen) return;
        // The event's favourites are likelier to bring a bonus, and the errand's traits make it shorter.
        var isFavourite = _mission!.GetFeaturedCrews.Contains(chosen.symbol) || _mission.GetFeaturedTraits.Any(trait => chosen.HasTrait(trait, includeHidden: true));
        // A mission without bonus traits gives null here, which counts as not faster.
        var isFaster = _mission.BonusTraits?.Exists(trait => chosen.HasTrait(trait, includeHidden: true)) == true;
        if (!isFavourite && !isFaster) return;
        BonusText?.Key = (isFavourite, isFaster) switch { (true, true) => "GalaxyCrewBonus", (true, false) => "GalaxyCrewLikelyBonus", _ => "GalaxyCrewFaster" };
        ShowBonus();
    }

    /// <summary>
    /// The filter lets resting crew through on purpose of the revival section on their cards;
    /// Choose is what turns them down.
    /// </summary>
    public override SelectCrewPanel.Builder SelectCrewBuilder() => base.SelectCrewBuilder()
        .AddCrewFilter(member => Content is { } content && !GalaxyService.Instance.IsUsedInSpecialistEvent(member, content) && _mission!.MeetsRequirements(member))
        .CardDecorator(Decorate).Clickable().OnSelected(Choose).CurrentCrewIsSelected()
        .EnableUnexhaustedFirst().SetFeaturePinProvider(new StandardPinProvider(Feature.SpecialistEvent)).ShowActiveStatus(false)
        .SetDefaultCrewSorter(CompareSpeeds);

    private void Choose(Crew? chosen)
    {
        if (chosen is not null && Content is { } content && !GalaxyService.Instance.IsInCooldown(chosen) && !GalaxyService.Instance.IsUsedInSpecialistEvent(chosen, content)) SetCrew(chosen);
    }

    /// <summary>The fastest first. Who rests can't go at all, and comes last.</summary>
    private int CompareSpeeds(Crew a, Crew b) =>
        GalaxyService.Instance.IsInCooldown(a).CompareTo(GalaxyService.Instance.IsInCooldown(b)) is not 0 and var rested ? rested
        : SpeedOf(b).CompareTo(SpeedOf(a)) is not 0 and var speed ? speed
        : CrewOrders.MostAdvancedFirst(a, b) is not 0 and var rank ? rank
        : a.archetypeId.CompareTo(b.archetypeId);

    /// <summary>
    /// Crew who are unavailable or pending on a voyage count as speed 0, so CompareSpeeds puts them
    /// behind anyone with a positive speed.
    /// </summary>
    private int SpeedOf(Crew member) => member is { Available: true, ActiveStatus: not CrewActiveStatus.PendingOnVoyage } ? _mission!.CalculateProgressSpeedForCrew(member, null) : 0;

    private void Decorate(CrewCard card)
    {
        if (card.crew is not { } member || Content is not { } content) return;
        var isResting = GalaxyService.Instance.IsInCooldown(member, out var until);
        card.button?.Interactable = !isResting;
        // Who is on a voyage or a shuttle runs errands all the same.
        card.Portrait?.Color = UIConfig.UIColor.White;
        // The section's own object is switched off when it hides, so the search must include
        // inactive ones. Both branches below set it, so a card that is given another crew member
        // keeps no old timer.
        var revival = card.Object.GetInChildren<GalaxyCrewRevivalSection>(includeInactive: true)!;
        if (isResting) revival.Set(member, until, content.crewCooldownResetCost, Revive);
        else revival.HideRevivalInfo();
        // Only visible traits are named here, while UpdateBonusDisplay counts hidden ones too, so
        // a card may name no trait and its owner still bring a bonus.
        var traits = bonusTraits.Where(trait => member.HasTrait(trait, includeHidden: false)).Select(ConfigFromServer.Instance.NameForTrait).ToList();
        card.SetStatus(traits.Count > 0 && !isResting ? string.Join(", ", traits) : null);
    }

    private void Revive(Crew member)
    {
        if (Content is not { } content) return;
        // With a token or enough money the confirmation panel opens. With neither, the purchase
        // popup comes first, and its completion goes straight to ReviveForMoney without asking
        // again.
        if (GalaxyCrewRevivalPanel.ReviveConsumable is null && !Account.Instance.CanPay(content.crewCooldownResetCost))
        {
            PurchasePopupPanel.Build().Cost(content.crewCooldownResetCost).TMessage("GalaxyReviveCrewPurchasePopup").OnCompletion(() => ReviveForMoney(member)).Show();
            return;
        }
        // Whoever was woken no longer sorts last, so the list is ordered anew when the panel
        // closes.
        GalaxyCrewRevivalPanel.Open(content, member, () => selectCrewPanel!.ResortCrew(onlyOnNoSkill: false));
    }

    private async void ReviveForMoney(Crew member)
    {
        // TryHandleError returns true when it has dealt with an error; the list is then left as it
        // is.
        if (!ErrorPanel.TryHandleError(await GalaxyMessages.ResetCooldown(member.id).SendAsync(lockUI: true))) selectCrewPanel!.ResortCrew(onlyOnNoSkill: false);
    }
}
