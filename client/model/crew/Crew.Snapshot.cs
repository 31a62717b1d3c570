public partial class Crew
{
    public Snapshot GenerateSnapshot() => new()
    {
        id = id,
        level = level,
        rarity = rarity,
        xp = xp,
        equipmentRank = equipmentRank,
        isImmortal = IsImmortal,
        skills = Array.ConvertAll(Enum.GetValues<Skill>(), skill => (GetSkill(skill) ?? Snapshot.EmptySkillValue).DeepCopy()),
        slotEquipped = Array.ConvertAll(equipment, item => item != 0),
        shipBonus = new(shipBonus ?? new()),
    };

    /// <summary>The values of a crew member at one moment, as far as screens animate their changes.</summary>
    public sealed partial class Snapshot
    {
        public static readonly SkillValue EmptySkillValue = new();

        public int id = -1;
        public int level;
        public int rarity;
        public int xp;
        public int equipmentRank;
        public bool isImmortal;
        /// <summary>Skill values by the number of the skill; empty for a skill that the crew member lacks.</summary>
        public SkillValue[] skills = [];
        public bool[] slotEquipped = new bool[SlotCount];
        public CrewShipBonus shipBonus = new();

        public bool SameCrew(Snapshot? other) => other?.id == id;
    }
}
