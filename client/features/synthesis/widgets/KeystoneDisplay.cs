using Game.Archetype;
using Game.Zarod;

namespace Game.CrewCrafting;

/// <summary>A keystone in a list, in the colour of what it goes by. Those that the player doesn't have are grey.</summary>
public sealed class KeystoneDisplay : Component
{
    private Text? _nameLabel;
    private Text? _quantityLabel;
    private SceneObject? _selectedImage;
    private WebSprite _wsIcon = null!;
    private Box _backgroundImage = null!;

    private Action? _clickHandler;

    /// <param name="overrideOwned">Whether it looks as if the player had it.</param>
    public void Bind(KeystoneArchetype keystone, bool selected, Action? clickHandler, bool overrideOwned = false)
    {
        var count = keystone.InventoryCount();
        var color = count > 0 || overrideOwned ? keystone.ToKeystoneColor() : UIConfig.UIColor.DisabledGrey;
        _wsIcon.ImageRef = keystone.Icon;
        _nameLabel?.Value = keystone.ShortName;
        _quantityLabel?.Value = FormatUtil.FormatAmount(count);
        (_backgroundImage.Color, _backgroundImage.To) = (color, Color.Lerp(color, Color.Black, 0.45f));
        ToggleSelection(selected);
        _clickHandler = clickHandler;
    }

    public void ToggleSelection(bool selected) => _selectedImage?.SetActive(selected);

    public void SetQuantityVisible(bool visible) => _quantityLabel?.Object.SetActive(visible);

    public void Cleanup() => _clickHandler = null;

    private void Press() => _clickHandler?.Invoke();
}
