/// <summary>Adds to a crew card what matters at battle stations: whether somebody strengthens the ship with a skill.</summary>
[Attached]
public sealed class CrewCardBattleStations : Component
{
    private SkillDisplay? bonusIndicator;
    private SceneObject? bonusEffects;

    protected override void OnCreated() => ShowBonus(false);

    public void ShowBonus(bool show) => bonusEffects?.SetActive(show);

    public void SetBonus(Skill skill)
    {
        var hasBonus = Get<CrewCard>()?.crew is { HasShipBonus: true } crew && crew.HasSkill(skill);
        bonusIndicator?.Object.SetActive(hasBonus);
        if (hasBonus) bonusIndicator?.Set(skill);
    }
}
