public sealed partial class GameEvent
{
    public enum EventContentType
    {
        none = -1,
        shuttles,
        gather,
        expedition,
        skirmish,
        voyage,
        galaxy,
    }

    /// <summary>What the player does in the opened phase.</summary>
    public abstract class EventContent : ISerializable
    {
        public EventContentType content_type;

        private GameEvent? _parent;

        public GameEvent? Parent => _parent;

        /// <summary>The event still offers this content.</summary>
        public bool IsActive => _parent is not null && _parent.content == this && Character.Get.Events?.Contains(_parent) == true;

        public virtual ImageRef? Icon => null;

        /// <summary>The player has begun something that he can go on with.</summary>
        public virtual bool IsUnderWay => false;

        /// <summary>Makes the empty content of the kind that a record names.</summary>
        public static EventContent? Factory(IDictionary<string, object?> data) => (data.TryGetValue("content_type", out var kind) ? kind : null) switch
        {
            "shuttles" => new ShuttleEventContent(),
            "gather" => new GatherEventContent(),
            "expedition" => new ExpeditionContent(),
            "skirmish" => new SkirmishEventContent(),
            "voyage" => new VoyageEventContent(),
            "galaxy" => new GalaxyEventContent(),
            _ => null,
        };

        public virtual void SetParent(GameEvent parent) => _parent = parent;

        public virtual void Serialize(IStreamSerializer s) => s.SerializeEnum("content_type", ref content_type);

        public virtual void OpenUI() { }

        /// <summary>Decides when the leaderboard may be asked for anew; null leaves it to the leaderboard.</summary>
        public virtual Action<Action>? RefreshLeaderboardWrapper() => null;

        protected ImageRef IconUnlessHybrid(ImageRef own) => _parent is { IsHybrid: true } ? HYBRID_CONTENT_ICON : own;
    }
}
