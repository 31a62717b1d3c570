/*
 * Draws one row of the equipment list and reports clicks on it. Bind stores the piece and the
 * callback, fills the texts and icon, then works out the state and colours the row by it.
 * Disabling the row drops both references, so it has to be bound again before it can answer a
 * click.
 */
using Game.Archetype;
using Game.Archetype.Extensions;

namespace Game.Continuum;

/// <summary>A piece of continuum equipment in the list: what it adds, and whether it is there.</summary>
public sealed class ContinuumEquipmentListItemView : Component
{
    private readonly Text _name = null!;
    private readonly Text _duration = null!;
    private readonly Text _quantity = null!;
    private readonly WebSprite _icon = null!;
    private readonly Box statusImg = null!;
    private readonly Text statusTxt = null!;
    private readonly List<SkillDisplay> _displayList = [];
    /// <summary>
    /// May be absent, hence the null checks in Bind.
    /// </summary>
    private readonly RarityDisplay? rarityDisplay;

    private ContinuumEquipmentArchetype? _archetype;
    private Action<ContinuumEquipmentArchetype>? _onClick;
    private EquipState _state;

    public enum EquipState { EQUIPPED, EQUIP, BUILD }

    public void Bind(ContinuumEquipmentArchetype archetype, Action<ContinuumEquipmentArchetype> onClick, bool isEquipped)
    {
        (_archetype, _onClick) = (archetype, onClick);
        _name.Value = archetype.name;
        _duration.SetTextLocalized("ContinuumGearLasts", archetype.Duration);
        var owned = archetype.InventoryCount();
        _quantity.Value = owned > 0 ? FormatUtil.FormatAmount(owned) : "";
        _icon.ImageRef = archetype.icon;
        // A rarity of 0 hides the display instead of setting it.
        rarityDisplay?.Object.SetActive(archetype.rarity > 0);
        if (archetype.rarity > 0) rarityDisplay?.SetRarity(archetype.rarity, archetype.rarity);
        SetEquipState(isEquipped);
        ShowState();
        _displayList.FillFixedComponents([.. archetype.bonuses ?? []], static (display, bonus) => display.Set(bonus.Key, bonus.Value));
    }

    /// <summary>
    /// Needs _archetype to be set first: without one, a piece that is not worn counts as BUILD.
    /// Being worn wins over having copies in the inventory. The colours and the word change when
    /// ShowState runs next.
    /// </summary>
    public void SetEquipState(bool isEquipped) =>
        _state = isEquipped ? EquipState.EQUIPPED : _archetype?.HasInventory() == true ? EquipState.EQUIP : EquipState.BUILD;

    protected override void OnDisabled() => (_archetype, _onClick) = (null, null);

    private void ShowState()
    {
        // The edge and the text share one colour, so each state needs just a colour and a word.
        var (color, word) = _state switch
        {
            EquipState.EQUIPPED => (UIConfig.UIColor.WhiteGray, "ContinuumGearWorn"),
            EquipState.EQUIP => (UIConfig.UIColor.Orange, "ContinuumGearReady"),
            _ => (UIConfig.UIColor.BlueHighlight, "ContinuumGearBuild"),
        };
        (statusImg.EdgeColor, statusTxt.Color, statusTxt.Key) = (color, color, word);
    }

    private void Click()
    {
        if (_archetype is { } archetype) _onClick?.Invoke(archetype);
    }
}
