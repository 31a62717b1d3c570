namespace Game.ShipCollection;

/// <summary>All that there is to know about a ship: her story, her traits, her exact values, and what she can do in battle.</summary>
public sealed class ShipCardDetails : Component
{
    private readonly ScrollView scrollView = null!;
    private readonly Text nameTxt = null!;
    private readonly RarityDisplay rarityDisplay = null!;
    private readonly Text descriptionTxt = null!;
    private readonly Text traitsTxt = null!;
    private readonly Text advancedStatsTxt = null!;
    private readonly SceneObject noActions = null!;
    private readonly List<ShipDisplayActionCard> actionCards = [];

    public void Set(ShipPreviewModel model)
    {
        var ship = model.Ship;
        scrollView.VerticalPosition = 1;
        nameTxt.Value = ship.name;
        rarityDisplay.SetRarity(ship.rarity, ship.rarity);
        descriptionTxt.Value = ship.flavor;
        traitsTxt.Value = ship.LocalizedTraitsArray();
        advancedStatsTxt.Value = ship.GetAdvancedStatString();
        noActions.SetActive(ship.actions.Length == 0);
        actionCards.FillFixedComponents(ship.actions, static (card, action) => card.Set(action));
    }
}
