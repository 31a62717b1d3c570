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

    /// <param name="bonus">The antimatter that the member has brought.</param>
    /// <param name="hasWishes">Whether places want people of a kind. Those of events don't.</param>
    public void SetCrew(VoyageCrewSlot slot, OwnedCrew member, int bonus, bool hasWishes)
    {
        _member = member;
        portrait.ImageRef = member.portrait;
        slotTitle.Value = slot.name ?? "";
        nameText.SetPlain(member.ShortName);
        skill.Set(slot.skill, member.GetBuffedSkillValue(slot.skill)?.Average ?? 0);
        bonusGroup.SetActive(bonus > 0);
        var isMatched = hasWishes && slot.trait is { Length: > 0 } trait && member.HasTrait(trait, includeHidden: true);
        traitText.Value = isMatched ? $"{slot.trait!.ToLocalizedTrait()} +{bonus}" : $"+{bonus}";
    }

    private void Explain()
    {
        if (_member is { } member) ItemInfoPopup.ShowCrew(member.symbol, enableRoutes: false).Forget();
    }
}
