/*
 * Fills a card from a crew member and keeps that member in Member, where a listener of OnChosen
 * can read whom the card stands for. Show leaves the chosen mark as it is; only Mark changes it.
 */
using Engine;

namespace App;

/// <summary>A crew member at a glance: portrait, name, stars and level, framed in the colour of the rarity.</summary>
public sealed class PortraitCard : Component
{
    private readonly Image portrait = null!;
    private readonly Text fullName = null!;
    private readonly Text stars = null!;
    private readonly Text level = null!;
    private readonly SceneObject chosen = null!;

    internal CrewMember Member { get; private set; } = null!;

    /// <summary>
    /// Belongs to the Button on the card's own object, which must therefore have one.
    /// </summary>
    public Signal OnChosen => Object.Get<Button>()!.OnClick;

    internal void Show(CrewMember member)
    {
        Member = member;
        portrait.Sprite = Pictures.Of("crew/" + member.Symbol);
        fullName.Value = member.Name;
        stars.Value = member.Stars;
        stars.Color = Theme.Color(member.RarityColor);
        level.Value = LanguageManager.Get("Gallery.ShortLevel", member.Level);
        Object.Get<Box>()!.EdgeColor = Theme.Color(member.RarityColor);
    }

    public void Mark(bool isChosen) => chosen.SetActive(isChosen);
}
