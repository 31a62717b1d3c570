/// <summary>What all who go on a voyage can do together in one skill.</summary>
public sealed class VoyageSkillSum : Component
{
    private const float Growth = 1.1f;
    private const double GrowthTime = 0.75;

    private readonly SkillDisplay display = null!;
    private readonly SceneObject firstStar = null!;
    private readonly SceneObject secondStar = null!;
    private readonly Box glow = null!;

    public Skill Skill => display.skill;

    public void Set(Skill skill, bool isFirst, bool isSecond)
    {
        display.Set(skill, 0);
        firstStar.SetActive(isFirst);
        secondStar.SetActive(isSecond);
        glow.Color = glow.Color.WithAlpha(0);
    }

    /// <summary>A sum that has grown swells, and is lit for a moment.</summary>
    public void Show(int value)
    {
        var hasGrown = value > display.Value;
        display.Value = value;
        if (!hasGrown) return;
        Tweens.Kill(Transform);
        Transform.LocalScale = Vector3.One * Growth;
        Transform.TweenScale(1, GrowthTime).Ease(Ease.OutCubic);
        glow.Color = glow.Color.WithAlpha(0.3f);
        glow.TweenAlpha(0, GrowthTime);
    }
}
