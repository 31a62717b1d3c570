using Game;

public sealed partial class Shuttle
{
    /// <summary>A seat of a shuttle, and the skills and traits that it asks for.</summary>
    public sealed class Slot : ISerializable
    {
        public int level;
        public string? required_trait;
        /// <summary>Groups of skills by their names. The group in which a crew member is best counts.</summary>
        public List<string[]> skills = [];
        public Dictionary<string, int> trait_bonuses = [];
        private Shuttle? _shuttle;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("level", ref level);
            s.Serialize("required_trait", ref required_trait);
            s.SerializeOrEmpty("trait_bonuses", ref trait_bonuses);
            SkillValue.SerializeSkillsArrays(s, ref skills);
        }

        public void SetShuttle(Shuttle shuttle) => _shuttle = shuttle;

        public bool ValidateCrew(Crew crew) =>
            crew.activeLocation.status is CrewActiveStatus.Idle or CrewActiveStatus.PendingOnShuttle
            && crew.level >= level
            && (string.IsNullOrEmpty(required_trait) || crew.HasTrait(required_trait, includeHidden: true));

        /// <summary>The worth of a crew member in this seat, with an item that the shuttle takes along.</summary>
        public float CalcSkillValue(Crew? crew, Item? consumable = null)
        {
            if (crew is null) return 0;
            var value = skills.Select(group => GroupValue(crew, [.. group.Select(name => name.ToSkill())], consumable)).DefaultIfEmpty().Max();
            value += trait_bonuses.Where(bonus => crew.HasTrait(bonus.Key, includeHidden: true)).Sum(bonus => bonus.Value);
            return value * GetBonusMultiplier(crew);
        }

        /// <summary>How much an event favours the crew member; 1 for not at all.</summary>
        public float GetBonusMultiplier(Crew crew) => _shuttle?.gameEventData?.crew_bonuses.GetValueOrDefault(crew.symbol, 1) ?? 1;

        // The best skill counts whole, the others in part.
        private static float GroupValue(Crew crew, Skill[] group, Item? consumable)
        {
            float[] values = [.. group.Select(skill => crew.GetSkillValue(skill, includeTiredModifier: true)).OrderDescending()];
            var bonus = consumable?.bonuses?.Where(entry => group.Contains(entry.Key)).Sum(entry => entry.Value.core) ?? 0;
            return values.FirstOrDefault() + values.Skip(1).Sum() * ConfigFromServer.Instance.shuttle_adventures.secondary_skill_percentage + bonus;
        }
    }
}
