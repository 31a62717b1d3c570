using VirtualList;

namespace App;

/// <summary>A list that fills its width, whatever that is.</summary>
internal sealed class GridSample : Sample
{
    protected override void Show() => Add<VirtualGridList>("SampleGrid", width: 740, height: 400).SetSource(new CrewAvatars());
}
