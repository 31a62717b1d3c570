/// <summary>A panel that is there, or on its way.</summary>
public interface IPanelFuture
{
    bool IsLoaded { get; }

    /// <summary>Runs the action as soon as the panel can be used: at once when it is loaded.</summary>
    void Then(Action<UIPanel>? action);

    /// <summary>Runs the action when it turns out that the panel will not come.</summary>
    void Catch(Action<Exception> action);
}
