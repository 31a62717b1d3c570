using Game;

/// <summary>Which crew members can go on the mission, and how fast they are.</summary>
public sealed partial class GalaxyMission
{
    /// <summary>The picture of the crew member who is on the mission.</summary>
    public ImageRef? CrewIconAddress => Character.Get.FindCrew(crewId)?.icon;

    /// <summary>The speed of a crew member: the best of the required skills, raised for each bonus trait.</summary>
    public int CalculateProgressSpeedForCrew(Crew crew, Item? item)
    {
        var bonuses = item is { Type: ItemType.ShuttleConsumable } ? item.bonuses : null;
        var speed = 0;
        foreach (var skill in (requiredSkills ?? []).Select(name => name.ToSkill()))
        {
            if (!crew.HasSkill(skill)) continue;
            var value = (int)crew.GetSkillValue(skill, includeTiredModifier: true);
            if (value >= 1 && bonuses?.GetValueOrDefault(skill) is { } bonus) value += bonus.core;
            speed = Math.Max(speed, value);
        }

        switch (bonusTraits?.Count(trait => crew.HasTrait(trait, includeHidden: true)) ?? 0)
        {
            case 0: return speed;
            case 1: return (int)(speed * 1.5f);
            case 2: return speed * 2;
            default:
                Log.Error("Unexpected >2 traits matched");
                return speed;
        }
    }

    /// <summary>Whether a crew member has enough of the required skills. A mission without any takes nobody.</summary>
    public bool MeetsRequirements(Crew crew) =>
        requiredSkills is { Count: > 0 } && requiredSkills.Count(name => crew.HasSkill(name.ToSkill())) >= minRequirementsThreshold;
}
