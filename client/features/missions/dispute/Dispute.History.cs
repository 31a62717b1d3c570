public sealed partial class Dispute
{
    /// <summary>A finished episode.</summary>
    public sealed class History : NetMsg.RootObject, ISerializable
    {
        public int id;
        public string? symbol;
        public string? name;
        public int episode;
        public Vector2 marker;
        public bool completed;
        /// <summary>The faction that won.</summary>
        public int faction_id;
        public int[]? mission_ids;
        public bool exclude_from_timeline;
        public int starsEarned;
        public int totalStars;

        public Signal Changed { get; } = new();

        public override string GetObjectTypeName() => "dispute_history";

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("symbol", ref symbol);
            s.Serialize("name", ref name);
            s.Serialize("episode", ref episode);
            s.Serialize("marker", ref marker);
            s.Serialize("completed", ref completed);
            s.Serialize("faction_id", ref faction_id);
            s.SerializeArray("mission_ids", ref mission_ids);
            s.Serialize("exclude_from_timeline", ref exclude_from_timeline);
            s.Serialize("stars_earned", ref starsEarned);
            s.Serialize("total_stars", ref totalStars);
            if (!s.isLoading) return;
            AfterLoad();
            Changed.Raise();
        }
    }
}
