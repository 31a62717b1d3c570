/// <summary>
/// Offers the web portal only while the environment enables linking and an API key is configured;
/// Open starts Connect unawaited.
/// </summary>
public sealed class WebPortalHomeButton() : HomeButton(HomeArea.Menu, 60, "external", "HomeWebPortal", panel: "PleyConnectPanel")
{
    public override bool IsOffered => base.IsOffered
        && Account.Instance.environment.brakmarzMobileLinkingEnabled && Config.HasString("brakmarz_api_key");

    public override void Open() => PleyConnectPanel.Connect().Forget();
}
