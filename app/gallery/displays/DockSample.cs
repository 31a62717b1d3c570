/*
 * Places each tooltip of the template against one shared target and writes on it the edge that it
 * is set to.
 */
using Engine;

namespace App;

/// <summary>Lines that stay at the edges of something.</summary>
internal sealed class DockSample : Sample
{
    protected override void Show()
    {
        var around = Add<LayoutElement>("SampleDock");
        // Drops LayoutElement, which Add has noted, because it is just the frame here.
        Classes.Clear();
        Classes.Add(nameof(TooltipPositioner));
        var target = around.Object.Find("around")!.Rect;
        foreach (var tip in around.Object.GetAllInChildren<TooltipPositioner>())
        {
            tip.Get<Text>()!.Value = $"{tip.Edge}";
            tip.SetPosition(target, tip.Rect);
        }
    }
}
