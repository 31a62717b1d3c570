namespace Game.CrewQuarters;

/// <summary>What opens at the side of a crew member for its equipment. While something is open, the roster rests behind it.</summary>
public sealed partial class CrewQuartersEquipmentPanelsController : UIReactionRoot
{
    private EquipItemPanel _equipItemPanel = null!;

    /// <summary>Set by the screen: the roster, and what moves aside for the panels.</summary>
    public SelectCrewPanel? SelectCrewPanel { get; set; }

    /// <summary>Whether a side panel is open.</summary>
    public bool IsOpen => _equipItemPanel.isEntered;

    /// <summary>For a crew member that another screen shows: there is no roster to go back to.</summary>
    public bool DisableBackButton
    {
        get;
        set
        {
            field = value;
            _equipItemPanel.DisableBackButton(value);
        }
    }

    public Signal Changed { get; } = new();

    public void OnEquipmentSlotClick(Crew crew, int slot)
    {
        // The ordinary item of such a slot is of no use to those who wear the equipment of the continuum.
        if (!crew.WearsContinuum) OpenEquipmentPanel(new(crew, slot));
    }

    public void ResumeFromQuest(EquipPanelContext context) => OpenEquipmentPanel(context);

    public void OpenEquipmentPanel(EquipPanelContext context)
    {
        Entered = true;
        _equipItemPanel.Open(context);
        CloseLeftSubPanels();
        SelectCrewPanel?.Entered = false;
        Changed.Raise();
    }

    /// <summary>Closes the innermost panel; false when there was none.</summary>
    public bool HandleEscape()
    {
        if (IsMaking) CraftingPanel!.GoBackRecipeTree(1, fromCraft: false);
        else if (_itemGetPanel.isEntered) _itemGetPanel.Close();
        else if (_equipItemPanel.isEntered) _equipItemPanel.Close();
        else return false;
        return true;
    }

    public void Exit()
    {
        Entered = false;
        CloseLeftSubPanels();
        _equipItemPanel.Entered = false;
        _equipItemPanel.Cleanup();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _equipItemPanel.Controller = this;
        _equipItemPanel.OnClose.Add(ReenterSelectCrewPanel);
        _itemGetPanel.OnClose.Add(ItemGetClosed);
        _itemGetPanel.OnFollowSource.Add(CloseCrewQuarters);
    }

    private void ReenterSelectCrewPanel()
    {
        // The whole screen may be closing.
        if (isEntered && !DisableBackButton) SelectCrewPanel?.Entered = true;
        Changed.Raise();
    }
}
