using Game.Archetype;
using Game.Archetype.Extensions;
using Game.Continuum;

namespace Game.CrewQuarters;

/// <summary>What opens at the side of a crew member for its equipment. While something is open, the roster rests behind it.</summary>
public sealed partial class CrewQuartersEquipmentPanelsController : UIReactionRoot
{
    private EquipItemPanel _equipItemPanel = null!;
    private int _asked;

    /// <summary>Set by the screen: the roster, and what moves aside for the panels.</summary>
    public SelectCrewPanel? SelectCrewPanel { get; set; }

    /// <summary>Whether a side panel is open.</summary>
    public bool IsOpen => _equipItemPanel.isEntered || IsContinuumOpen;

    /// <summary>Whether it is about equipment of the continuum, which has a room of its own.</summary>
    public bool IsContinuumOpen => ContinuumInventory.isEntered || ContinuumDetails.isEntered;

    /// <summary>The slot that is open there; -1 for none.</summary>
    public int ContinuumSlot { get; private set; } = -1;

    /// <summary>Set by the screen, at whose other side they are.</summary>
    public ContinuumInventoryPanel ContinuumInventory
    {
        get;
        set
        {
            field = value;
            value.Controller = this;
            value.OnClose.Add(ReenterSelectCrewPanel);
        }
    } = null!;

    /// <inheritdoc cref="ContinuumInventory"/>
    public ContinuumEquipmentDetailsPanel ContinuumDetails
    {
        get;
        set
        {
            field = value;
            value.Controller = this;
        }
    } = null!;

    /// <summary>Whether a piece of the continuum has been made since the screen was opened.</summary>
    public bool IsRelikitCrafted { get; set; }

    /// <summary>For a crew member that another screen shows: there is no roster to go back to.</summary>
    public bool DisableBackButton
    {
        get;
        set
        {
            field = value;
            _equipItemPanel.DisableBackButton(value);
            ContinuumInventory.DisableBackButton(value);
        }
    }

    public Signal Changed { get; } = new();

    public void OnEquipmentSlotClick(Crew crew, int slot)
    {
        if (crew.WearsContinuum) OpenContinuumSlot(crew, slot).Forget();
        else OpenEquipmentPanel(new(crew, slot));
    }

    public void ResumeFromQuest(EquipPanelContext context) => OpenEquipmentPanel(context);

    public void OpenEquipmentPanel(EquipPanelContext context)
    {
        // The ordinary item of such a slot is of no use to those who wear the equipment of the continuum.
        if (context.filteredContinuumArchetypes is { } wearable)
        {
            if (!CheckContinuum()) return;
            Entered = true;
            _equipItemPanel.Entered = false;
            ContinuumSlot = context.index;
            if (wearable.Find(archetype => archetype.id == context.crew.relikit[context.index]) is { } worn) OpenToContinuumEquipmentDetails(context, worn, hasEquipped: true);
            else BackFromContinuumEquipmentDetails(context);
        }
        else
        {
            Entered = true;
            CloseContinuum();
            _equipItemPanel.Open(context);
        }
        CloseLeftSubPanels();
        SelectCrewPanel?.Entered = false;
        Changed.Raise();
    }

    /// <param name="context">The crew member and the slot.</param>
    /// <param name="archetype">The piece to show.</param>
    /// <param name="hasEquipped">Whether it is the one in the slot.</param>
    public void OpenToContinuumEquipmentDetails(EquipPanelContext context, ContinuumEquipmentArchetype archetype, bool hasEquipped)
    {
        ContinuumInventory.Entered = false;
        ContinuumDetails.Entered = true;
        ContinuumDetails.Bind(context, archetype, hasEquipped);
        Changed.Raise();
        if (!context.crew.IsRelikitSlotLocked(context.index) && archetype.IsCraftable() && archetype.CanCraft(directly: true))
            TutorialStateMachineManager.Instance.FireEvent("craft_continuum_relikit");
    }

    /// <summary>Goes back to all the equipment there is for the slot.</summary>
    public void BackFromContinuumEquipmentDetails(EquipPanelContext context)
    {
        CloseLeftSubPanels();
        ContinuumDetails.Entered = false;
        ContinuumInventory.Open(context);
        Changed.Raise();
    }

    /// <summary>Closes the innermost panel; false when there was none.</summary>
    public bool HandleEscape()
    {
        if (IsMaking) CraftingPanel!.GoBackRecipeTree(1, fromCraft: false);
        else if (_itemGetPanel.isEntered) _itemGetPanel.Close();
        else if (_equipItemPanel.isEntered) _equipItemPanel.Close();
        else if (ContinuumInventory.isEntered) ContinuumInventory.OnBack();
        else if (ContinuumDetails.isEntered) ContinuumDetails.OnBack();
        else return false;
        return true;
    }

    public void Exit()
    {
        Entered = false;
        CloseLeftSubPanels();
        _equipItemPanel.Entered = false;
        _equipItemPanel.Cleanup();
        CloseContinuum();
        _asked++;
        if (IsRelikitCrafted) TutorialStateMachineManager.Instance.FireEvent("craft_continuum_relikit_2");
        IsRelikitCrafted = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _equipItemPanel.Controller = this;
        _equipItemPanel.OnClose.Add(ReenterSelectCrewPanel);
        _itemGetPanel.OnClose.Add(ItemGetClosed);
        _itemGetPanel.OnFollowSource.Add(CloseCrewQuarters);
    }

    /// <summary>Tells from which level on there is a continuum, unless it is there.</summary>
    private static bool CheckContinuum()
    {
        if (ContinuumService.Instance is { IsContinuumAvailable: true }) return true;
        FeatureUnlocks.CheckContinuum(null);
        return false;
    }

    private async Task OpenContinuumSlot(Crew crew, int slot)
    {
        if (!CheckContinuum()) return;
        var asked = ++_asked;
        var all = await ContinuumService.Instance!.CurrentContinuumEquipmentArchetypes();
        // The player may have chosen somebody else meanwhile.
        if (IsDestroyed || asked != _asked) return;
        OpenEquipmentPanel(new(crew, slot, [.. all.Where(archetype => archetype.SatisfiesRequirements(crew))
            .OrderByDescending(static archetype => archetype.HasInventory()).ThenByDescending(static archetype => archetype.rarity).ThenBy(static archetype => archetype.id)]));
    }

    private void CloseContinuum()
    {
        (ContinuumInventory.Entered, ContinuumDetails.Entered, ContinuumSlot) = (false, false, -1);
    }

    private void ReenterSelectCrewPanel()
    {
        ContinuumSlot = -1;
        // The whole screen may be closing.
        if (isEntered && !DisableBackButton) SelectCrewPanel?.Entered = true;
        Changed.Raise();
    }
}
