/// <summary>
/// Exists only while the environment enables linking and an API key is configured; Open starts
/// Connect and ignores back.
/// </summary>
public sealed class WebPortalPlace() : GamePlace(typeof(PleyConnectPanel), "external", "HomeWebPortal")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Menu, 60);

    public override bool Exists => Account.Instance.environment.brakmarzMobileLinkingEnabled && Config.HasString("brakmarz_api_key");

    public override void Open(Action? back) => PleyConnectPanel.Connect().Forget();
}
