using Game;
using Game.Extensions;

/// <summary>Finds crew members, and tells what they are worth.</summary>
public sealed partial class Character
{
    private readonly RecordIndex<int, OwnedCrew> _crewById = new(member => member.id);

    public bool HasCrewInBuyBack => crew.Exists(member => member.inBuyBackState);

    /// <summary>The number of crew members, with those for whom there is no room.</summary>
    public int CrewCountWithOverFlow => crew.Count(member => !member.inBuyBackState);

    public OwnedCrew? FindCrew(int crewId) => crewId == 0 ? null : _crewById.FindFirst(crew, crewId);

    public UnownedCrew? FindBorrowedCrew(int crewId) => crewBorrows.Find(member => member.id == crewId);

    public OwnedCrew? TryToFindFirstCrewWithSymbol(string crewSymbol) => _crewBySymbol.FindFirst(crew, crewSymbol);

    public bool IsCrewShared(Crew member) => crewShares.Exists(share => share.id == member.id);

    public List<Crew>? FindCrewOnShuttle(long shuttleId) => shuttleId == 0 ? null
        : [.. crew.Concat<Crew>(crewBorrows).Where(member => member.activeLocation is { status: CrewActiveStatus.OnShuttle } at && at.id == shuttleId)];

    public OwnedCrew? FindCrewWithHighestSkill(Skill skill) => crew.MaxBy(member => member.GetSkillValue(skill, true));

    /// <summary>Whether the most skilled crew member can reach the difficulty with luck.</summary>
    public bool HasCrewCapableOf(Skill skill, int difficultyAndThreshold) =>
        FindCrewWithHighestSkill(skill)?.GetSkill(skill) is { } value && value.core + value.range_max >= difficultyAndThreshold;

    /// <summary>A selection of the same size, in which borrowed crew members come first.</summary>
    public List<Crew>? FillInCrewBorrows(Crew[]? crewToFillIn)
    {
        if (crewToFillIn is null) return null;
        List<Crew> filled = [.. crewBorrows.Take(crewToFillIn.Length)];
        var owned = crewToFillIn.Where(member => FindBorrowedCrew(member.id) is null);
        filled.AddRange(owned.Take(crewToFillIn.Length - filled.Count));
        return filled;
    }

    public List<CrewLevelPair> FindCrewWhichCanEquip(int archetypeId) =>
    [
        .. crew.Select(member => new CrewLevelPair(member, member.CanEquipLevel(archetypeId))).Where(pair => pair.level >= 0),
    ];

    /// <summary>The items that no crew member can use at its rank.</summary>
    public HashSet<int> EquipmentNotUsefulToCrew(int[] archetypeIds)
    {
        HashSet<int> useless = [.. archetypeIds];
        foreach (var member in crew)
        {
            if (useless.Count == 0) break;
            member.RemoveUsefulEquipment(useless);
        }
        return useless;
    }

    public void ClearAllTiredCrew()
    {
        foreach (var member in crew) member.Tired = false;
    }

    /// <summary>The honor that dismissing a crew member brings, and buying it back costs.</summary>
    public int GetHonorValueOfCrew(IDisplayableCrew member, ICrewInstance instance) =>
        dismissHonorPerStar![member.MaxRarity - 1] * instance.Rarity;

    public List<Reward> CreateRewardsForSellingCrew(IDisplayableCrew member, ICrewInstance instance) =>
    [
        new()
        {
            type = Reward.Type.currency,
            quantity = GetHonorValueOfCrew(member, instance),
            icon = Currency.Honor.ToIconRef(),
            name = Currency.Honor.ToLocalizedName(),
            flavor = Currency.Honor.ToLocalizedFlavor(),
        },
    ];

    public Cost CreateCostForCrewBuyBack(IDisplayableCrew member, ICrewInstance instance) =>
        new(GetHonorValueOfCrew(member, instance), Currency.Honor);

    public Cost CreateCostForCrewBuyBack(Crew member) => CreateCostForCrewBuyBack(member, member);
}
