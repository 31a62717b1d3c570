public sealed partial class Dispute
{
    /// <summary>A faction's part in a dispute.</summary>
    public sealed class FactionData : ISerializable
    {
        /// <summary>
        /// Marks points that no load has filled in yet, which keeps the first load from looking
        /// like a gain.
        /// </summary>
        private const int NeverLoaded = -1;

        public int id;
        public string? symbol;
        public int points = NeverLoaded;
        public string? name;
        public ImageRef? icon;
        public ImageRef? portrait;
        public int shuttle_token;
        public int resolution_mission_id;
        public Reward? reward;

        /// <summary>The points that the player last saw.</summary>
        public int previouslyViewedPoints = NeverLoaded;
        public int previouslySerializedPoints;

        public Signal Changed { get; } = new();
        public Signal<(int Before, int Now)> PointsChanged { get; } = new();

        public bool CanResolve => true;

        public void Serialize(IStreamSerializer s)
        {
            // Has to happen before points is read below, which overwrites the old value.
            if (s.isLoading) previouslySerializedPoints = points;
            s.Serialize("id", ref id);
            s.Serialize("symbol", ref symbol);
            s.Serialize("points", ref points);
            s.Serialize("name", ref name);
            s.Serialize("icon", ref icon);
            s.Serialize("portrait", ref portrait);
            s.Serialize("shuttle_token", ref shuttle_token);
            s.Serialize("resolution_mission_id", ref resolution_mission_id);
            s.Serialize("reward", ref reward);
            if (!s.isLoading) return;

            // The first load only sets the starting value and raises nothing. After that a rise
            // from 10 to 25 raises (10, 25), while equal or lower points stay silent.
            if (previouslySerializedPoints == NeverLoaded) previouslySerializedPoints = points;
            else if (points > previouslySerializedPoints) PointsChanged.Raise((previouslySerializedPoints, points));
            // Raised on every load, after PointsChanged, even when no value differs.
            Changed.Raise();
        }
    }
}
