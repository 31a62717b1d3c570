using System.Runtime.CompilerServices;

namespace Core.Platform.SDK;

/// <summary>
/// The outcome of an operation, which may still be to come. It is settled once; those who wait for it are called inside the
/// call that settles it, in the order in which they came, and those who come later at once. It can be awaited, too.
/// </summary>
public sealed class Promise<T> : PromiseBase, ICriticalNotifyCompletion
{
    private List<Action<T>>? _callbacks;
    private T _val = default!;

    public static Promise<T> Successful(T value)
    {
        var promise = new Promise<T>();
        promise.CompleteSuccess(value);
        return promise;
    }

    public static Promise<T> Failed(ErrorCode error)
    {
        var promise = new Promise<T>();
        promise.CompleteError(error);
        return promise;
    }

    public void CompleteSuccess(T value)
    {
        if (_done) return;
        (_val, _done) = (value, true);
        Release(_callbacks, value);
    }

    public void CompleteError(ErrorCode error)
    {
        if (_done) return;
        (_err, _done) = (error, true);
        Release(_errbacks, error);
    }

    public Promise<T> Then(Action<T> callback)
    {
        if (!_done) (_callbacks ??= []).Add(callback);
        else if (_err is null) Call(callback, _val);
        return this;
    }

    public Promise<T> Error(Action<ErrorCode> errback)
    {
        if (!_done) (_errbacks ??= []).Add(errback);
        else if (_err is not null) Call(errback, _err);
        return this;
    }

    /// <summary>A promise of the value, changed by a function.</summary>
    public Promise<U> Map<U>(Func<T, U> function)
    {
        var result = new Promise<U>();
        Then(value => result.Attempt(() => result.CompleteSuccess(function(value)))).Error(result.CompleteError);
        return result;
    }

    /// <summary>A promise of a further operation, which starts from the value.</summary>
    public Promise<U> FlatMap<U>(Func<T, Promise<U>> function)
    {
        var result = new Promise<U>();
        Then(value => result.Attempt(() => result.Follow(function(value)))).Error(result.CompleteError);
        return result;
    }

    public Promise<T> GetAwaiter() => this;
    public void OnCompleted(Action continuation) => Then(_ => continuation()).Error(_ => continuation());
    public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);
    public T GetResult() => _err is null ? _val : throw _err;

    internal void Follow(Promise<T> source) => source.Then(CompleteSuccess).Error(CompleteError);

    /// <summary>Runs a function, and fails with what it throws, for nobody would ever hear back otherwise.</summary>
    internal void Attempt(Action complete)
    {
        try { complete(); }
        catch (Exception e)
        {
            Log.Exception(e);
            CompleteError(e as ErrorCode ?? new(0, GameSystem.GAME_CLIENT, e.GetType().Name, e.Message));
        }
    }

    private void Release<V>(List<Action<V>>? listeners, V outcome)
    {
        (_callbacks, _errbacks) = (null, null);
        foreach (var listener in listeners ?? []) Call(listener, outcome);
    }

    private static void Call<V>(Action<V> listener, V outcome)
    {
        try { listener(outcome); }
        catch (Exception e) { Log.Exception(e); }
    }
}

public static class Promise
{
    /// <summary>A promise of all values, in the order in which they arrived, or of the first failure.</summary>
    public static Promise<List<T>> Sequence<T>(IReadOnlyList<Promise<T>>? promises)
    {
        var result = new Promise<List<T>>();
        var values = new List<T>();
        if (promises is not { Count: > 0 })
        {
            result.CompleteSuccess(values);
            return result;
        }
        foreach (var promise in promises) promise.Then(Collect).Error(result.CompleteError);
        return result;

        void Collect(T value)
        {
            values.Add(value);
            if (values.Count == promises.Count) result.CompleteSuccess(values);
        }
    }
}
