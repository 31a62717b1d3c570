namespace Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own; if it fails, the log tells.</summary>
    public static void Forget(this Task task) => task.ContinueWith(
        static failed => Log.Exception(failed.Exception!.InnerException!),
        default, TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
}
