/*
 * Checks how the user cache gathers requests, how long it trusts an entry and what it does with
 * failures. The loader given to the cache notes the ids it is asked for and returns an open
 * promise, which Answer completes later; time passes only as the tests step frames.
 */
using Core.Coroutines;
using Core.Platform.SDK;
using Core.Service;

namespace Tests.Platform;

public sealed class UserDataCacheTests : EngineTest
{
    private readonly List<string> _asked = [];
    private readonly UserDataCache<string> _cache;
    private Promise<Dictionary<long, string>> _reply = new();

    public UserDataCacheTests()
    {
        ServiceManager.Provide(new LazySceneComponentServiceResolver<CoroutineService>(), overrideExisting: true);
        _cache = new("Test", 60_000, gamerTags =>
        {
            _asked.Add(string.Join(' ', gamerTags));
            return _reply = new();
        });
    }

    private void Answer(params long[] gamerTags) => _reply.CompleteSuccess(gamerTags.ToDictionary(tag => tag, tag => $"player {tag}"));

    [Fact]
    public void OneRequestAnswersAllOfAFrame()
    {
        var players = new[] { _cache.Get(1), _cache.Get(2), _cache.Get(1), _cache.Get(3) };
        Assert.Empty(_asked);
        Frames();
        // This player is asked for meanwhile: the next request brings the data.
        var later = _cache.Get(4);
        // Player 4 isn't asked for while the first request is open, however many frames pass.
        Frames(3);
        Assert.Equal(["1 2 3"], _asked);

        Answer(1, 2);
        // Player 3 is missing from the reply and so gets null instead of waiting on.
        Assert.Equal(["player 1", "player 2", "player 1", null], players.Select(player => player.GetResult()));
        Frames();
        Answer(4);
        Assert.Equal("player 4", later.GetResult());
        Assert.Equal(["1 2 3", "4"], _asked);
    }

    [Fact]
    public void WhatIsFreshIsNotAskedForAgain()
    {
        _cache.Set(1, "known");
        // Exactly 60 seconds, the limit of 60,000 ms, still count as fresh. The 0.01 seconds
        // further down make the entry stale.
        Frames(1, 60);
        var fresh = _cache.Get(1);
        Assert.False(fresh.IsCompleted);
        Frames(1, 0);
        Assert.Equal("known", fresh.GetResult());

        Frames(1, 0.01);
        _cache.Set(2, "new");
        var batch = _cache.GetBatch([1, 2]);
        // While the stale entry is being renewed, the old value can still be read. Only player 1
        // is asked for, as 2 has just been set.
        Assert.Equal("known", _cache.GetCurrent(1).GetResult());
        Frames(1, 0);
        Answer(1);
        Assert.Equal(["1"], _asked);
        Assert.Equal(["player 1", "new"], [batch.GetResult()[1], batch.GetResult()[2]]);
    }

    [Fact]
    public void AFailureIsNotKept()
    {
        var failed = _cache.Get(1);
        Frames();
        _reply.CompleteError(new(500, GameSystem.PLATFORM, "Down", ""));
        Assert.Equal("Down", failed.ErrorCode?.Error);
        var again = _cache.Get(1);
        Frames();
        Answer(1);
        Assert.Equal("player 1", again.GetResult());
    }
}
