/*
 * Shows the story of the first item in the hold that has a flavor text.
 */
using Kelm.Scripts.UI.Controls;

namespace App;

internal sealed class ItemStorySample : Sample
{
    protected override void Show() => Add<SelectedItemInfoDisplay>("ItemStory").SelectItem(Character.Get.items.Find(item => !string.IsNullOrEmpty(item.flavor)));
}
