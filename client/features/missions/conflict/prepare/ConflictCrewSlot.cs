using Game.Archetype;
using Game.PinnedCrew;

namespace Conflict;

/// <summary>A place in the team for a conflict.</summary>
public sealed class ConflictCrewSlot : CrewSlot
{
    private readonly SceneObject nextCall = null!;
    private readonly Dictionary<int, Crew> fakeFrozen = [];
    private ConflictQuest? quest;
    private GameEvent.ExpeditionContent? expedition;

    /// <summary>The groups of the list; the last one stands first. Somebody in the hangar is missed who would make the team clearly better.</summary>
    private enum Turn { Away, HasPlace, InHangar, Free, MissedFromHangar }

    public static Feature GetPinFeature(ConflictQuest quest) => quest switch
    {
        { IsContinuum: true } => Feature.ContinuumMissions,
        { cadetChallenge: true } => Feature.CadetChallenges,
        _ => Feature.Missions,
    };

    /// <summary>Who has which place, this one included.</summary>
    internal List<ConflictCrewSlot> Team { get; set; } = [];

    /// <summary>The level at which the team is to go.</summary>
    internal Quest.MasteryLevel Level { get; set; }

    /// <summary>Whether this is the place to fill next.</summary>
    internal bool IsNext { set => nextCall.SetActive(value); }

    private CrewCard Card => Object.GetInChildren<CrewCard>(includeInactive: true)!;

    public void Init(ConflictQuest shown, Crew? crew)
    {
        quest = shown;
        expedition = shown.FindMission() is { IsExpedition: true } mission ? mission.FindEventContentStrict<GameEvent.ExpeditionContent>() : null;
        Decorate(Card);
        SetCrew(crew);
    }

    /// <summary>Somebody who is frozen is revived first, and comes when that has worked.</summary>
    public override void SetCrew(Crew? chosen)
    {
        if (chosen is { IsFrozen: true })
        {
            StasisVaultDetails.RestoreCrew(chosen, SetCrew).Forget();
            return;
        }
        base.SetCrew(chosen);
        HideBonus();
        if (chosen is not null && expedition?.IsSpecial(chosen) == true) ShowBonus();
        if (chosen is not null && quest?.traits_used is { } helpful) Card.HighlightTraits([.. chosen.traits.Where(helpful.Contains)]);
    }

    /// <summary>Those in storage, as far as it is known who they are; the picker asks again when all are.</summary>
    private IEnumerable<Crew> Frozen => Character.Get.storedImmortals.Select(static stored => stored.Archetype).OfType<CrewArchetype>().Select(archetype =>
    {
        if (!fakeFrozen.TryGetValue(archetype.id, out var known)) fakeFrozen[archetype.id] = known = ImmortalService.CreateFakeFrozenCrew(archetype);
        return known;
    });

    public override SelectCrewPanel.Builder SelectCrewBuilder()
    {
        var picker = base.SelectCrewBuilder().Clickable().OnSelected(Choose)
            .SetDefaultCrewSorter(HelpfulFirst(), "CrewDetailsSortDefault")
            .SetFeaturePinProvider(new StandardPinProvider(GetPinFeature(quest!)))
            .SetCrewSkillEvaluator(EvaluateSkill)
            .CardDecorator(card =>
            {
                Decorate(card);
                card.SetStatus(SeatOf(card.crew) is > 0 and var seat ? LanguageManager.Get("ConflictSeat", seat) : card.crew is { IsFrozen: true } ? LanguageManager.Get("CrewStasis") : null);
            });
        if (quest!.crew_requirements is { } requirement) picker.AddCrewFilter(requirement.MeetsRequirements);
        return quest.IsContinuum ? picker.ImmortalizedAndFrozenCrew(true).ExtraCrew(Frozen).LoadFrozenCrew(true) : picker;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // The card lies over the slot's own button.
        Card.button!.OnClick.Add(() => Get<Button>()!.OnClick.Raise());
    }

    /// <summary>Counted from 1; 0 for who has none.</summary>
    private int SeatOf(Crew? member) => member is null ? 0 : Team.FindIndex(place => place.crew == member) + 1;

    /// <summary>Whoever is back from a mission has to be welcomed first.</summary>
    private void Choose(Crew? chosen)
    {
        if (chosen is null || !Character.Get.IsBackInHangar(chosen)) SetCrew(chosen);
        else
            ConfirmationPopupPanel.Build().TTitle("CrewBackInHangar").TMessage("CrewWelcomeFirst", chosen.ShortName).TDeed("RewardsVisitFactionMissions")
                .OnConfirm(static () => GamePlaces.Get<ShuttlesPlace>().Enter()).Show();
    }

    /// <summary>
    /// Whoever makes the team's way through this board surest; after that whoever can do most of what the others can't, or is good at all.
    /// All have to wait for their <see cref="Turn"/>.
    /// </summary>
    private SelectCrewPanel.CrewSorterDelegate HelpfulFirst()
    {
        var (captain, others) = (Character.Get, Team.Where(place => place != this).Select(static place => place.crew).OfType<Crew>().ToList());
        var tasks = quest!.challenges.ConvertAll(challenge => (Challenge: challenge, Best: others.Where(challenge.IsFor).Select(member => Reach(challenge, member)).DefaultIfEmpty().Max()));
        var outlook = new TeamOutlook(quest, Level, Team.Count, captain.crew.FindAll(quest.CanSend));
        var (surest, known) = (outlook.With(others), new Dictionary<Crew, (Turn, float, float)>());
        return (a, b) => WorthOf(b).CompareTo(WorthOf(a)) is not 0 and var order ? order : Crew.CompareByCoreSum(a, b);

        // Sorting a long list asks for the same people again and again.
        (Turn, float, float) WorthOf(Crew member)
        {
            if (known.TryGetValue(member, out var worth)) return worth;
            var chance = outlook.With([.. others, member]);
            var turn = captain.IsBackInHangar(member) && quest.Suits(member) ? chance > surest + TeamOutlook.ClearlyBetter ? Turn.MissedFromHangar : Turn.InHangar
                : member.ActiveStatus != CrewActiveStatus.Idle ? Turn.Away : others.Contains(member) ? Turn.HasPlace : Turn.Free;
            return known[member] = (turn, chance, tasks.Where(task => task.Challenge.IsFor(member)).Sum(task => MathF.Max(0, Reach(task.Challenge, member) - task.Best)));
        }
    }

    /// <summary>The most that somebody brings to a challenge, with the help of traits.</summary>
    private float Reach(Challenge challenge, Crew member) => challenge.CalculationHelper(member, Level).High;

    private void Decorate(CrewCard card) => card.Object.GetOrAdd<ExpeditionCrewCardDecorator>().Init(expedition, card);

    // The quest knows what tiredness takes away; in an expedition that is something else.
    private float EvaluateSkill(Crew crew, Skill skill) => crew.GetSkillValue(skill, includeTiredModifier: false) * quest!.GetCrewSkillModifier(crew);
}
