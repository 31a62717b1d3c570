namespace Kelm.Scripts.UI.Controls;

/// <summary>The picture and the story of the item that is selected; nothing while none is.</summary>
public sealed class SelectedItemInfoDisplay : Component
{
    private readonly WebSprite icon = null!;
    private readonly Text flavor = null!;

    public void SelectItem(Item? item)
    {
        icon.Object.SetActive(item is not null);
        flavor.Object.SetActive(item is not null);
        if (item is null) return;
        icon.ImageRef = item.icon;
        flavor.Value = item.flavor;
    }

    protected override void OnCreated() => SelectItem(null);
}
