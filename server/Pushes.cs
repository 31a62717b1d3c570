using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The latest messages of all channels. Listeners wait for what comes after the time token they last saw.</summary>
sealed class Pushes(TimeProvider time)
{
    const int Kept = 500;

    readonly List<(long Token, string Channel, JsonObject Message)> _messages = [];
    TaskCompletionSource _arrival = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Grows with every message: 100 ns ticks since 1970, as messaging services count.</summary>
    public long Latest { get; private set; } = (time.GetUtcNow() - DateTimeOffset.UnixEpoch).Ticks;

    public void Add(string channel, JsonObject message)
    {
        lock (_messages)
        {
            Latest = Math.Max(Latest + 1, (time.GetUtcNow() - DateTimeOffset.UnixEpoch).Ticks);
            _messages.Add((Latest, channel, message.DeepClone().AsObject()));
            if (_messages.Count > Kept)
                _messages.RemoveAt(0);
            _arrival.SetResult();
            _arrival = new(TaskCreationOptions.RunContinuationsAsynchronously);
        }
    }

    /// <summary>
    /// The messages of some channels after a time token, oldest first, as [message, time token, channel].
    /// Waits for the first one, and gives none when the wait ends without.
    /// </summary>
    public async Task<JsonArray> WaitAsync(string[] channels, long after, TimeSpan longest, CancellationToken cancel)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        end.CancelAfter(longest);
        while (true)
        {
            Task arrival;
            lock (_messages)
            {
                var found = _messages.Where(m => m.Token > after && channels.Contains(m.Channel)).ToList();
                if (found.Count > 0 || end.IsCancellationRequested)
                    return [.. found.Select(m => new JsonArray(m.Message.DeepClone(), m.Token, m.Channel))];
                arrival = _arrival.Task;
            }
            await arrival.WaitAsync(end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }
}
