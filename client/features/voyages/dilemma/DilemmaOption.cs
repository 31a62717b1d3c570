using ServerState.Voyage;

namespace Voyages;

/// <summary>An answer to a dilemma: what is done, by whom, and with which skill. One that nobody can give says so.</summary>
public sealed class DilemmaOption : Component
{
    private readonly Button button = null!;
    private readonly Text optionTxt = null!;
    private readonly WebSprite crew = null!;
    private readonly Image skillImg = null!;
    private readonly SceneObject optionEmpty = null!;
    private readonly Text lockedTxt = null!;

    private Action? _choose;

    /// <summary>Whether the dilemma has an answer for this place.</summary>
    public bool IsUsed { get; set; }

    public void Set(DilemmaResolution answer, OwnedCrew? member, Action choose)
    {
        _choose = choose;
        var skill = (answer.skill ?? "").ToSkill();
        optionTxt.Value = answer.option ?? "";
        (skillImg.Sprite, skillImg.Color) = (SkillSpriteSet.FindSkillIcon(skill), SkillSpriteSet.FindSkillColor(skill));
        crew.Object.SetActive(member is not null && !answer.locked);
        crew.ImageRef = member?.portrait;
        button.Interactable = !answer.locked;
        optionEmpty.SetActive(answer.locked);
        lockedTxt.SetTextLocalized("VoyageDilemmaLocked", SkillUtil.ToLocalizedName(skill, true));
    }

    private void Choose() => _choose?.Invoke();
}
