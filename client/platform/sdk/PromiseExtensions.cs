namespace Core.Platform.SDK;

public static class PromiseExtensions
{
    /// <summary>Replaces a failure by a value.</summary>
    public static Promise<T> Recover<T>(this Promise<T> promise, Func<ErrorCode, T> function)
    {
        var result = new Promise<T>();
        promise.Then(result.CompleteSuccess).Error(error => result.Attempt(() => result.CompleteSuccess(function(error))));
        return result;
    }

    /// <summary>Replaces a failure by the outcome of a further operation.</summary>
    public static Promise<T> RecoverWith<T>(this Promise<T> promise, Func<ErrorCode, Promise<T>> function)
    {
        var result = new Promise<T>();
        promise.Then(result.CompleteSuccess).Error(error => result.Attempt(() => result.Follow(function(error))));
        return result;
    }
}
