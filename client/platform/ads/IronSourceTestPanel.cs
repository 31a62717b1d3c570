/*
 * Entering the panel writes the report of VideoAds.RunDiagnosticAsync into its text, and Play puts
 * a TestAdProvider in place of the current provider, which stays there for later films too.
 */
using Corvane.Ads;
using Game.Extensions;

/// <summary>Shows developers what is offered for films, and plays one.</summary>
public sealed class IronSourceTestPanel : UIPanel
{
    private Text stateTxt = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    protected override void OnEnter() => Show().Forget();

    private async Task Show() => stateTxt.SetPlain(await VideoAds.RunDiagnosticAsync());

    private void Play()
    {
        VideoAds.AdProvider = new TestAdProvider();
        VideoAds.AdProvider.ShowAd("").Forget();
    }
}
