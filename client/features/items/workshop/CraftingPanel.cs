using Game;
using Game.Archetype;
using Game.CrewQuarters;

/// <summary>
/// The workshop: one item at a time with its parts, down to those that nobody can make, and where these can be got. It lies over a
/// screen, which opens it with a context and listens to it.
/// </summary>
public sealed partial class CraftingPanel : UIReactionRoot
{
    private SceneObject room = null!;
    private ItemStand selectedItem = null!;
    private BuyButton craftBtn = null!;
    private Button replicateButton = null!;
    private SceneObject getListGroup = null!;
    private ItemGetListDisplay _itemGetListDisplay = null!;
    private Text ownedTxt = null!;
    private Text missingTxt = null!;

    private CraftPanelContext? _context;

    /// <summary>It has closed, or the player wants to leave without having made anything.</summary>
    public Signal OnClose { get; } = new();

    /// <summary>The item with which it was opened has been made.</summary>
    public Signal OnCraftRoot { get; } = new();

    /// <summary>Another item or part is looked at.</summary>
    public Signal OnTargetChanged { get; } = new();

    /// <summary>The player goes where something can be got.</summary>
    public Signal OnFollowSource => _itemGetListDisplay.OnFollowSource;

    /// <summary>Whether what has been made is revealed before all.</summary>
    public bool useSpecialCookies { get; set; }

    /// <summary>Whether something else has to be chosen first.</summary>
    public bool IsWaiting
    {
        get;
        set
        {
            field = value;
            if (isEntered && TargetArchetype is { } target) ShowCraftButton(target);
        }
    }

    public void Open(CraftPanelContext context)
    {
        _context = context;
        _breadcrumbs.Clear();
        foreach (var archetype in context.breadcrumbs) _breadcrumbs.Push(archetype);
        if (isEntered) Populate(emphasizeLeaf: true);
        else Entered = true;
    }

    public void Close() => Entered = false;

    // The view through its window is drawn only while it is seen.
    public override void SetGOActive(bool active)
    {
        room.SetActive(active);
        selectedItem.Object.SetActive(active);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetGOActive(isEntered);
    }

    protected override void OnEnter()
    {
        Follow(PopulateNoEmphasis, Character.Get.ItemCountChanged);
        Populate(emphasizeLeaf: true);
    }

    protected override void OnExit()
    {
        _itemGetListDisplay.CleanUp();
        CleanupResultsSequence();
        _breadcrumbs.Clear();
        tiersCanvas.ClearChildren();
        ClearParts();
        OnClose.Raise();
    }

    private static bool HasRecipe(ItemArchetype? archetype) => archetype is ICraftableItemArchetype craftable && craftable.IsCraftable();

    // What the player has changes with the reply that takes the parts, and those are still to be seen.
    private void PopulateNoEmphasis()
    {
        if (!_isMaking) Populate(emphasizeLeaf: false);
    }

    private void Populate(bool emphasizeLeaf)
    {
        if (TargetArchetype is not { } target) return;
        OnTargetChanged.Raise();
        DisplayBreadcrumbs(emphasizeLeaf);
        DisplayRecipe();
        replicateButton.Object.SetActive(ConfigFromServer.Instance.replicatorConfig.CanReplicate(target));
        ShowCraftButton(target);
        if (HasRecipe(target)) ClearSources();
        else DisplaySources(target);
    }

    private void ShowCraftButton(ItemArchetype target)
    {
        var bench = (ICraftableItemArchetype?)BenchArchetype;
        craftBtn.Object.SetActive(HasRecipe(BenchArchetype));
        if (!craftBtn.Object.ActiveSelf) return;
        var (isReady, isReadyInSteps) = (bench!.CanCraft(directly: true), bench!.CanCraft(directly: false));
        if (isReady || !isReadyInSteps) craftBtn.SetKey("CraftAction", bench!.CraftCost());
        else craftBtn.SetKey("BuildAll", null);
        // While the player looks for a part, the way to that is the thing to press.
        craftBtn.Interactable = BenchArchetype == target && !IsWaiting;
        if (craftBtn.Interactable && (isReady || isReadyInSteps)) craftBtn.Get<Button>()!.SetToPrimaryButtonColors();
        else craftBtn.Get<Button>()!.SetToSecondaryButtonColors();
        craftBtn.SetDisabledColor(Theme.Color("quiet"));
    }

    private void DisplaySources(ItemArchetype target)
    {
        getListGroup.SetActive(true);
        RememberPath();
        _itemGetListDisplay.Populate(target, _context, _context?.EventInstanceId);
        var recipe = (BenchArchetype as ICraftableItemArchetype)?.CraftRecipe()?.recipe ?? [];
        var needed = Math.Max(1, recipe.Where(demand => demand.archetypeId == target.id).Sum(demand => demand.count));
        var owned = Character.Get.GetItemCount(target.id);
        ownedTxt.Value = $"{FormatUtil.FormatAmount(owned)} / {FormatUtil.FormatAmount(needed)}";
        ownedTxt.Color = owned < needed ? UIConfig.UIColor.RedIncomplete : UIConfig.UIColor.Green;
        if (owned < needed) missingTxt.SetTextLocalized("PartMissing", needed - owned);
        else missingTxt.SetTextLocalized("PartOwned");
    }

    private void ClearSources()
    {
        getListGroup.SetActive(false);
        _itemGetListDisplay.CleanUp();
    }

    private void LaunchReplicatorPanel()
    {
        if (TargetArchetype is not { } target || !ReplicatorPanel.CheckIfReplicationAllowed(OnFollowSource.Raise)) return;
        RememberPath();
        ReplicatorPanel.Open(target, _context, null);
    }
}
