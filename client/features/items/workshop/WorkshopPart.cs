/*
 * Shows one demand of a recipe, green when enough is owned, orange when the rest can be made, and
 * red otherwise. Set picks the colour and gives it to the tile, the text and the frame;
 * WorkshopCables reads it from here for the cable.
 */
using Game.Archetype;

/// <summary>A part of a recipe: how many of it there are and are needed, and what can be done about it.</summary>
public sealed class WorkshopPart : Component
{
    private ItemDisplay tile = null!;
    private Text statusTxt = null!;
    private Box frame = null!;
    private SceneObject chosenGroup = null!;

    public ItemArchetype? Archetype { get; private set; }
    public int Owned { get; private set; }
    public int Needed { get; private set; }
    public Color Color { get; private set; }
    public bool IsEnough => Owned >= Needed;

    public bool IsChosen { set => chosenGroup.SetActive(value); }

    public void Set(ItemArchetype archetype, int owned, int needed, Action onClick)
    {
        (Archetype, Owned, Needed) = (archetype, owned, needed);
        // IsEnough compares Owned with Needed, so both have to be assigned before this. The recipe
        // tree is asked only when something is missing.
        var canBeBuilt = !IsEnough && ConfigFromServer.RecipeTree.CanCraftIndirectly(archetype.id);
        Color = IsEnough ? UIConfig.UIColor.Green : canBeBuilt ? UIConfig.UIColor.Orange : UIConfig.UIColor.RedIncomplete;
        tile.SetForCraft(archetype, owned, needed, Color, onClick);
        if (IsEnough) statusTxt.SetTextLocalized("PartOwned");
        else if (canBeBuilt) statusTxt.SetTextLocalized("PartBuildable");
        else statusTxt.SetTextLocalized("PartMissing", needed - owned);
        statusTxt.Color = Color;
        (frame.EdgeColor, frame.EdgeTo) = (Color, Color.WithAlpha(0.35f));
    }
}
