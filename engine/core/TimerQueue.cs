namespace Engine;

internal interface ITimed
{
    /// <summary>Called at the moment. The ticket tells whether the one who waited still waits for this.</summary>
    void Due(int ticket);
}

/// <summary>Wakes up whoever waits for a moment. Waiting costs nothing until the moment comes.</summary>
internal sealed class TimerQueue
{
    private readonly PriorityQueue<(ITimed Who, int Ticket), Moment> _queue = new();
    private readonly List<(ITimed Who, int Ticket)> _due = [];
    private long _order;

    public void Add(double time, ITimed who, int ticket) => _queue.Enqueue((who, ticket), new(time, _order++));

    public void Run(double now)
    {
        // Collected first, so that what is due at once only comes in the next frame.
        while (_queue.TryPeek(out var entry, out var moment) && moment.Time <= now)
        {
            _queue.Dequeue();
            _due.Add(entry);
        }
        foreach (var (who, ticket) in _due) who.Due(ticket);
        _due.Clear();
    }

    public void Clear() => _queue.Clear();

    private readonly record struct Moment(double Time, long Order) : IComparable<Moment>
    {
        public int CompareTo(Moment other) => Time == other.Time ? Order.CompareTo(other.Order) : Time.CompareTo(other.Time);
    }
}
