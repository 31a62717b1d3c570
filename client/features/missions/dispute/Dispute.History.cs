/*
 * Holds the record of a finished episode, which stays when the dispute itself is gone. Serialize
 * reads and writes with the same calls; on loading it also unlocks the achievement of a completed
 * episode, runs AfterLoad and then tells listeners through Changed.
 */
[assembly: NetMsg.ObjectType<Dispute.History>]

public sealed partial class Dispute
{
    /// <summary>A finished episode.</summary>
    public sealed class History : NetMsg.RootObject, ISerializable
    {
        /// <summary>
        /// Dispute.GetHistory matches this with the dispute's descId, not with its id.
        /// </summary>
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
            // Needs symbol to be read already, since the achievement's name is made from it.
            // Writing the record out unlocks nothing.
            if (s.Serialize("completed", ref completed) && completed && s.isLoading) UnlockAchievement();
            s.Serialize("faction_id", ref faction_id);
            s.SerializeArray("mission_ids", ref mission_ids);
            s.Serialize("exclude_from_timeline", ref exclude_from_timeline);
            s.Serialize("stars_earned", ref starsEarned);
            s.Serialize("total_stars", ref totalStars);
            // What follows is for loading only; writing changes nothing that listeners would need
            // to hear of.
            if (!s.isLoading) return;
            AfterLoad();
            Changed.Raise();
        }

        // Named after the dispute: "dispute_the_art_of_war_NPE" unlocks "art_of_war".
        private void UnlockAchievement() => SkyvaultDelegate.grantAchievement(
            (symbol ?? "").Replace("dispute_", "", StringComparison.Ordinal).Replace("the_", "", StringComparison.Ordinal).Replace("_NPE", "", StringComparison.Ordinal));
    }
}
