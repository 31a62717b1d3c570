using System.Globalization;

namespace Game;

/// <summary>How far one crew member has come. What has no instance reads as a fresh and idle one.</summary>
public interface ICrewInstance
{
    int InstanceId => 0;
    int Rarity => 1;
    int Level => 0;
    int Exp => 0;
    CrewPassiveStatus PassiveStatus => CrewPassiveStatus.Idle;
    CrewActiveStatus ActiveStatus => CrewActiveStatus.Idle;
    bool IsImmortal => false;
    bool IsFrozen => false;
    bool IsExpiring => false;
    bool IsTired => false;
    bool InBuyBackState => false;

    /// <summary>The crew member belongs to another player.</summary>
    bool IsBorrow => false;

    bool IsFavorite => false;
    bool IsFullEquipped => false;

    /// <summary>Skill values by the names of the skills, with all that raises them.</summary>
    IReadOnlyDictionary<string, SkillValue> BuffedSkillValues { get; }

    string DisplayedLevelString => Level.ToString(CultureInfo.InvariantCulture);
}
