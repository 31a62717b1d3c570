/// <summary>The ship that is chosen for a skirmish, or an empty place for one.</summary>
public sealed class SkirmishSelectionShip : Component
{
    private readonly Text hullAmountTxt = null!;
    private readonly Text shieldAmountTxt = null!;
    private readonly Text bonusShipTxt = null!;
    private readonly Text nameTxt = null!;
    private readonly RarityDisplay rarityDisplay = null!;
    private readonly SceneObject shipGroup = null!;
    private readonly SceneObject plusIcon = null!;
    private readonly Particles bonusShipFX = null!;
    private readonly Image bonusHullIcon = null!;
    private readonly WebSprite shipSprite = null!;

    /// <summary>For a ship that is stronger in the event, and for any other.</summary>
    public Color matchedColor { get; set; }
    public Color unmatchedColor { get; set; }

    /// <param name="bonusHull">What the event adds to her hull.</param>
    public void SetShip(Ship? ship, int bonusHull)
    {
        shipGroup.SetActive(ship is not null);
        plusIcon.SetActive(ship is null);
        shipSprite.ImageRef = ship?.icon;
        if (ship is null || bonusHull < 1) bonusShipFX.Stop();
        else bonusShipFX.Play();
        if (ship is null) return;
        nameTxt.Value = ship.name;
        rarityDisplay.SetRarity(ship.rarity, ship.rarity);
        hullAmountTxt.Value = FormatUtil.FormatAmount((int)ship.hull);
        shieldAmountTxt.Value = FormatUtil.FormatAmount(ship.shields);
        bonusShipTxt.Value = LanguageManager.Get("SkirmishShipBonus") + (bonusHull < 1 ? "" : $" +{FormatUtil.FormatAmount(bonusHull)}");
        bonusShipTxt.Color = bonusHullIcon.Color = bonusHull < 1 ? unmatchedColor : matchedColor;
        Transform.PunchScale(new(0.04f, 0.04f, 0), 0.3, 1);
    }
}
