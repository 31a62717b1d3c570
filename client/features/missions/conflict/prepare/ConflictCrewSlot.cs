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
        if (chosen is not null && quest is { IsContinuum: true, traits_used: { } helpful }) Card.HighlightTraits([.. chosen.traits.Where(helpful.Contains)]);
    }

    /// <summary>Those in storage, as far as it is known who they are; the picker asks again when all are.</summary>
    private IEnumerable<Crew> Frozen => Character.Get.storedImmortals.Select(static stored => stored.Archetype).OfType<CrewArchetype>().Select(archetype =>
    {
        if (!fakeFrozen.TryGetValue(archetype.id, out var known)) fakeFrozen[archetype.id] = known = ImmortalService.CreateFakeFrozenCrew(archetype);
        return known;
    });

    public override SelectCrewPanel.Builder SelectCrewBuilder()
    {
        var picker = base.SelectCrewBuilder().Clickable()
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

    /// <summary>Who is free comes first, then who has a seat already, and who is away last.</summary>
    private int TurnOf(Crew member) => member.ActiveStatus != CrewActiveStatus.Idle ? int.MaxValue : SeatOf(member);

    /// <summary>Whoever makes the team's way through this board surest; after that whoever can do most of what the others can't, or is good at all.</summary>
    private SelectCrewPanel.CrewSorterDelegate HelpfulFirst()
    {
        var others = Team.Where(place => place != this).Select(static place => place.crew).OfType<Crew>().ToList();
        var tasks = quest!.challenges.ConvertAll(challenge => (Challenge: challenge, Best: others.Where(challenge.IsFor).Select(member => Reach(challenge, member)).DefaultIfEmpty().Max()));
        var outlook = new TeamOutlook(quest, Level, Team.Count, Character.Get.crew.FindAll(quest.CanSend));
        // Sorting a long list asks for the same people again and again.
        Dictionary<Crew, (float, float)> known = [];
        return (a, b) => TurnOf(a) != TurnOf(b) ? TurnOf(a).CompareTo(TurnOf(b)) : HelpOf(b).CompareTo(HelpOf(a)) is not 0 and var order ? order : Crew.CompareByCoreSum(a, b);

        (float, float) HelpOf(Crew member) => known.TryGetValue(member, out var help) ? help
            : known[member] = (outlook.With([.. others, member]), tasks.Where(task => task.Challenge.IsFor(member)).Sum(task => MathF.Max(0, Reach(task.Challenge, member) - task.Best)));
    }

    /// <summary>The most that somebody brings to a challenge, with the help of traits.</summary>
    private float Reach(Challenge challenge, Crew member) => challenge.CalculationHelper(member, Level).High;

    private void Decorate(CrewCard card) => card.Object.GetOrAdd<ExpeditionCrewCardDecorator>().Init(expedition, card);

    // The quest knows what tiredness takes away; in an expedition that is something else.
    private float EvaluateSkill(Crew crew, Skill skill) => crew.GetSkillValue(skill, includeTiredModifier: false) * quest!.GetCrewSkillModifier(crew);
}
