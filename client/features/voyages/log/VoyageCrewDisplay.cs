using Game;
using ServerState.Voyage;

namespace Voyages;

/// <summary>Somebody aboard: the place, what they can do there, and the trait that suits it. A press tells more.</summary>
public sealed class VoyageCrewDisplay : Component
{
    private readonly WebSprite portrait = null!;
    private readonly Text slotTitle = null!;
    private readonly Text nameText = null!;
    private readonly SkillDisplay skill = null!;
    private readonly SceneObject bonusGroup = null!;
    private readonly Text traitText = null!;

    private OwnedCrew? _member;

    public void SetCrew(VoyageCrewSlot slot, OwnedCrew member)
    {
        _member = member;
        portrait.ImageRef = member.portrait;
        slotTitle.Value = slot.name ?? "";
        nameText.SetPlain(member.ShortName);
        skill.Set(slot.skill, member.GetBuffedSkillValue(slot.skill)?.Average ?? 0);
        var isMatched = !string.IsNullOrEmpty(slot.trait) && member.HasTrait(slot.trait, includeHidden: true);
        bonusGroup.SetActive(isMatched);
        if (isMatched) traitText.Value = $"{slot.trait!.ToLocalizedTrait()} +{VoyageService.Instance.VoyagesMatchedCrewTraitBonus}";
    }

    private void Explain()
    {
        if (_member is { } member) ItemInfoPopup.ShowCrew(member.symbol, enableRoutes: false).Forget();
    }
}
