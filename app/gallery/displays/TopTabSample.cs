/*
 * Shows two tabs from one template, of which only the one with the key ActiveBuffs is on.
 */
using Engine;

namespace App;

internal sealed class TopTabSample : Sample
{
    protected override void Show()
    {
        foreach (var key in (string[])["CaptainAvatars", "ActiveBuffs"])
        {
            var tab = Add<Toggle>("TopTab");
            tab.Key = key;
            tab.IsOn = key == "ActiveBuffs";
        }
    }
}
