/*
 * Checks that an EventBuffer holds notices back while a server reply is being applied and then
 * tells each listener once. Reply plays the part of the network layer: it raises _isInReply,
 * applies the change, lowers the flag and runs the flushes gathered in _afterReply. Outside a
 * reply the constructor's callback flushes at once.
 */
using Core.GameServer.Net;

namespace Tests;

public class EventBufferTests : EngineTest
{
    private readonly List<string> _heard = [];
    private readonly EventBuffer _buffer;
    private Action? _afterReply;
    private bool _isInReply;

    /// <summary>
    /// The callback gets the flush to run and answers whether it was put off; the answer has to
    /// agree with what was done with the flush.
    /// </summary>
    public EventBufferTests() => _buffer = new(flush =>
    {
        if (_isInReply) _afterReply += flush;
        else flush();
        return _isInReply;
    });

    private void Reply(Action apply)
    {
        _isInReply = true;
        apply();
        // The flag falls before the flushes run, so notices from listeners are flushed directly
        // and not added to a delegate that is about to be cleared.
        _isInReply = false;
        _afterReply?.Invoke();
        _afterReply = null;
    }

    [Fact]
    public void AReplyIsHeardOnceAKeyInTheOrderOfTheNotices()
    {
        _buffer.Subscribe("a", () => _heard.Add("a1"));
        _buffer.Subscribe("a", () => _heard.Add("a2"));
        _buffer.Subscribe("b", () => _heard.Add("b"));
        Reply(() =>
        {
            foreach (var key in new[] { "a", "b", "a", "late", "a" }) _buffer.Notify(key);
            _buffer.Subscribe("late", () => _heard.Add("late"));
            Assert.Empty(_heard);
        });
        // Three notices of "a" ring once, and "late" stays silent because nobody listened when it
        // was notified.
        Assert.Equal(["a1", "a2", "b"], _heard);
        _buffer.Notify("b");
        Assert.Equal(["a1", "a2", "b", "b"], _heard);
    }

    [Fact]
    public void AFailingListenerSilencesNobody()
    {
        _buffer.Subscribe("a", () => throw new InvalidOperationException("no"));
        _buffer.Subscribe("a", () => _heard.Add("a"));
        _buffer.Subscribe("b", () => _heard.Add("b"));
        for (var i = 0; i < 2; i++)
            Reply(() => { _buffer.Notify("a"); _buffer.Notify("b"); });
        Assert.Equal(["a", "b", "a", "b"], _heard);
    }

    [Fact]
    public void ListenersMayChangeTheBuffer()
    {
        void Leaving() => _heard.Add("left");
        _buffer.Subscribe("a", () =>
        {
            _heard.Add("a");
            _buffer.Unsubscribe("b", Leaving);
            _buffer.Notify("a");
            _buffer.Notify("c");
        });
        _buffer.Subscribe("b", Leaving);
        _buffer.Subscribe("c", () => _heard.Add("c"));
        Reply(() => { _buffer.Notify("a"); _buffer.Notify("b"); });
        // The pending "b" is lost with its listener, "a" does not ring itself again, and "c" is
        // still heard in the same flush.
        Assert.Equal(["a", "c"], _heard);
        _buffer.Notify("a");
        Assert.Equal(["a", "c", "a", "c"], _heard);
    }
}
