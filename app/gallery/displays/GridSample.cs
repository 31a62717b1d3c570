using Engine;
using VirtualList;

namespace App;

/// <summary>A list that fills its width, whatever that is.</summary>
internal sealed class GridSample : Sample
{
    protected override void Show()
    {
        var grid = Add<VirtualGridList>("SampleGrid", height: 400);
        grid.Object.Get<LayoutElement>()!.Grow = 1;
        grid.SetSource(new CrewAvatars(Character.Get.crew));
    }
}
