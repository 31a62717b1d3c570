/*
 * Checks when the platform's analytics events are sent and what they look like on the wire. A
 * local listener stands in for the server and queues each request as one string, which the tests
 * compare or count. Tracked events gather in a batch that a heartbeat in the frame loop sends or
 * stores in the preferences, so tests move time on with Frames.
 */
using Core.Config;
using Core.Platform.SDK;
using Core.Platform.SDK.Analytics;

namespace Tests.Platform;

public sealed class AnalyticsTrackerTests : GameTest
{
    private readonly WebListener _listener;
    /// <summary>
    /// The queue is concurrent because the listener may answer on another thread than the test.
    /// </summary>
    private readonly System.Collections.Concurrent.ConcurrentQueue<string> _sent = [];
    private PlatformService _platform;

    public AnalyticsTrackerTests()
    {
        _listener = new(context =>
        {
            using var body = new StreamReader(context.Request.InputStream);
            // Address, Accept header and body are joined. In the expected text the body follows
            // the space directly, so the header must be absent or empty.
            _sent.Enqueue($"{context.Request.RawUrl} {context.Request.Headers["Accept"]}{body.ReadToEnd()}");
            context.Response.Close();
        });
        ConfigDatabase.Init();
        _platform = Create();
    }

    public override void Dispose()
    {
        _listener.Dispose();
        base.Dispose();
    }

    private PlatformService Create()
    {
        var platform = new PlatformService { Cid = "1", Pid = "reach" };
        platform.Requester.Host = _listener.Address.TrimEnd('/');
        return platform;
    }

    private void Track(int count, bool sendImmediately = false)
    {
        for (var i = 0; i < count; i++) _platform.Analytics.TrackEvent(new SampleCustomEvent("a", "b"), sendImmediately);
    }

    private int CountEvents()
    {
        RunUntil(() => Http.InFlight.Count == 0);
        // Every event names "g.core" once, so splitting a batch there gives one piece more than it
        // has events.
        return _sent.Sum(batch => batch.Split("g.core").Length - 1);
    }

    [Fact]
    public void AnEventSaysWhatHappened()
    {
        _platform.Shard = "s1";
        Track(1, sendImmediately: true);
        RunUntil(() => !_sent.IsEmpty);
        Assert.Equal("/report/custom_batch/1/reach/1 [{\"op\":\"g.core\",\"e\":\"sample_custom_event\",\"c\":\"sample\","
            + "\"p\":{\"foo\":\"a\",\"bar\":\"b\",\"hello_world\":\"Hello World.\"},\"shard\":\"s1\"}]", Assert.Single(_sent));
    }

    [Fact]
    public void ABatchGoesWhenItIsFullOrOld()
    {
        Track(15);
        Frames(1, 1.1);
        Assert.Equal(15, CountEvents());
        Assert.Single(_sent);

        // A single event doesn't fill a batch and goes by age: 29 seconds are too few, 32 are
        // enough.
        Track(1);
        Frames(29, 1);
        Assert.Equal(15, CountEvents());
        Frames(3, 1);
        Assert.Equal(16, CountEvents());
    }

    [Fact]
    public void WhatWasNotSentSurvivesARestart()
    {
        Track(2);
        Frames(1, 1.1);
        // This event comes too late for the heartbeat.
        Track(1);
        // Disposing must store the third event, which no heartbeat has seen. The new service then
        // has 2 + 1 old events and 7 new ones, and the 10 leave in one batch.
        _platform.Dispose();
        _platform = Create();
        Frames(1, 1.1);
        Track(7);
        Frames(1, 1.1);
        Assert.Equal(10, CountEvents());
        Assert.Single(_sent);

        _platform.Dispose();
        // Unreadable stored text must neither stop the new service nor be sent, even after 40
        // seconds, when an old batch would have gone.
        Preferences.Set("analytics_event_batch", "[broken");
        _platform = Create();
        Frames(40, 1);
        Assert.Equal(10, CountEvents());
    }
}
