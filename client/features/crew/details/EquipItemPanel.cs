/*
 * Shows one equipment slot of a crew member with the item worn there or, while it is empty, the
 * item it asks for. Open stores the context and starts Populate, which loads the archetype; Show
 * then draws from the stored fields, and ShowParts adds the recipe and has Show draw again. Show
 * also runs when item counts or the crew change, so it reads counts and worn equipment afresh. The
 * loading steps compare the stored context with the one they began with, so that a late answer
 * can't draw over another slot.
 */
using Game.Archetype;

namespace Game.CrewQuarters;

/// <summary>The item that belongs into a slot: it can be put on, or the panel says what is missing.</summary>
public sealed class EquipItemPanel : UIReactionRoot
{
    private Button? backBtn;
    private ItemDisplay itemDisplay = null!;
    private Text nameTxt = null!;
    private Text statusText = null!;
    private SceneObject lockStatusGroup = null!;
    private Text? bonusTxt;
    private Text hintTxt = null!;
    private Button equipBtn = null!;
    private Button makeBtn = null!;
    private SceneObject partsGroup = null!;
    private readonly List<ItemDisplay> parts = [];

    private EquipPanelContext? _context;
    private EquipmentArchetype? _archetype;
    /// <summary>
    /// How many recipe parts ShowParts drew last. Show reads it for the hint and the parts group,
    /// so it has to run again after a change.
    /// </summary>
    private int _shownParts;

    public Signal OnClose { get; } = new();

    /// <summary>Opens what leads to an item that the player doesn't have.</summary>
    public CrewQuartersEquipmentPanelsController Controller { get; set; } = null!;

    private bool IsFilled => _context is { equippedArchetype: not 0 };
    private int Count => _archetype is null ? 0 : Character.Get.GetItemCount(_archetype.id);
    /// <summary>
    /// A slot that isn't described asks for no level and counts as reached. Without a context this
    /// would dereference null, so callers check _context first.
    /// </summary>
    private bool IsLevelReached => _context is { slot: null } || _context!.crew.level >= _context.slot!.level;

    /// <summary>The slot that is open, and the way back to it; null while none is.</summary>
    public EquipPanelContext? OpenSlot => isEntered ? _context : null;

    /// <summary>
    /// Clearing the archetype makes Show return early until Populate has loaded the new item, so
    /// the previous slot's item is never drawn with this context.
    /// </summary>
    public void Open(EquipPanelContext context)
    {
        (_context, _archetype) = (context, null);
        Entered = true;
        // What comes while it is open may be what it waits for.
        Follow(Show, Character.Get.ItemCountChanged, context.crew.Changed);
        PopulateEquipItems();
    }

    /// <summary>Shows the slot again, after something else may have brought its item.</summary>
    public void PopulateEquipItems() => Populate().Forget();

    public void Close() => Entered = false;

    public void DisableBackButton(bool isDisabled) => backBtn?.Object.SetActive(!isDisabled);

    /// <summary>Has it rest while another panel at its side tells more.</summary>
    public void DimAndDisable(bool isDimmed) => (Group.Alpha, Group.Interactable) = (isDimmed ? 0.8f : 1, !isDimmed);

    public void Cleanup() => (_context, _archetype) = (null, null);

    /// <summary>Offers to put on what has just been made.</summary>
    public async void DisplayEquipConfirm()
    {
        // There is nothing to offer without an owned item, or while the crew member is below the
        // slot's level.
        if (_context is not { } context || _archetype is not { } item || Count == 0 || !IsLevelReached) return;
        var wants = await ConfirmationPopupPanel.Build().TTitle("ItemBuilt").TMessage("ItemBuiltMessageFull", item.name)
            .ConfirmText(LanguageManager.Get("EquipItem")).CancelText(LanguageManager.Get("NotNow")).ShowAsync();
        // Stops when the player declines, when Equip fails, or when another slot was opened during
        // the request.
        if (!wants || !await Equip(context.crew, context.index, item.id) || context != _context) return;
        // The last piece may have brought the next rank, whose slots are empty.
        if (context.crew.equipment[context.index] == 0) Close();
        else PopulateEquipItems();
    }

    protected override void OnExit()
    {
        // Cleared before the signal, so that a listener that opens another slot doesn't have its
        // context wiped afterwards.
        Cleanup();
        OnClose.Raise();
    }

    private async Task Populate()
    {
        if (_context is not { } context) return;
        // What is worn wins over what the slot asks for: worn 512 gives 512, an empty slot that
        // asks for 77 gives 77, and without either the id is 0 and no item is loaded.
        var id = context.equippedArchetype != 0 ? context.equippedArchetype : context.slot?.archetypeId ?? 0;
        var item = id == 0 ? null : await ArchetypeCache.Get.FetchByIdAsync<EquipmentArchetype>(id);
        if (IsDestroyed || context != _context) return;
        _archetype = item;
        Show();
        await ShowParts(context, item);
    }

    private void Show()
    {
        if (_context is not { } context || _archetype is not { } item) return;
        // Read again from the crew because equipping or a new rank changes it. IsFilled depends on
        // it, so this comes before everything that is shown or hidden below.
        context.equippedArchetype = context.crew.equipment[context.index];
        nameTxt.Value = item.name;
        itemDisplay.Set(item, Count, Count > 0 ? UIConfig.UIColor.White : UIConfig.UIColor.RedIncomplete, Count > 0 || IsFilled ? null : "0");
        ShowStatus(context);
        bonusTxt?.Value = string.Join("\n", (item.bonuses ?? []).Select(bonus => $"{SkillUtil.ToLocalizedName(bonus.Key, true)} +{FormatUtil.FormatAmount(bonus.Value.core)}"));
        // Worn, ready and missing exclude each other. With one item owned, an empty slot of level
        // 20 and a crew member of level 15, canEquip is false: both buttons stay hidden and the
        // level hint shows. With none owned, the make button shows too.
        var canEquip = !IsFilled && Count > 0 && IsLevelReached;
        equipBtn.Object.SetActive(IsFilled || canEquip);
        equipBtn.Key = IsFilled ? "Understood" : "EquipItem";
        makeBtn.Object.SetActive(!IsFilled && Count == 0);
        makeBtn.Key = item.IsCraftable() ? "EquipMake" : "WhereToFind";
        hintTxt.Object.SetActive(!IsFilled && !canEquip);
        // The level comes first, since parts wouldn't make the item wearable yet.
        hintTxt.Key = !IsLevelReached ? "EquipLevelHint" : _shownParts > 0 ? "EquipPartsHint" : "EquipFindHint";
        partsGroup.SetActive(!IsFilled && Count == 0 && _shownParts > 0);
    }

    private void ShowStatus(EquipPanelContext context)
    {
        lockStatusGroup.SetActive(!IsFilled && !IsLevelReached);
        if (IsFilled) statusText.Key = "Equipped";
        else statusText.SetTextLocalized("RequiresLvl", context.slot?.level ?? 0);
        statusText.Color = IsFilled ? UIConfig.UIColor.GreenComplete : IsLevelReached ? UIConfig.UIColor.White : UIConfig.UIColor.RedIncomplete;
    }

    // What the item is made of, with how much of it there is.
    private async Task ShowParts(EquipPanelContext context, EquipmentArchetype? item)
    {
        // No item or no recipe gives an empty list, which hides the part displays.
        var demands = item is null ? [] : ConfigFromServer.RecipeTree.FindArchetypeRecipe(item.id)?.recipe ?? [];
        // Only as many demands are loaded as there are displays. WhenAll keeps the order, so
        // found[i] belongs to demands[i].
        var found = await Task.WhenAll(demands.Take(parts.Count).Select(demand => ArchetypeCache.Get.FetchByIdAsync<ItemArchetype>(demand.archetypeId)));
        // The item is compared as well, because a newer Populate for the same slot may have loaded
        // a different one.
        if (IsDestroyed || context != _context || item != _archetype) return;
        _shownParts = found.Length;
        for (var i = 0; i < parts.Count; i++)
        {
            parts[i].Object.SetActive(i < found.Length);
            if (i >= found.Length) continue;
            var (owned, wanted) = (Character.Get.GetItemCount(demands[i].archetypeId), demands[i].count);
            parts[i].SetForCraft(found[i], owned, wanted, owned >= wanted ? UIConfig.UIColor.White : UIConfig.UIColor.RedIncomplete, null);
        }
        Show();
    }

    private void PressMake()
    {
        if (_context is not { } context || _archetype is not { } item) return;
        // The same test chose the button's label in Show, so the label and the action agree.
        if (item.IsCraftable()) Controller.DoCraftWithContext(context.CreateCraftPanelContext(item));
        else Controller.OnGet(context, item);
    }

    private async void PressEquip()
    {
        // On a filled slot the button only acknowledges. Otherwise the panel stays open if
        // equipping fails.
        if (IsFilled) Close();
        else if (_context is { } context && _archetype is { } item && await Equip(context.crew, context.index, item.id) && context == _context) Close();
    }

    /// <summary>Takes the smallest stack, so that stacks get used up.</summary>
    internal static async Task<bool> Equip(Crew crew, int slot, int archetypeId)
    {
        if (Character.Get.FindSmallestStack(archetypeId) is not { } stack) return false;
        // A failed reply returns false, so the tutorial event below fires only for equipment that
        // was put on.
        if (ErrorPanel.TryHandleError(await ItemMessages.Equip(crew.id, stack.id, slot).SendAsync(lockUI: true))) return false;
        TutorialStateMachineManager.Instance.FireEvent("CrewEquipped");
        return true;
    }
}
