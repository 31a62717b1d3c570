/*
 * Shows a set of tabs whose contents are names from the captain's crew, ships and items, up to
 * four of each, and gives one toggle an ad channel.
 */
using Corvane.Ads;
using Engine;

namespace App;

internal sealed class TabsSample : Sample
{
    protected override void Show()
    {
        var tabs = Add<UITabController>("SampleTabs");
        Classes.Add(nameof(ToggleImageTabDisplay));
        tabs.Object.GetInChildren<ToggleImageTabDisplay>()!.SetAdChannel(VideoAds.qvm_rewarded_scan);
        var captain = Character.Get;
        string[] texts = [string.Join(", ", captain.crew.Take(4).Select(c => c.name)), string.Join(", ", captain.ships.Take(4).Select(s => s.name)), string.Join(", ", captain.items.Take(4).Select(i => i.name))];
        // Zip pairs by order and stops at the shorter side, so the texts must stand in the order
        // of the tabs.
        foreach (var (content, text) in tabs.Object.GetAllInChildren<UITabContent>().Zip(texts)) content.Get<Text>()!.Value = text;
    }
}
