/*
 * Shows one piece of equipment for a crew member's slot and keeps it current. Bind sets the piece,
 * the slot and whether it is worn, draws what stays fixed, and starts fetching the recipe's parts.
 * Redraw draws what can change: skills, button, growth of the icon and part tiles. It runs when
 * item counts or the crew member change, and once more when the parts arrive. OnExit clears the
 * state, which makes late replies and presses come to nothing.
 */
using Game.Archetype;
using Game.Archetype.Extensions;
using Game.CrewQuarters;

namespace Game.Continuum;

/// <summary>One piece of continuum equipment in its ring: what it would change for a crew member, its parts, and the way to wear it.</summary>
public sealed partial class ContinuumEquipmentDetailsPanel : UIReactionRoot
{
    private const double FadeTime = 0.2, RiseTime = 0.4;
    // The slot from which the ring is in sight.
    private const int SlotBesideRing = 1;

    private readonly ForgedItem _icon = null!;
    private readonly CanvasGroup relicGroup = null!;
    private readonly RarityDisplay rarityDisplay = null!;
    private readonly Text _name = null!;
    private readonly Text _duration = null!;
    private readonly Text _traitsRequired = null!;
    private readonly SceneObject thread = null!;
    private readonly List<GearSkillRow> _skills = [];
    private readonly List<ItemDisplay> _craftInputs = [];
    private readonly SceneObject _craftPanel = null!;
    private readonly BuyButton _actionButton = null!;

    private ContinuumEquipmentArchetype? _archetype;
    /// <summary>
    /// Null until the parts of the current piece have been fetched; the parts panel stays hidden
    /// till then.
    /// </summary>
    private List<(RecipeDemand Demand, ItemArchetype? Part)>? _demands;
    private EquipPanelContext? _context;
    /// <summary>
    /// True when the piece sits in this very slot, unlike IsEquipped on the crew member, which is
    /// asked about the piece alone.
    /// </summary>
    private bool _relikitEquipped;

    /// <summary>Opens what leads to parts, and the list of all equipment.</summary>
    public CrewQuartersEquipmentPanelsController Controller { get; set; } = null!;

    /// <param name="context">The crew member and the slot.</param>
    /// <param name="archetype">The piece.</param>
    /// <param name="isEquipped">Whether it is the one in the slot.</param>
    public void Bind(EquipPanelContext context, ContinuumEquipmentArchetype archetype, bool isEquipped)
    {
        (_context, _archetype, _relikitEquipped) = (context, archetype, isEquipped);
        // Those of the piece before are not its own.
        _demands = null;
        _icon.ImageRef = archetype.icon;
        relicGroup.Alpha = 0;
        relicGroup.TweenAlpha(1, FadeTime);
        rarityDisplay.SetRarity(archetype.rarity, archetype.rarity);
        _name.Value = archetype.name;
        _duration.SetTextLocalized("ContinuumGearLasts", archetype.Duration);
        _traitsRequired.Value = $"{LanguageManager.Get("WithColon", LanguageManager.Get("TraitRequirements"))} {(archetype.hasTraits ? archetype.LocalizedTraitsRequirement(context.crew) : LanguageManager.Get("ContinuumTraits"))}";
        thread.SetActive(context.index == SlotBesideRing);
        // Send may have left the button disabled if the context changed before its reply came.
        _actionButton.Interactable = true;
        Follow(Redraw, Character.Get.ItemCountChanged, context.crew.Changed);
        FetchRecipeInputsAsync(archetype).Forget();
    }

    public void OnBack()
    {
        if (_context is { } context) Controller.BackFromContinuumEquipmentDetails(context);
    }

    protected override void OnExit()
    {
        (_context, _archetype, _demands) = (null, null, null);
        _icon.ImageRef = null;
    }

    private void Redraw()
    {
        if (_archetype is not { } archetype || _context is not { } context) return;
        // A piece worn in another slot counts as well, and the skill rows then get no crew member.
        var wears = _relikitEquipped || context.crew.IsEquipped(archetype);
        _skills.FillFixedComponents([.. archetype.bonuses ?? []], (row, bonus) => row.Set(bonus.Key, bonus.Value, wears ? null : context.crew));
        SetupActionButton(archetype);
        BindDemandDisplays();
    }

    private void SetupActionButton(ContinuumEquipmentArchetype archetype)
    {
        // BuildAll is offered just when the parts are lacking but can themselves be made. When
        // nothing can be made the title stays CraftAction, and pressing it tells of the missing
        // components.
        var (title, cost) = _relikitEquipped ? ("Unequip", null)
            : archetype.HasInventory() ? ("Equip", null)
            : archetype.CanCraft(directly: true) || !archetype.CanCraft(directly: false) ? ("CraftAction", archetype.CraftCost())
            : ("BuildAll", (Cost?)null);
        // The pattern takes both titles together, so the fetched parts are required for either
        // one.
        _craftPanel.SetActive(title is "CraftAction" or "BuildAll" && _demands is not null);
        _actionButton.SetMain(title == "Equip", Theme.Color("second"), Theme.Color("lit"));
        _actionButton.SetKey(title, cost);
        ShowGrowth(archetype);
    }

    /// <summary>It is solid as far as its parts are there.</summary>
    private void ShowGrowth(ContinuumEquipmentArchetype archetype)
    {
        var demands = archetype.Recipe?.demands ?? [];
        // Each part counts up to 1, however many are owned, and the mean is scaled to 0.9, so just
        // an owned, worn or recipe-free piece is fully solid. With 3 of 4 and 5 of 2 it is (0.75 +
        // 1) / 2 * 0.9 = 0.7875.
        var done = _relikitEquipped || archetype.HasInventory() || demands.Length == 0 ? 1
            : demands.Sum(static demand => Math.Min(1f, (float)Character.Get.GetItemCount(demand.archetypeId) / demand.count)) / demands.Length * 0.9f;
        // Redraw can come again within RiseTime; without this, two tweens would drive Done at
        // once.
        Tweens.Kill(_icon);
        Tween.To(_icon, static icon => icon.Done, static (icon, value) => icon.Done = value, done, RiseTime).For(Object);
    }

    private async Task FetchRecipeInputsAsync(ContinuumEquipmentArchetype archetype)
    {
        var demands = archetype.Recipe?.demands ?? [];
        // WhenAll returns results in the order of its tasks, which is what lets Zip pair each
        // demand with its part.
        var parts = await Task.WhenAll(demands.Select(static demand => ArchetypeCache.Get.FetchByIdAsync<ItemArchetype>(demand.archetypeId)));
        // Another piece may have been bound during the fetch, and its tiles must not get these
        // parts.
        if (IsDestroyed || archetype != _archetype) return;
        _demands = [.. demands.Zip(parts)];
        Redraw();
    }

    private void BindDemandDisplays() => _craftInputs.FillFixedComponents(_demands, (tile, needed) =>
    {
        var owned = Character.Get.GetItemCount(needed.Demand.archetypeId);
        // Green when enough are owned, orange when the part can be built from others, red
        // otherwise. Owning 3 of 5 is therefore orange or red.
        var color = owned >= needed.Demand.count ? UIConfig.UIColor.Green
            : ConfigFromServer.RecipeTree.CanCraftIndirectly(needed.Demand.archetypeId) ? UIConfig.UIColor.Orange : UIConfig.UIColor.RedIncomplete;
        tile.SetForCraft(needed.Part, owned, needed.Demand.count, color, () => OpenCrafting(needed.Part));
    });

    private void OpenCrafting(ItemArchetype? part)
    {
        // A part that the fetch did not yield still has a tile, but pressing it does nothing.
        if (part is null) return;
        Controller.CloseLeftSubPanels();
        // The context made here remembers the piece and the slot, so that the player can return
        // from the part to this panel.
        Controller.DoCraftWithContext(_context!.CreateContinuumCraftPanelContext(_archetype!, part));
    }
}
