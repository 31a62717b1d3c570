/*
 * Tests the promise on which the platform services rest: it is settled once, as a value or an
 * ErrorCode, and then tells its listeners. Hear notes either outcome under a name, so the order of
 * the calls can be compared. Everything runs within the completing call, without frames or
 * waiting.
 */
using Core.Platform.SDK;

namespace Tests.Platform;

public sealed class PromiseTests : EngineTest
{
    private readonly List<string> _heard = [];
    private readonly ErrorCode _error = new(401, GameSystem.PLATFORM, "Refused", "");

    private void Hear<T>(Promise<T> promise, string name) =>
        promise.Then(value => _heard.Add($"{name} {value}")).Error(error => _heard.Add($"{name} {error.Error}"));

    [Fact]
    public void ItIsSettledOnceAndTellsEverybodyInOrder()
    {
        var promise = new Promise<int>();
        Hear(promise, "a");
        // An exception in one listener is logged and must not keep the later ones from hearing.
        promise.Then(_ => throw new InvalidOperationException("broken listener"));
        Hear(promise.Map(value => value * 2), "doubled");
        // The promise is settled by the time this listener runs, so the one it adds is told at
        // once, ahead of "b".
        promise.Then(_ => Hear(promise, "nested"));
        Hear(promise, "b");
        promise.CompleteSuccess(1);
        // Both later completions are ignored without an exception; the value stays 1 and no error
        // is set.
        promise.CompleteSuccess(2);
        promise.CompleteError(_error);
        Hear(promise, "late");

        Assert.Equal(["a 1", "doubled 2", "nested 1", "b 1", "late 1"], _heard);
        Assert.Equal((1, null), (promise.GetResult(), promise.ErrorCode));
        Assert.Contains(Logged, entry => entry.Message == "broken listener");
    }

    [Fact]
    public void AFailurePassesThroughUnchangedUntilItIsReplaced()
    {
        var failed = Promise<int>.Failed(_error);
        // If the function ran, its exception would give a different error, so finding the same
        // object proves that it was skipped.
        Assert.Same(_error, failed.Map<int>(_ => throw new()).ErrorCode);
        Assert.Same(_error, failed.FlatMap<int>(_ => throw new()).ErrorCode);
        Assert.Same(_error, Promise<int>.Successful(1).FlatMap(_ => failed).ErrorCode);
        Assert.Same(_error, failed.RecoverWith(Promise<int>.Failed).ErrorCode);
        Assert.Equal(401, failed.Recover(error => (int)error.Code).GetResult());
        Assert.Equal(1, Promise<int>.Successful(1).Recover(_ => throw new()).GetResult());
        Assert.Empty(Logged);
    }

    [Fact]
    public void AChainThatThrowsFails()
    {
        var one = Promise<int>.Successful(1);
        Assert.Equal("FormatException", one.Map<int>(_ => throw new FormatException("no number")).ErrorCode?.Error);
        // A function that returns null instead of a promise gives a failure, so the chain is not
        // left open for ever.
        Assert.NotNull(one.FlatMap(_ => (Promise<int>)null!).ErrorCode);
        // A thrown ErrorCode becomes the error itself, whereas other exceptions are wrapped under
        // the name of their type.
        Assert.Same(_error, Promise<int>.Failed(new(0, GameSystem.PLATFORM, "", "")).Recover(_ => throw _error).ErrorCode);
    }

    [Fact]
    public void ASequenceHasTheValuesAsTheyArrivedOrTheFirstFailure()
    {
        Promise<int> a = new(), b = new(), c = new();
        var both = Promise.Sequence([a, b]);
        var all = Promise.Sequence([a, b, c]);
        b.CompleteSuccess(2);
        Assert.False(both.IsCompleted);
        a.CompleteSuccess(1);
        c.CompleteError(_error);
        // While the promises are open, values stand in order of completion: b came first, so 2
        // comes before 1. Once all are settled, as below, it is the order of the list. Null counts
        // as an empty list.
        Assert.Equal([2, 1], both.GetResult());
        Assert.Same(_error, all.ErrorCode);
        Assert.Equal([1, 2], Promise.Sequence([a, b]).GetResult());
        Assert.Empty(Promise.Sequence<int>(null).GetResult());
    }

    [Fact]
    public void ItCanBeAwaited()
    {
        Promise<int> good = new(), bad = new();
        Await(good);
        Await(bad);
        good.CompleteSuccess(1);
        bad.CompleteError(_error);
        Assert.Equal(["1", "401:3:PT:8:Refused"], _heard);

        // Runs up to the await and returns, so both waits are open before either promise is
        // settled. A failure arrives as a thrown ErrorCode.
        async void Await(Promise<int> promise)
        {
            try { _heard.Add($"{await promise}"); }
            catch (ErrorCode error) { _heard.Add($"{error}"); }
        }
    }
}
