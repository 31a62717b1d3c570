using System.Diagnostics.CodeAnalysis;

public partial class Crew
{
    public sealed partial class Snapshot
    {
        /// <summary>
        /// Tells what a reply has changed about a crew member. The values of a comparison are there while
        /// <see cref="SameCrew"/> is true.
        /// </summary>
        public sealed class Diff
        {
            private Snapshot? _before;
            private Snapshot? _after;

            public bool SameCrew => _before is not null && _before.SameCrew(_after);
            public bool LeveledUp => IsComplete && _before.level != _after.level;
            public bool XpChanged => IsComplete && _before.xp != _after.xp;
            public bool EquipmentRankUp => IsComplete && _before.equipmentRank != _after.equipmentRank;
            public bool Immortalized => IsComplete && _after.isImmortal && !_before.isImmortal;
            public bool XpChangedWithNoLevelUp => XpChanged && !LeveledUp;

            /// <summary>The first slot that was empty and is not any more; -1 when there is none.</summary>
            public int SlotEquipped => IsComplete ? Array.FindIndex(Slots, slot => _after.slotEquipped[slot] && !_before.slotEquipped[slot]) : -1;

            /// <summary>The border of the new rank; -1 when it has not changed.</summary>
            public int NewRankBoarderIndex =>
                RankBoarderIndex(_after!.equipmentRank) is var border && border != RankBoarderIndex(_before!.equipmentRank) ? border : -1;

            public int ShipAccuracyDiff => _after!.shipBonus.accuracy - _before!.shipBonus.accuracy;
            public int ShipEvasionDiff => _after!.shipBonus.evasion - _before!.shipBonus.evasion;
            public int ShipCritChanceDiff => _after!.shipBonus.critChance - _before!.shipBonus.critChance;
            public int ShipCritBonusDiff => _after!.shipBonus.critBonus - _before!.shipBonus.critBonus;

            [MemberNotNullWhen(true, nameof(_before), nameof(_after))]
            private bool IsComplete => _before is not null && _after is not null;

            private static int[] Slots { get; } = [.. Enumerable.Range(0, SlotCount)];

            public void Take(Crew crew) => _after = crew.GenerateSnapshot();

            /// <summary>Makes the last snapshot the start of the next comparison.</summary>
            public void Backup() => (_before, _after) = (_after, null);

            public void Clear() => (_before, _after) = (null, null);

            public bool SlotUnlocked(Crew crew, int slot) =>
                crew.equipmentSlots![slot].level is var needed && _after!.level >= needed && _before!.level < needed;

            public SkillValue NewSkill(Skill skill) => _after!.skills[(int)skill];
            public int SkillDiff(Skill skill) => NewSkill(skill).core - OldSkill(skill).core;

            public bool HasProficiencyChange(Skill skill) => IsComplete && (ProficiencyMinDiff(skill) != 0 || ProficiencyMaxDiff(skill) != 0);
            public int ProficiencyMinDiff(Skill skill) => NewSkill(skill).range_min - OldSkill(skill).range_min;
            public int ProficiencyMaxDiff(Skill skill) => NewSkill(skill).range_max - OldSkill(skill).range_max;

            /// <summary>Two ranks share a border.</summary>
            public static int RankBoarderIndex(int rank) => rank / 2;

            private SkillValue OldSkill(Skill skill) => _before!.skills[(int)skill];
        }
    }
}
