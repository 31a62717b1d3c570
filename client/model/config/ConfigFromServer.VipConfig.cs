public sealed partial class ConfigFromServer
{
    public sealed class VipConfig : ISerializable
    {
        /// <summary>The points that each VIP level takes.</summary>
        public int[] pointsForLevel = [];
        public VipValues values = new();
        /// <summary>
        /// Keyed by the symbol that LevelForUnlock looks up.
        /// </summary>
        public Dictionary<string, VipUnlock> unlocks = [];

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeArray("points_for_level", ref pointsForLevel);
            s.SerializeOrEmpty("values", ref values);
            s.SerializeOrEmpty("unlocks", ref unlocks);
        }

        /// <summary>
        /// An unknown symbol gives 0, the same answer as for an unlock at level 0, so the result
        /// alone can't tell the two apart.
        /// </summary>
        public int LevelForUnlock(string symbol) => unlocks.GetValueOrDefault(symbol)?.level ?? 0;

        /// <summary>
        /// Levels count from 0 and serve as indexes here, so the last entry is the highest level:
        /// with 11 entries that is level 10. While the array is empty the limit is -1, and level 0
        /// already counts as maxed out.
        /// </summary>
        public bool VipIsMaxedOut() => Account.Instance.vipLevel >= pointsForLevel.Length - 1;
    }

    /// <summary>What each VIP level brings. Every array has one entry a level.</summary>
    public sealed class VipValues : ISerializable
    {
        /// <summary>
        /// These arrays stay null until a load fills them, so read them through FetchCurrent, which
        /// copes with null and with short arrays.
        /// </summary>
        public int[]? bonusPremiumPurchasable;
        public int[]? minimumCrewLevelForAvatar;
        public int[]? bonusNonpremium;
        public int[]? energyExchangesPerDay;
        public int[]? cadetTicketExchangesPerDay;
        public int[]? pvpTicketExchangesPerDay;
        public int[]? eventTickets;
        public int[]? crewLimitBonus;
        public int[]? sharedCrewLimit;
        public int[]? replicatorUses;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeArray("bonus_premium_purchasable", ref bonusPremiumPurchasable);
            s.SerializeArray("minimum_crew_level_for_avatar", ref minimumCrewLevelForAvatar);
            s.SerializeArray("bonus_nonpremium", ref bonusNonpremium);
            s.SerializeArray("energy_exchanges_per_day", ref energyExchangesPerDay);
            s.SerializeArray("cadet_ticket_exchanges_per_day", ref cadetTicketExchangesPerDay);
            s.SerializeArray("pvp_ticket_exchanges_per_day", ref pvpTicketExchangesPerDay);
            s.SerializeArray("event_tickets", ref eventTickets);
            s.SerializeArray("crew_limit_bonus", ref crewLimitBonus);
            s.SerializeArray("shared_crew_limit", ref sharedCrewLimit);
            s.SerializeArray("replicator_uses", ref replicatorUses);
        }

        /// <summary>The entry of the player's VIP level. False, and -1, when the server sends no such array.</summary>
        public static bool FetchCurrent(int[]? values, out int value)
        {
            // Null and empty count alike as not sent, which also keeps the index below from
            // becoming -1.
            var isKnown = values is { Length: > 0 };
            // A level beyond the end takes the last entry: with 5 entries, level 7 reads index 4.
            // The array may therefore be shorter than the list of levels. Check the returned bool
            // rather than the value, as -1 only fills the gap.
            value = isKnown ? values![Math.Min(Account.Instance.vipLevel, values.Length - 1)] : -1;
            return isKnown;
        }
    }

    /// <summary>Something that opens at a VIP level.</summary>
    public sealed class VipUnlock : ISerializable
    {
        /// <summary>
        /// Compared with nothing here; LevelForUnlock hands it out as it came.
        /// </summary>
        public int level;
        public string? name;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("level", ref level);
            s.Serialize("name", ref name);
        }
    }
}
