/*
 * Shows one skill with its value, gives it a star and pulses an alert picture. Show has to come
 * first, since Skill reads what it sets, and it also puts the alert out.
 */
namespace Voyages;

/// <summary>One skill of the whole crew, which lights up while it is tested.</summary>
public sealed class VoyageSkillCheckEffect : Component
{
    private readonly SkillDisplay display = null!;
    private readonly SceneObject alertImg = null!;
    private readonly SceneObject firstStar = null!;
    private readonly SceneObject secondStar = null!;

    public Skill Skill => display.skill;

    public void Show(Skill skill, int value, bool isFirst, bool isSecond)
    {
        display.Set(skill, value);
        firstStar.SetActive(isFirst);
        // A skill flagged as both first and second keeps only the first star.
        secondStar.SetActive(isSecond && !isFirst);
        StopEffect();
    }

    public void DoEffect()
    {
        alertImg.SetActive(true);
        Tweens.Complete(alertImg.Rect);
        alertImg.Rect.PunchScale(new(0.3f, 0.3f, 0), 1, vibrations: 0, elasticity: 0);
    }

    public void StopEffect() => alertImg.SetActive(false);
}
