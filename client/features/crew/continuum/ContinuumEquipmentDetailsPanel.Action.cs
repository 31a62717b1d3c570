/*
 * Carries out a press of the panel's button. OnAction chooses between removing, equipping and
 * crafting; crafting runs through a purchase popup to OnPurchaseConfirm, which goes on to Equip
 * with the new piece. Equip and Unequip end in Send, which leaves the panel on success. The
 * context travels as a parameter because the fields can change during each await, and comparing it
 * with _context tells whether the panel still serves the same slot.
 */
using Game.Archetype;
using Game.Archetype.Extensions;
using Game.CrewQuarters;
using Kelm.Scripts.Utility;

namespace Game.Continuum;

/// <remarks>What the button does: takes the piece off, puts it on, or makes it.</remarks>
public sealed partial class ContinuumEquipmentDetailsPanel
{
    private async void OnAction()
    {
        // OnExit clears both fields, so a press that arrives after it does nothing.
        if (_archetype is not { } archetype || _context is not { } context) return;
        // The order matches SetupActionButton, which keeps the label and the deed the same: a worn
        // piece comes off even when a spare copy is in the inventory.
        if (_relikitEquipped) await Unequip(context);
        else if (archetype.HasInventory()) await Equip(context, archetype, hasJustBeenMade: false);
        else Craft(context, archetype);
    }

    private async Task Unequip(EquipPanelContext context)
    {
        if (await Ask("RelikitRemoval", "RelikitRemovalDescription", "RelikitRemovalAgree", warns: true)) await Send(context, ItemMessages.UnequipRelikit(context.crew.id, context.index));
    }

    private async Task Equip(EquipPanelContext context, ContinuumEquipmentArchetype archetype, bool hasJustBeenMade)
    {
        // The first question is asked just after crafting, the second just when the slot is taken.
        // Declining either one enters this branch, and declining the first skips the second.
        if (hasJustBeenMade && !await Ask("ItemBuilt", "ItemBuiltMessageFull", "EquipItem", warns: false, archetype.name)
            || context.crew.IsAnyRelikitAtSlot(context.index) && !await Ask("RelikitWarning", "RelikitSlotFull", "EquipItem", warns: true, archetype.name))
        {
            if (context == _context) OnBack();
        }
        else if (context.crew.IsRelikitSlotLocked(context.index)) Refuse("ContinuumRelikitSlotLockTitle", "ContinuumRelikitSlotLock");
        else if (context.crew.IsEquipped(archetype)) Refuse("ContinuumMissionAlreadyEquippedTitle", "ContinuumMissionAlreadyEquipped");
        else if (Character.Get.FindSmallestStack(archetype.id) is { } stack) await Send(context, ItemMessages.Equip(context.crew.id, stack.id, context.index));
    }

    private void Craft(EquipPanelContext context, ContinuumEquipmentArchetype archetype)
    {
        // The check of the recipe tree gets this dictionary to fill, and BuildAll then works from
        // it.
        Dictionary<int, int> builds = [];
        if (archetype.CanCraft(directly: true)) Pay(archetype.CraftCost(), oneTap: false);
        else if (ConfigFromServer.RecipeTree.CanCraftIndirectly(archetype.id, builds: builds)) CraftingPanel.BuildAll(builds, cost => Pay(cost, oneTap: true));
        else ConfirmationPopupPanel.Tell("MissingComponents", "MissingComponentsMessage");

        // Nothing is crafted until the popup completes; oneTap tells the server whether the parts
        // are to be built along with the piece.
        void Pay(Cost? cost, bool oneTap) => PurchasePopupPanel.Build().Cost(cost, showCostOnButton: true).OnCompletion(() => OnPurchaseConfirm(context, archetype, oneTap)).Show();
    }

    private async void OnPurchaseConfirm(EquipPanelContext context, ContinuumEquipmentArchetype archetype, bool oneTap)
    {
        var reply = await ItemMessages.Craft(archetype.id, 0, 0, oneTap, archetype.Recipe?.validityHash ?? "").SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(RewardsUtils.BuildFromRelikit(archetype), displayTime: 1));
        // Set before the check below, so the controller learns of the crafting even when the
        // player has moved on.
        Controller.IsRelikitCrafted = true;
        // The player may have gone on to something else.
        if (context == _context && archetype == _archetype) await Equip(context, archetype, hasJustBeenMade: true);
    }

    /// <summary>A second press must find nothing to do.</summary>
    private async Task Send(EquipPanelContext context, NetMsg.Builder request)
    {
        _actionButton.Interactable = false;
        var reply = await request.SendAsync(lockUI: false);
        // With another context the button belongs to a newer Bind, which has enabled it itself.
        if (context == _context) _actionButton.Interactable = true;
        // The error check comes first, so a refusal is reported even after the player has left;
        // going back needs both success and the same context.
        if (!ErrorPanel.TryHandleError(reply) && context == _context) OnBack();
    }

    private static Task<bool> Ask(string title, string message, string confirm, bool warns, params object?[] values)
    {
        var question = ConfirmationPopupPanel.Build().TTitle(title).TMessage(message, values).ConfirmText(LanguageManager.Get(confirm)).CancelText(LanguageManager.Get("NotNow"));
        return (warns ? question.Warn() : question).ShowAsync();
    }

    private static void Refuse(string title, string message) => ErrorPanel.DoStandardError(LanguageManager.Get(title), LanguageManager.Get(message));
}
