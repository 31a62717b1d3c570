/*
 * Shows a notice next to a button that takes its message away and sets one anew. The first message
 * is set without a press.
 */
using Engine;

namespace App;

/// <summary>Each press draws other news, or none.</summary>
internal sealed class VoyageNoticeSample : Sample
{
    protected override void Show()
    {
        var sample = Add<Column>("SampleNotice");
        var notice = sample.Object.GetInChildren<VoyageSlideUpItem>()!;
        // Leaves only the notice to be named, without the column around it.
        Classes.Clear();
        Classes.Add(nameof(VoyageSlideUpItem));
        sample.Object.GetInChildren<Button>()!.OnClick.Add(() =>
        {
            notice.TurnOffMessage();
            notice.SetMessage();
        });
        notice.SetMessage();
    }
}
