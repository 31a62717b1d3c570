using Engine;

namespace App;

/// <summary>Ends the program after a number of pictures.</summary>
internal sealed class FrameCounter(int count) : Watcher
{
    protected override bool Look() => Clock.Frame >= count;
}
