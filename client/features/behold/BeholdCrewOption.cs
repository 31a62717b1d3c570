/*
 * Fills a card with an offered crew member and compares it with what the player already has. Bind
 * comes first: through the base it stores the option, which Explain reads later, and makes the
 * card transparent until Show fades it in. The particles start when that tween completes, and Hide
 * stops them while the card fades out.
 */
using Kelm.Scripts.CaptainsBridge;

namespace Game.Behold;

/// <summary>A crew member to choose, with the best that the player has of the same.</summary>
public sealed class BeholdCrewOption : BeholdOptionDisplay
{
    private static readonly Color _frozenColor = Color.Parse("#89C6FF");
    private static readonly Color _unownedColor = Color.Parse("#D04444");

    private WebSprite _crewImage = null!;
    private Text _crewName = null!;
    private Text _unownedTxt = null!;
    private SceneObject _bestOwned = null!;
    private RarityDisplay _bestOwnedRarity = null!;
    private List<SkillDisplay> _crewSkills = null!;
    private RarityDisplay _crewRarity = null!;
    private Particles _crewParticles = null!;
    private TargetsColorController _rarityVFX = null!;

    /// <summary>The most stars of those that the player has.</summary>
    public static int FindBestOwnedRarity(string? symbol) =>
        Character.Get.crew.Where(member => member.symbol == symbol && !member.inBuyBackState).Select(member => member.rarity).DefaultIfEmpty().Max();

    public override void Bind(Reward option)
    {
        base.Bind(option);
        _crewImage.ImageRef = option.fullBody ?? option.portrait ?? option.icon;
        _crewName.Value = option.fullName ?? "";
        _crewRarity.SetRarity(option.rarity, option.rarity);
        // The offered value goes through the captain's buff for that skill and is rounded to a
        // whole number, halves to the even one: 10.5 shows as 10.
        _crewSkills.FillFixedComponents(option.skillEntries, static (display, offered) => display.Set(offered.skill, AboardThisShip(offered)));
        // Rarity counts from 1 and the index from 0, so 5 stars select index 4.
        _rarityVFX.selectedIndex = option.rarity - 1;

        var (best, isFrozen) = (FindBestOwnedRarity(option.symbol), Character.Get.FindStoredImmortalQuantityForId(option.id) > 0);
        // Frozen wins over owned: with a three-star member aboard and another one frozen, the card
        // says "Frozen" and hides the stars. The best is 0 when the player has none.
        var isOwned = best > 0 && !isFrozen;
        _bestOwned.SetActive(isOwned);
        _unownedTxt.Object.SetActive(!isOwned);
        // Capped at the offered rarity, so a best of 5 against an offer of 4 shows 4 of 4.
        _bestOwnedRarity.SetRarity(Math.Min(best, option.rarity), option.rarity);
        (_unownedTxt.Key, _unownedTxt.Color) = isFrozen ? ("Frozen", _frozenColor) : ("Unowned", _unownedColor);
    }

    public override Tween Show(double delay) => base.Show(delay).OnComplete(_crewParticles.Play);

    public override void Hide()
    {
        base.Hide();
        _crewParticles.Stop();
    }

    /// <summary>A reward says what they can do anywhere; the captain's buffs count from the first moment on.</summary>
    private static int AboardThisShip(SkillEntry offered) =>
        (int)MathF.Round(Character.Get.EvaluateBuff($"{SkillUtil.ToString(offered.skill)}_core", offered.value));

    private void Explain() => ItemInfoPopup.ShowCrew(Option!.symbol!, enableRoutes: false).Forget();
}
