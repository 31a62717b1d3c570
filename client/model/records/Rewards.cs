/// <summary>Everything that one action of the player's granted.</summary>
public sealed partial class Rewards : ISerializable
{
    public int character_xp;
    public List<CrewXPReward>? crew_xp;
    public List<ZentritReward>? zentritRewards;
    public List<Reward>? loot;
    public List<Reward>? stim_pack_loot;
    public List<Reward>? event_winner_loot;
    public string? text;

    /// <summary>
    /// A null list counts like an empty one. A further loot list has to be added both here and in
    /// Serialize, or Empty would overlook it.
    /// </summary>
    public bool HasLoot => loot is { Count: > 0 } || stim_pack_loot is { Count: > 0 } || event_winner_loot is { Count: > 0 };
    /// <summary>
    /// Decides HasRewards in EphemeralResponse. Only experience and loot count: with character_xp
    /// at 0 and no loot, one crew_xp entry makes it false, even if that entry's xp is 0, while
    /// zentrits or a text alone leave it true.
    /// </summary>
    public bool Empty => character_xp == 0 && crew_xp is not { Count: > 0 } && !HasLoot;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("character_xp", ref character_xp);
        s.SerializeList("crew_xp", ref crew_xp);
        // The same key serves twice: here for the list, and inside each entry for the number of
        // points.
        s.SerializeList("zentrits", ref zentritRewards);
        s.SerializeList("loot", ref loot);
        s.SerializeList("stim_pack_loot", ref stim_pack_loot);
        s.SerializeList("event_winner_loot", ref event_winner_loot);
        s.Serialize("text", ref text);
    }

    /// <summary>
    /// Null when the reply had no such list or the crew member is not in it; with several entries
    /// for one crew member, the first is returned.
    /// </summary>
    public CrewXPReward? XpForCrew(int crewId) => crew_xp?.Find(r => r.crew_id == crewId);
    public ZentritReward? ZentritsForCrew(int crewId) => zentritRewards?.Find(r => r.crewId == crewId);

    public sealed class CrewXPReward : ISerializable
    {
        public int crew_id;
        public int xp;
        /// <summary>The part of the experience that a stimulant brought.</summary>
        public int stim_pack_xp;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("crew_id", ref crew_id);
            s.Serialize("xp", ref xp);
            s.Serialize("stim_pack_xp", ref stim_pack_xp);
        }
    }

    /// <summary>Points for a crew member's continuum equipment.</summary>
    public sealed class ZentritReward : ISerializable
    {
        public int crewId;
        public int zentrits;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("crew_id", ref crewId);
            s.Serialize("zentrits", ref zentrits);
        }
    }

    /// <summary>What the ranks of a range get.</summary>
    public sealed class RankBracketDescription : ISerializable
    {
        public int first;
        public int last;
        public Rewards[]? rewards_preview;
        public int rewardRarity;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("first", ref first);
            s.Serialize("last", ref last);
            // The keys "rewards" and "loot_box_rarity" differ from the names of their fields, so
            // search for both when tracing a value from the reply.
            s.SerializeArray("rewards", ref rewards_preview);
            s.Serialize("loot_box_rarity", ref rewardRarity);
        }
    }
}
