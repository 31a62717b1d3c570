using Engine;

namespace App;

/// <summary>Ends after so many pictures.</summary>
internal sealed class FrameCounter(int count) : Watcher
{
    protected override bool Look() => Clock.Frame >= count;
}
