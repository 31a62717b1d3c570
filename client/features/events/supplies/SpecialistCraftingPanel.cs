/*
 * Runs a crafting panel together with a crew slot and an item slot, whose choices set the chance
 * of a jackpot reward. Open puts the context in place and enters; OnEnter fills the slots from it,
 * and later changes are written back to it, so a resumed craft finds the same crew and item. Each
 * change of crew or item goes through SpecialistChance to the sliders and the text. After a craft,
 * FinishOrGoOn either raises OnClose, when the demand is met, or shows the chance again. Context
 * exists only between Open and OnExit.
 */
using Game;
using Game.Archetype;

/// <summary>The workshop as an event uses it: somebody makes what an order asks for, and may make something special on top.</summary>
public sealed class SpecialistCraftingPanel : UIReactionRoot
{
    private readonly CraftingPanel craftingPanel = null!;
    private readonly SceneObject specialistGroup = null!;
    private readonly SpecialistCraftingCrewSlot crewBuff = null!;
    private readonly SelectCrewPanel crewPicker = null!;
    private readonly ItemSlotControl itemSlotControl = null!;
    private readonly SelectItemPanel itemPicker = null!;
    private readonly AnimatedSlider chanceSlider = null!;
    private readonly AnimatedSlider chanceSliderNormal = null!;
    private readonly Text chanceText = null!;
    private readonly ItemDisplay jackpotItem = null!;
    private readonly Text jackpotsOwnedText = null!;
    private readonly Text standardOwnedText = null!;
    private readonly Text eventBonusText = null!;
    private readonly Text bonusTraitText = null!;
    private readonly SceneObject applyBoost = null!;
    private readonly Text craftSubPanelHeaderText = null!;

    /// <summary>
    /// The item the order asks for. It stays the same while the player looks at parts in the recipe
    /// tree, and ShowSpecialist compares the tree's present target with it.
    /// </summary>
    private ItemArchetype? _target;

    public Color bonusTraitColor { get; set; } = Color.White;

    /// <summary>What the order asked for is there, or the player has had enough.</summary>
    public Signal OnClose { get; } = new();

    /// <inheritdoc cref="CraftingPanel.OnFollowSource"/>
    public Signal OnFollowSource => craftingPanel.OnFollowSource;

    /// <summary>What is being made; null while it is closed.</summary>
    public SpecialistCraftPanelContext? Context { get; private set; }

    public RunningPercent Chance => field ??= new(chanceText);

    private GameEvent? GameEvent => Context?.gatherPanelContext.GameEvent;

    private CraftRecipe? Recipe => (_target as ICraftableItemArchetype)?.Recipe;

    private int Owned => Character.Get.GetItemCount(Context!.Demand.archetypeId);

    public void Open(SpecialistCraftPanelContext context)
    {
        // Leaves first, even when already open: OnExit clears Context, so it has to run before the
        // new one is stored, and entering again makes OnEnter fill everything anew.
        Entered = false;
        Context = context;
        crewBuff.GameEvent = GameEvent;
        _target = context.breadcrumbs.FirstOrDefault();
        Entered = true;
    }

    /// <summary>Closes a picker, or goes one step back in the recipe.</summary>
    public void OnEscapePressed()
    {
        if (crewPicker.isEntered) crewPicker.OnCloseClick();
        else if (itemPicker.isEntered) itemPicker.OnCloseClick();
        else craftingPanel.GoBackRecipeTree(1, fromCraft: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        craftingPanel.useSpecialCookies = true;
        // Replaces the panel's own way of crafting, so that the chosen crew and item go along with
        // the request.
        craftingPanel.OwnCraft = Craft;
        craftingPanel.OnCraftRoot.Add(FinishOrGoOn);
        craftingPanel.OnClose.Add(OnClose.Raise);
        craftingPanel.OnTargetChanged.Add(ShowSpecialist);
        (crewBuff.selectCrewPanel, itemSlotControl.selectItemPanel, itemSlotControl.skillBoostsOnly) = (crewPicker, itemPicker, true);
        itemSlotControl.OnItemChanged.Add(ChangeItem);
        itemSlotControl.Helps = HelpsSpecialist;
        // The two pickers exclude each other: opening one closes the other.
        crewBuff.OnSelectPanelOpened.Add(() => itemPicker.Entered = false);
        itemSlotControl.OnSelectPanelOpened.Add(() => crewPicker.Entered = false);
        // The crafting panel waits for as long as the crew picker is open.
        crewPicker.OnEntered.Add(() => craftingPanel.IsWaiting = true);
        crewPicker.OnExited.Add(() => craftingPanel.IsWaiting = false);
    }

    protected override void OnEnter()
    {
        craftingPanel.Open(Context!);
        // Detached while the slot is filled, because ChangeCrew would write to the context, drop
        // the item and animate the chance before the rest is ready.
        crewBuff.OnCrewChanged = null;
        crewBuff.Set(Recipe);
        crewBuff.SetCrew(Context!.crew);
        crewBuff.OnCrewChanged = ChangeCrew;
        itemSlotControl.SetSelectedItem(Context.item);
        // Only the first reward of the jackpot is shown, here and in the owned count.
        var special = Recipe?.jackpot?.reward.FirstOrDefault();
        jackpotItem.Object.SetActive(special is not null);
        if (special is not null) jackpotItem.Set(special);
        eventBonusText.Value = GameEvent?.bonus_text ?? "";
        applyBoost.SetActive(GameEvent?.GatherContent is { supports_boosts: true });
        craftSubPanelHeaderText.SetTextLocalized("BuildWithContext", Context.adventure.name);
        ShowChance(isAnimated: false);
        ShowTraits();
        Follow(ShowOwned, Character.Get.ItemCountChanged);
    }

    protected override void OnExit()
    {
        crewBuff.OnCrewChanged = null;
        crewBuff.HideBonus();
        // Pickers are closed before Context is cleared and the crafting panel is shut.
        crewPicker.Entered = itemPicker.Entered = false;
        crewPicker.Cleanup(retainPool: true);
        Chance.Stop();
        Context = null;
        craftingPanel.Close();
    }

    /// <summary>The chance that the player's own choice brings, from 0 to 1.</summary>
    private float SpecialistChance()
    {
        var (config, crew) = (ConfigFromServer.Instance.craftConfig, crewBuff.crew);
        var skill = crewBuff.SkillValue;
        // The maximum limits the part that comes from skill alone; traits and items are added
        // afterwards and can lift the chance above it. No skill gives 0 without asking the
        // formula.
        var chance = skill > 0 ? MathF.Min(config.specialistChanceFormula.Evaluate(skill / config.specialistChallengeRating), config.specialistMaximumSuccessChance) : 0;
        // Both the trait bonuses and the item bonus need a chosen crew member and a jackpot that
        // lists trait bonuses; otherwise the chance rests on skill only.
        if (crew is not null && Recipe?.jackpot is { trait_bonuses.Count: > 0 } jackpot)
        {
            // Hidden traits count too. A skill part of 0.3, matching traits of 0.05 and 0.1 and an
            // item bonus of 0.05 make 0.5.
            chance += jackpot.trait_bonuses.Where(bonus => crew.HasTrait(bonus.Key, includeHidden: true)).Sum(bonus => bonus.Value);
            chance += itemSlotControl.GetSelectedItem()?.GetCraftingBonus(crew, crewBuff.GetSkills()) ?? 0;
        }
        return Math.Clamp(chance, 0, 1);
    }

    /// <summary>Whether an item makes the chance better. Until somebody is chosen, it may.</summary>
    private bool HelpsSpecialist(Item item)
    {
        // Agrees with SpecialistChance, which ignores items when the jackpot has no trait bonuses.
        if (Recipe?.jackpot is not { trait_bonuses.Count: > 0 }) return false;
        var skills = crewBuff.GetSkills();
        // With somebody chosen, the item must give that person a bonus above 0; with nobody
        // chosen, a bonus to any one of the jackpot's skills is enough.
        return crewBuff.crew is { } crew ? item.GetCraftingBonus(crew, skills) > 0 : item.crafting_bonuses?.Keys.Any(skills.Contains) == true;
    }

    private void ShowChance(bool isAnimated)
    {
        var own = SpecialistChance();
        // The event's bonus is added to the player's own share and the sum held at 1. An own
        // chance of 0.5 and a bonus of 0.25 put the sliders at 0.75 and 0.5.
        var total = Math.Clamp(own + (GameEvent?.GatherContent?.craft_bonus ?? 0), 0, 1);
        // The cast cuts off the fraction, so 0.758 is shown as 75.
        var percent = (int)(total * 100);
        Chance.Show(percent, isAnimated);
        if (!isAnimated)
        {
            chanceSlider.SetValue(total);
            chanceSliderNormal.SetValue(own);
            return;
        }
        chanceSlider.AnimateToValue(total, duration: RunningPercent.Duration);
        chanceSliderNormal.AnimateToValue(own, duration: RunningPercent.Duration);
    }

    private void ShowTraits()
    {
        var traits = Recipe?.jackpot?.trait_bonuses.Keys.ToList() ?? [];
        bonusTraitText.Object.SetActive(traits.Count > 0);
        bonusTraitText.Value = GalaxyMissionSetupPanel.DescribeTraits(traits, crewBuff.crew, bonusTraitColor);
    }

    private void ShowOwned()
    {
        // Owned and the demand are both read through Context, which is null once the panel has
        // been left.
        if (Context is null) return;
        jackpotsOwnedText.SetTextLocalized("OwnedAmount", Character.Get.GetItemCount(Recipe?.jackpot?.reward.FirstOrDefault()?.id ?? 0));
        standardOwnedText.SetTextLocalized("OwnedAmount", $"{Owned}/{Context.Demand.count}");
    }

    // A part that is looked at needs the room, and no specialist.
    private void ShowSpecialist() => specialistGroup.SetActive(craftingPanel.TargetArchetype == _target);

    private void ChangeCrew(Crew? crew)
    {
        // Kept in the context so that Resume brings the same person back.
        Context?.crew = crew;
        // Comes before the chance is shown, since SpecialistChance counts the item that is still
        // selected.
        itemSlotControl.DropUseless();
        ShowTraits();
        ShowChance(isAnimated: true);
    }

    private void ChangeItem(Item? item)
    {
        Context?.item = item;
        ShowChance(isAnimated: true);
    }

    /// <summary>
    /// An item id of 0 is sent when no item is selected.
    /// </summary>
    private void Craft() => craftingPanel.CraftItemWithBuff(crewBuff.crew, itemSlotControl.GetSelectedItem()?.id ?? 0);

    private void FinishOrGoOn()
    {
        if (Context is null) return;
        // The last cup of tea may be gone.
        if (Context.item is { Quantity: < 1 }) itemSlotControl.OnItemSelected(null);
        // Counts the whole stock of the item. For a demand of 3, a craft that brings it from 2 to
        // 3 closes the panel; one that brings it from 1 to 2 leaves it open.
        if (Owned >= Context.Demand.count) OnClose.Raise();
        else ShowChance(isAnimated: true);
    }
}
