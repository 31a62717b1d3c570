using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What the phases of one kind are about. Each kind has a class of its own, which takes part by being there; what the player does in it
/// brings an "Event" reward.
/// </summary>
internal abstract class EventContent
{
    private static readonly Dictionary<string, EventContent> _kinds = typeof(EventContent).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(EventContent))).Select(type => (EventContent)Activator.CreateInstance(type)!).ToDictionary(kind => kind.Kind);

    /// <summary>One of <see cref="EventKind"/>.</summary>
    public abstract string Kind { get; }

    public static EventContent Of(string kind) => _kinds[kind];

    /// <summary>The content of a phase that begins, as the client wants to know it.</summary>
    /// <param name="phase">The phase as the world's data has it.</param>
    public abstract JsonObject Begin(World world, EventRecord running, JsonObject phase);

    /// <summary>The captain can take part from now on.</summary>
    public virtual void Open(Call call, EventRecord running)
    {
    }

    /// <summary>The time of the phase is over: whatever is done by then counts, though nobody has asked for it.</summary>
    public virtual void End(Call call, EventRecord running)
    {
    }

    /// <summary>Whether the captain is in the middle of something that ends within minutes. The points aren't counted before that.</summary>
    public virtual bool IsUnderWay(Call call, EventRecord running) => false;

    /// <summary>The points are counted: whatever still goes on ends without any.</summary>
    public virtual void Close(Call call, EventRecord running)
    {
    }

    protected static RewardRecord Points(EventRecord running, int points, int faction) => new(RewardType.EventPoints)
    {
        Of = running.Id,
        Symbol = running.Symbol,
        Name = "Event points",
        Quantity = points,
        FactionId = faction,
        Icon = Records.Icon("event_faction_missions_icon"),
    };
}
