/*
 * Holds what the server tells about a faction and answers questions about its reputation, home,
 * rewards and events. Serialize is used in both directions; after loading, it registers a newly
 * discovered faction with the player's character and raises FactionChanged for whoever shows it.
 * The lookups read the loaded fields together with the configuration, the map or the player's
 * events, and give null where nothing matches.
 */
[assembly: NetMsg.ObjectType<Faction>]

/// <summary>A power of the game's world that values the player more or less, and sends shuttles on missions.</summary>
public sealed class Faction : NetMsg.RootObject, ISerializable
{
    /// <summary>
    /// The comparison is strict: a reputation of 977 doesn't count as highest, 978 does.
    /// </summary>
    private const int HighestReputation = 977;

    public int id;
    public string? name;
    public int reputation;
    public ImageRef? icon;
    public ImageRef? representative_icon;
    public ImageRef? representative_full_body;
    public ImageRef? reputation_icon;
    public ImageRef? reputation_item_icon;
    public string? home_system;
    public string? shop_layout;
    public int shuttle_token_id;
    /// <summary>Null until somebody has asked for the rewards.</summary>
    public Reward[]? shuttle_mission_rewards;
    public bool discovered;
    /// <summary>The token as the price of a mission.</summary>
    public Reward? shuttle_token_preview_item;
    public EventWinnerRewards[]? event_winner_rewards;

    /// <summary>Whether it can hardly think better of the player.</summary>
    public bool HasHighestReputation => reputation > HighestReputation;

    public Signal FactionChanged { get; } = new();

    public override string GetObjectTypeName() => "faction";

    public void Serialize(IStreamSerializer s)
    {
        // Read before the fields are overwritten, as this is the only way to tell a new discovery
        // from a faction that was known already.
        var wasDiscovered = discovered;
        s.Serialize("id", ref id);
        s.Serialize("name", ref name);
        s.Serialize("reputation", ref reputation);
        s.Serialize("icon", ref icon);
        s.Serialize("representative_icon", ref representative_icon);
        s.Serialize("representative_full_body", ref representative_full_body);
        s.Serialize("reputation_icon", ref reputation_icon);
        s.Serialize("reputation_item_icon", ref reputation_item_icon);
        s.Serialize("home_system", ref home_system);
        s.Serialize("shop_layout", ref shop_layout);
        s.Serialize("shuttle_token_id", ref shuttle_token_id);
        s.SerializeArray("shuttle_mission_rewards", ref shuttle_mission_rewards);
        s.Serialize("discovered", ref discovered);
        s.Serialize("shuttle_token_preview_item", ref shuttle_token_preview_item);
        s.SerializeArray("event_winner_rewards", ref event_winner_rewards);
        // Saving stops here; registering and signalling belong to loading alone.
        if (!s.isLoading) return;

        AfterLoad();
        // Runs only when discovered turns from false to true, so loading a known faction again
        // doesn't register it twice. It comes before the signal, so listeners find the faction
        // registered.
        if (!wasDiscovered && discovered) Character.Get.RegisterFaction(this);
        FactionChanged.Raise();
    }

    /// <summary>
    /// Null when the reputation falls into no bucket.
    /// </summary>
    public string? GetReputationLabel() => ConfigFromServer.Instance.factionConfig.FindReputationBucket(reputation)?.name;

    /// <summary>
    /// Goes from the map to the home system and from there to that system's default place. Null if
    /// the map isn't loaded or the system isn't found on it.
    /// </summary>
    public NavMap.Place? FindHomePlace() =>
        Character.Get.navMap is { } map && map.FindSystem(home_system) is { } system ? map.FindPlace(system.defaultPlace) : null;

    /// <summary>Gives the rewards of the faction's shuttle missions, which the server tells only when asked.</summary>
    public void GetShuttleRewards(Action<Reward[]?> callback)
    {
        // Rewards that are already here are handed over at once, before this method returns.
        // Otherwise the callback runs after a successful reply and reads the field again at that
        // moment, so it can still receive null.
        if (shuttle_mission_rewards is not null) callback(shuttle_mission_rewards);
        else CharacterMessages.RefreshFaction(id).OnSuccess(_ => callback(shuttle_mission_rewards)).Send();
    }

    /// <summary>How a running event changes this faction's missions.</summary>
    public GameEvent.ShuttleOverride? FindGameEventShuttleDataForShuttleTokens() => !Account.Instance.CanParticipateInEvents() ? null
        : Character.Get.Events.Where(e => e is { IsShuttlePhase: true, IsRunning: true, IsCalculatingCurrentPhase: false })
            .SelectMany(e => e.ShuttleContent?.shuttles ?? []).FirstOrDefault(shuttle => shuttle.token == shuttle_token_id);

    /// <summary>
    /// Follows the same rules as the lookup of the shuttle data: null if the player can't take part
    /// in events, or if no running shuttle phase uses this faction's token.
    /// </summary>
    public GameEvent? FindGameEventForShuttleTokens() => FindGameEventShuttleDataForShuttleTokens()?.gameEvent;

    /// <summary>What a faction gains by winning a phase, for as long as it lasts.</summary>
    public sealed class EventWinnerRewards : ISerializable
    {
        /// <summary>
        /// Belongs to this set of rewards, not to the faction: each entry of event_winner_rewards
        /// carries its own end.
        /// </summary>
        public Timestamp expires_in;
        public Dictionary<Skill, SkillValue>? bonuses;
        public float time_modifier;
        public int cr_modifier;
        public int reward_modifier;
        public Reward[]? rewards;

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeTimestamp("expires_in", ref expires_in);
            s.SerializeSkillBonuses(ref bonuses);
            s.Serialize("time_modifier", ref time_modifier);
            s.Serialize("cr_modifier", ref cr_modifier);
            s.Serialize("reward_modifier", ref reward_modifier);
            s.SerializeArray("rewards", ref rewards);
        }
    }
}
