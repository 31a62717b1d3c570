public sealed class CraftRecipe : ISerializable
{
    public RecipeDemand[] demands = [];
    /// <summary>Goes back to the server with the order to craft, which then knows what the player has seen.</summary>
    public string? validityHash;
    public Jackpot? jackpot;

    public bool RequiresCrew => jackpot is not null;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("demands", ref demands);
        s.Serialize("jackpot", ref jackpot);
        s.Serialize("validity_hash", ref validityHash);
    }

    /// <summary>What a skilled crew member can win on top.</summary>
    public sealed class Jackpot : ISerializable
    {
        /// <summary>Groups of skill names. The best group counts, with the average of its skills.</summary>
        public List<string[]> skills = [];
        public Dictionary<string, float> trait_bonuses = [];
        public List<Reward> reward = [];

        public List<Skill> GetAllSkills() => [.. skills.SelectMany(group => group).Distinct().Select(Enum.Parse<Skill>)];

        /// <summary>What a crew member can do for it: the best group, and more for whom a running event favours.</summary>
        public float CalcSkillValue(Crew? crew, GameEvent? gameEvent) => crew is null ? 0
            : skills.Select(group => group.Average(skill => crew.GetSkillValue(skill.ToSkill(), includeTiredModifier: true))).Append(0).Max() * GetBonusMultiplier(crew, gameEvent);

        public static float GetBonusMultiplier(Crew crew, GameEvent? gameEvent) => gameEvent?.GatherContent?.crew_bonuses.GetValueOrDefault(crew.symbol, 1) ?? 1;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeList("reward", ref reward);
            SkillValue.SerializeSkillsArrays(s, ref skills);
            s.SerializeOrEmpty("trait_bonuses", ref trait_bonuses);
        }
    }
}
