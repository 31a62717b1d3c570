/*
 * Tests how subscriptions to a platform service share, repeat and renew their requests. A small
 * subscribable records each address it is asked for and leaves the reply open until the test calls
 * Answer or Fail. Subscribing only notes a scope; the request goes out when frames are stepped, so
 * each test subscribes, steps frames, settles the reply and then looks at the addresses and at
 * what was heard.
 */
using Core.Coroutines;
using Core.Platform.SDK;
using Core.Service;

namespace Tests.Platform;

public sealed class PlatformSubscribableTests : EngineTest
{
    private readonly PlatformService _platform;
    private readonly View _view;
    private readonly List<string> _heard = [];

    public PlatformSubscribableTests()
    {
        ServiceManager.Provide(new LazySceneComponentServiceResolver<CoroutineService>(), overrideExisting: true);
        _platform = new();
        _view = new(_platform);
    }

    public override void Dispose()
    {
        _platform.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    private PlatformSubscription<string> Follow(string scope, string name) => _view.Subscribe(scope, data => _heard.Add($"{name} {data}"));

    [Fact]
    public void OneRequestBringsAllThatAFrameAsksFor()
    {
        Follow("a", "first");
        Follow("b", "other");
        // This subscriber stands between two good ones, so its exception would silence one of them
        // if it were not caught and logged.
        var second = _view.Subscribe("a", _ => throw new InvalidOperationException("broken subscriber"));
        Follow("a", "third");
        Frames(3);
        // Scope a is followed three times but named once.
        Assert.Equal(["/object/test/0?scope=a,b"], _view.Asked);
        _view.Answer("a 1", "b 1", "c 1");
        // Within a scope the newest subscriber hears first, so "third" comes before "first".
        Assert.Equal(["third 1", "first 1", "other 1"], _heard);

        // What is known comes at once. A scope that nobody follows is forgotten.
        Follow("a", "late");
        Assert.Equal("late 1", _heard[^1]);
        second.Unsubscribe();
        Follow("c", "new").Unsubscribe();
        // Scope c has lost its only follower, so there is nothing to fetch and the promise is
        // complete at once.
        Assert.True(_view.Refresh("c").IsCompleted);
        Assert.Contains(Logged, entry => entry.Message.Contains("broken subscriber"));
    }

    [Fact]
    public void AFailedRequestIsRepeatedLaterAndLater()
    {
        Follow("a", "it");
        Frames(2);
        // The pause grows with each failure and stays at 20 seconds. Each round checks that half a
        // second too early is still quiet, and that a tenth of a second past the pause the request
        // is out.
        foreach (var pause in new[] { 1, 2, 5, 10, 20, 20 })
        {
            var count = _view.Asked.Count;
            _view.Fail();
            Frames(1, pause - 0.5);
            Assert.Equal(count, _view.Asked.Count);
            Frames(1, 0.6);
            Frames(2, 0);
            Assert.Equal(count + 1, _view.Asked.Count);
        }
        // A success sets the pause back to 1 second. The count of 9 is the first request, six
        // repeats, this refresh and its one repeat.
        _view.Answer("a 1");
        _view.Refresh("a");
        Frames(2, 0);
        _view.Fail();
        Frames(1, 1.1);
        Frames(2, 0);
        Assert.Equal(9, _view.Asked.Count);
    }

    [Fact]
    public void WhatFailedTogetherWithSomethingThatNobodyWantsAnyMoreIsRepeated()
    {
        var first = Follow("a", "first");
        Follow("b", "second");
        Frames(2);
        first.Unsubscribe();
        _view.Fail();
        Frames(1, 1.1);
        Frames(2, 0);
        Assert.Equal("/object/test/0?scope=b", _view.Asked[^1]);
        _view.Answer("b 1");
        Assert.Equal(["second 1"], _heard);
    }

    [Fact]
    public void ANoticeHasItFetchedAgainAtOnceOrWithinAWhile()
    {
        Follow("a", "first");
        Follow("b", "second");
        Frames(2);
        _view.Answer("a 1", "b 1");
        _platform.Notification.Publish("test.refresh", null);
        Frames(2);
        Assert.Equal("/object/test/0?scope=a,b", _view.Asked[^1]);
        // An answer without scopes still ends the running request.
        _view.Answer();

        // Only the scope named in the notice is fetched again, by the time its delay of 10 seconds
        // has passed.
        _platform.Notification.Publish("test.refresh", new Dictionary<string, object?> { ["scopes"] = new List<object?> { "b" }, ["delay"] = 10 });
        Frames(1, 10);
        Frames(2, 0);
        Assert.Equal(["/object/test/0?scope=a,b", "/object/test/0?scope=a,b", "/object/test/0?scope=b"], _view.Asked);
    }

    /// <summary>Answers are made by hand: "a 1" is the data 1 of the scope a.</summary>
    private sealed class View(PlatformService platform) : PlatformSubscribable<string[], string>(platform, platform.Requester, "test")
    {
        /// <summary>
        /// Replaced with each request, so Answer and Fail settle the latest one.
        /// </summary>
        private Promise<string[]> _reply = new();

        public List<string> Asked { get; } = [];

        public void Answer(params string[] scopes) => _reply.CompleteSuccess(scopes);

        public void Fail() => _reply.CompleteError(new(503, GameSystem.PLATFORM, "", ""));

        protected override Promise<string[]> ExecuteRequest(string address)
        {
            Asked.Add(address);
            return _reply = new();
        }

        protected override void OnRefresh(string[] reply)
        {
            // The scope has to be a single letter: the text is cut after the first character, and
            // the space is dropped.
            foreach (var scope in reply) Notify(scope[..1], scope[2..]);
        }
    }
}
