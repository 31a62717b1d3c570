/// <summary>Where the hub finds events of one kind. Each source is a class, which takes part by being there.</summary>
public abstract class EventHUBSource
{
    private static readonly Lazy<List<EventHUBSource>> _all = new(static () => [.. typeof(EventHUBSource).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(EventHUBSource)) && !type.IsAbstract).Select(static type => (EventHUBSource)Activator.CreateInstance(type)!)]);

    public static IReadOnlyList<EventHUBSource> All => _all.Value;

    /// <summary>Tells when <see cref="HasRewardsToClaim"/> may have changed.</summary>
    public virtual ISignal? Changed => null;

    /// <summary>Whether something waits for the player at the hub, as far as the client knows.</summary>
    public virtual bool HasRewardsToClaim => false;

    /// <summary>What the player can take part in now or later, maybe after asking the server. They are sorted by their moments; one without a moment comes first.</summary>
    public abstract Task<IReadOnlyList<EventHUBCardData>> FindAsync();
}
