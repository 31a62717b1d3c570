/*
 * Shows a keystone crate with its icon, name, owned amount and selection mark. Bind fills it and
 * sets what a press does; ToggleSelection and SetQuantityVisible can change those parts later
 * without binding again.
 */
using Game.Archetype;
using Game.Zarod;

namespace Game.CrewCrafting;

/// <summary>A crate of keystones in a list.</summary>
public sealed class KeystoneCrateDisplay : Component
{
    /// <summary>
    /// The nullable parts may be absent from a layout, and are skipped then. Only the icon is
    /// required.
    /// </summary>
    private SceneObject? _quantityObj;
    private Text? _nameLabel;
    private Text? _quantityLabel;
    private SceneObject? _selectedImage;
    private WebSprite _icon = null!;

    /// <summary>
    /// Does nothing until Bind replaces it, so a press needs no null check.
    /// </summary>
    private Action _clickHandler = () => { };

    /// <param name="clickHandler">Without one, a click explains the crate.</param>
    public void Bind(KeystoneCrateArchetype crate, bool selected, Action? clickHandler)
    {
        _icon.ImageRef = crate.Icon;
        _nameLabel?.Value = crate.ShortName;
        _quantityLabel?.Value = FormatUtil.FormatAmount(crate.InventoryCount());
        ToggleSelection(selected);
        _clickHandler = clickHandler ?? (() => ItemInfoPopup.ShowZarodItem(crate).Forget());
    }

    public void ToggleSelection(bool selected) => _selectedImage?.SetActive(selected);

    public void SetQuantityVisible(bool visible) => _quantityObj?.SetActive(visible);

    private void Press() => _clickHandler();
}
