namespace Conflict;

/// <summary>A skill check in a conflict's grid, with the challenges that it leads to.</summary>
public sealed partial class Challenge : ISerializable
{
    public int id;
    public int grid_x;
    public int grid_y;
    public Skill skill;
    public int difficulty;
    public string? name;
    public ImageRef? image;
    /// <summary>What a critical success gives.</summary>
    public CriticalReward? critical;
    public List<int> children = [];
    /// <summary>The conditions of the challenge. Any open lock is enough.</summary>
    public List<Lock> locks = [];
    public List<TraitBonus> trait_bonuses = [];
    public int[] difficulty_by_mastery = new int[3];

    public ChallengeContainer? container;
    public readonly List<Challenge> parentChallenges = [];
    public readonly List<Challenge> childChallenges = [];

    public int CriticalThreshold => critical?.threshold ?? 0;
    public bool HasRewards => critical is not null;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("grid_x", ref grid_x);
        s.Serialize("grid_y", ref grid_y);
        s.SerializeEnum("skill", ref skill);
        s.Serialize("difficulty", ref difficulty);
        s.Serialize("name", ref name);
        s.Serialize("image", ref image);
        s.Serialize("critical", ref critical);
        s.SerializeList("children", ref children);
        s.SerializeList("locks", ref locks);
        s.SerializeList("trait_bonuses", ref trait_bonuses);
        s.SerializeArray("difficulty_by_mastery", ref difficulty_by_mastery);
        foreach (var condition in locks) condition.challenge = this;
    }

    public Challenge? FindChild(int childId) => childChallenges.Find(child => child.id == childId);

    /// <summary>Links the challenges of a grid anew.</summary>
    internal static void ConnectLinks(ChallengeContainer container, List<Challenge> challenges)
    {
        // A run is loaded again and again, so old links must not add up.
        foreach (var challenge in challenges) challenge.parentChallenges.Clear();
        foreach (var challenge in challenges) challenge.ConnectLinks(container);
    }

    private void ConnectLinks(ChallengeContainer grid)
    {
        container = grid;
        childChallenges.Clear();
        foreach (var child in children)
        {
            if (grid.FindChallengeById(child) is not { } challenge) continue;
            childChallenges.Add(challenge);
            challenge.parentChallenges.Add(this);
        }
    }
}
