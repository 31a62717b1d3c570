using Game.Archetype;

/// <remarks>Who belongs to a collection, whether the player has them or not.</remarks>
public sealed partial class CryoCollection
{
    private const int ImmortalLevel = 100;

    public Signal MembersChanged { get; } = new();

    public List<Crew> CrewInCollection { get; private set; } = [];
    public int TotalCollectionCrew { get; private set; }

    /// <summary>How many of them are in storage or aboard now.</summary>
    public int TotalCrewOwned => CrewInCollection.Count(static member => Character.Get.GetStoredImmortal(member.archetypeId) is not null
        || Character.Get.crew.Exists(crew => crew.archetypeId == member.archetypeId && crew is { inBuyBackState: false, InOverFlow: false }));

    /// <summary>Finds the members of all collections, for a screen that tells how many there are.</summary>
    public static async Task PopulateCandidatesAsync(IReadOnlyList<CryoCollection> collections)
    {
        if (await CollectionMessages.FetchCrewAsync(lockUI: false) is { } archetypes) await PopulateCandidatesAsync(collections, archetypes);
    }

    /// <summary>Finds them among the given crew, for one collection a frame.</summary>
    public static async Task PopulateCandidatesAsync(IReadOnlyList<CryoCollection> collections, IReadOnlyList<CrewArchetype> archetypes)
    {
        // Another reply may bring others meanwhile.
        foreach (var collection in collections.ToArray())
        {
            collection.Compile(archetypes);
            await Loop.NextFrame();
        }
    }

    /// <summary>The given crew as the player has them: in storage, aboard, or not at all.</summary>
    public static List<Crew> CompileCandidateList(IEnumerable<CrewArchetype> archetypes)
    {
        var best = new Dictionary<int, Crew>();
        foreach (var member in Character.Get.crew)
        {
            if (member.inBuyBackState || member.InOverFlow) continue;
            if (!best.TryGetValue(member.archetypeId, out var known) || !known.IsImmortal && member.rarity >= known.rarity && member.level >= known.level)
                best[member.archetypeId] = member;
        }
        return
        [
            .. archetypes.Select(archetype => Character.Get.GetStoredImmortal(archetype.id) is not null ? MakeMockCrew(archetype, isImmortal: true)
                : best.GetValueOrDefault(archetype.id) ?? MakeMockCrew(archetype, isImmortal: false)),
        ];
    }

    /// <summary>Stands for somebody who is not aboard: in storage, or nobody whom the player has.</summary>
    public static Crew MakeMockCrew(CrewArchetype archetype, bool isImmortal)
    {
        var crew = new UnownedCrew
        {
            id = -1,
            symbol = archetype.symbol,
            shortName = archetype.ShortName,
            name = archetype.Name,
            flavor = archetype.Flavor,
            icon = archetype.Icon,
            portrait = archetype.Portrait,
            full_body = archetype.FullBody,
            maxRarity = archetype.MaxRarity,
            traits = [.. archetype.Traits],
            traits_hidden = [.. archetype.TraitsHidden],
            archetypeId = archetype.id,
            AvatarSkills = [.. archetype.Skills],
        };
        if (isImmortal) (crew.level, crew.equipment, crew.rarity) = (ImmortalLevel, [1, 1, 1, 1], crew.maxRarity);
        return crew;
    }

    private void Compile(IEnumerable<CrewArchetype> archetypes)
    {
        CrewInCollection = CompileCandidateList(archetypes.Where(InCollection));
        TotalCollectionCrew = CrewInCollection.Count;
        MembersChanged.Raise();
    }
}
