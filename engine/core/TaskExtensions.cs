namespace Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own; if it fails, the log tells.</summary>
    public static async void Forget(this Task task)
    {
        try { await task; }
        catch (OperationCanceledException) { }
        catch (Exception e) { Log.Exception(e); }
    }
}
