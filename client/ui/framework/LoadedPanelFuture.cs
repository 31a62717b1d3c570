/// <summary>
/// Wraps a panel already at hand, so callbacks run before Then returns.
/// </summary>
public sealed class LoadedPanelFuture(UIPanel panel) : IPanelFuture
{
    public bool IsLoaded => true;

    public void Then(Action<UIPanel>? action) => action?.Invoke(panel);

    public void Catch(Action<Exception> action) { }
}
