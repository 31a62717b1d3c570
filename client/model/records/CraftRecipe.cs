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

        public List<Skill> GetAllSkills() => [.. skills.SelectMany(group => group).Distinct().Select(Enum.Parse<Skill>)];

        public void Serialize(IStreamSerializer s)
        {
            SkillValue.SerializeSkillsArrays(s, ref skills);
            s.SerializeOrEmpty("trait_bonuses", ref trait_bonuses);
        }
    }
}
