/*
 * Shows one demand of an order as owned against needed, and picks what a press does. Set stores
 * the context and draws the tile; Press works the state out again from the player's present items,
 * so it may differ from what was drawn. Crafting and searching are both handed to GatherQuestPanel
 * through the static methods.
 */
using Game.Archetype;

/// <summary>One thing that an order asks for, with the way to it.</summary>
public sealed class GatherQuestSlot : Component
{
    private readonly ItemDisplay itemTile = null!;
    private readonly Text nameText = null!;
    private readonly Text ownedAmount = null!;
    private readonly Text goalAmount = null!;
    private readonly SceneObject statusGroup = null!;
    private readonly Image statusImage = null!;

    private SpecialistCraftPanelContext _context = null!;
    private ItemArchetype _archetype = null!;

    private Demands.Demand Demand => _context.Demand;

    /// <summary>What is left for this one when earlier demands for the same thing have had theirs.</summary>
    private int Owned => Math.Max(0, Character.Get.GetItemCount(Demand.archetypeId)
        - Enumerable.Range(0, _context.slotIndex).Select(i => _context.adventure.demands[i]).Where(earlier => earlier.archetypeId == Demand.archetypeId).Sum(earlier => earlier.count));

    public static void OpenCraftPanel(SpecialistCraftPanelContext context) => GatherQuestPanel.OpenSpecialistCrafting(context);

    public static void OpenGetPanel(ItemArchetype archetype) => GatherQuestPanel.OpenItemGet(archetype);

    public void Set(SpecialistCraftPanelContext context, ItemArchetype archetype)
    {
        (_context, _archetype) = (context, archetype);
        itemTile.Set(archetype, useDefaultClickHandler: false);
        nameText.Value = archetype.name;
        // Owned leaves out what earlier slots of the same order claim. With 10 held and an earlier
        // demand for 6 of the same item, this slot has 4; with 5 held it has 0, not -1.
        var (owned, count) = (Owned, Demand.count);
        ownedAmount.Value = FormatUtil.FormatAmount(owned);
        goalAmount.Value = " / " + FormatUtil.FormatAmount(count);
        statusGroup.SetActive(owned < count);
        if (owned >= count)
        {
            ownedAmount.Color = goalAmount.Color = UIConfig.UIColor.Green;
            return;
        }
        // Only the shortfall has to be craftable: with 4 of 6 owned, the recipe tree is asked
        // about 2.
        var canBeMade = IsCraftable && ConfigFromServer.RecipeTree.CanCraftIndirectly(archetype.id, multiplier: count - owned);
        statusImage.Sprite = Sprites.Find(canBeMade ? "craft" : "search");
        statusImage.Color = canBeMade ? UIConfig.UIColor.Orange : 2.ToRarityColor();
        ownedAmount.Color = goalAmount.Color = canBeMade ? UIConfig.UIColor.Orange : UIConfig.UIColor.RedIncomplete;
    }

    /// <summary>
    /// Being of a craftable type isn't enough; the archetype must also report that it can be
    /// crafted.
    /// </summary>
    private bool IsCraftable => _archetype is ICraftableItemArchetype craftable && craftable.IsCraftable();

    private void Press()
    {
        // The order of the checks matters: a filled demand comes first, then crafting, and the
        // message for golden_octopus orders is reached only by items that can't be crafted.
        if (Owned >= Demand.count) ConfirmationPopupPanel.Tell("ObtainDemandsFullTitle", "ObtainDemandsFullMessage");
        else if (IsCraftable) OpenCraftPanel(_context);
        else if (_context.adventure.golden_octopus) ConfirmationPopupPanel.Tell("Obtain", "ObtainRareCraftItem");
        else OpenGetPanel(_archetype);
    }
}
