/*
 * Shows the captain's first four items as buttons with icon and name; with fewer items there are
 * fewer buttons.
 */
namespace App;

internal sealed class PictureButtonSample : Sample
{
    protected override void Show()
    {
        foreach (var item in Character.Get.items.Take(4))
        {
            var button = Add<UICompoundIconWebspriteButton>("PictureButton");
            (button.Icon.ImageRef, button.Title.Value) = (item.icon, item.name);
        }
    }
}
