using Game.Archetype;

namespace Game.CrewQuarters;

/// <remarks>The ways to equipment that the player doesn't have: the workshop, and where things can be got.</remarks>
public sealed partial class CrewQuartersEquipmentPanelsController
{
    private ItemGetPanel _itemGetPanel = null!;

    /// <summary>Set by the screen, which it covers.</summary>
    public CraftingPanel? CraftingPanel
    {
        get;
        set
        {
            field = value!;
            field.OnClose.Add(CraftingClosed);
            field.OnCraftRoot.Add(CraftedRoot);
            field.OnFollowSource.Add(CloseCrewQuarters);
        }
    }

    public bool IsMaking => CraftingPanel is { isEntered: true };

    /// <summary>Leads back to what is being made, or else to the slot; null while neither is open.</summary>
    public QuestContext? FindWayBack() => (QuestContext?)CraftingPanel?.FindWayBack() ?? _equipItemPanel.OpenSlot;

    /// <summary>Opens the workshop, at the place in the recipes that the context names.</summary>
    public void DoCraftWithContext(CraftPanelContext context)
    {
        _itemGetPanel.Close();
        CraftingPanel!.Open(context);
        Changed.Raise();
    }

    /// <summary>Shows where an item can be got that nobody can make.</summary>
    public void OnGet(EquipPanelContext context, ItemArchetype archetype)
    {
        CraftingPanel!.Close();
        _itemGetPanel.Open(context, archetype);
        _equipItemPanel.DimAndDisable(true);
    }

    public void CloseLeftSubPanels()
    {
        CraftingPanel?.Close();
        _itemGetPanel.Close();
    }

    // Both when the player backs out of it and when it has closed.
    private void CraftingClosed()
    {
        if (IsMaking)
        {
            CraftingPanel!.Close();
            return;
        }
        if (_equipItemPanel.isEntered) _equipItemPanel.PopulateEquipItems();
        Changed.Raise();
    }

    private void CraftedRoot()
    {
        CraftingPanel!.Close();
        if (_equipItemPanel.isEntered) _equipItemPanel.DisplayEquipConfirm();
    }

    private void ItemGetClosed()
    {
        if (!_equipItemPanel.isEntered) return;
        _equipItemPanel.DimAndDisable(false);
        _equipItemPanel.PopulateEquipItems();
    }

    private static void CloseCrewQuarters() => UIMgr.Instance.ClosePanel<CrewDetailsPanel>();
}
