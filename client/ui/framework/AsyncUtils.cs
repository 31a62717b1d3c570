namespace Game.Async;

public static class AsyncUtils
{
    /// <summary>Waits for the panel; gives null when it is of another class. Fails when the panel cannot be loaded.</summary>
    public static Task<T?> ToTask<T>(this IPanelFuture future) where T : UIPanel
    {
        var loaded = new TaskCompletionSource<T?>();
        future.Then(panel => loaded.TrySetResult(panel as T));
        future.Catch(error => loaded.TrySetException(error));
        return loaded.Task;
    }
}
