/*
 * Holds one season as the server sends it, with its dates, points, tiers and exclusive crew.
 * Serialize reads the fields, has the tiers prepared as soon as what they need is there, and
 * leaves OnChanged until the response has been deserialized. The state of the season isn't stored:
 * it is worked out from the two timestamps at each call, so it can change without new data.
 * Acknowledged and concluded are separate flags that come from the server.
 */
using Core.GameServer.Net;

namespace Game.Season;

/// <summary>Some weeks in which all that the captain does brings points, and the points bring rewards, on up to three tracks.</summary>
public sealed partial class Season : NetMsg.RootObject, ISerializable
{
    public int id;
    public string? title;
    public string? description;
    /// <summary>Undefined once the season has begun.</summary>
    public Timestamp startAt;
    public Timestamp endAt;
    /// <summary>
    /// Displays pick entries by position, and rewards are matched to them by name, so both order
    /// and names matter.
    /// </summary>
    public List<ExclusiveCrewDescription> exclusiveCrew = [];
    public int points;
    /// <summary>
    /// This and the two below are compared with the points to set each tier's claim state when
    /// loading.
    /// </summary>
    public int redeemedPoints;
    public int redeemedPremium;
    public int redeemedSupremium;
    /// <summary>From the first to the last.</summary>
    public Tier[]? tiers;
    public string? premiumTierOfferStoreSymbol;
    /// <summary>
    /// Shared by both paid tracks, which differ in their specialization. When it is null, neither
    /// track counts as owned.
    /// </summary>
    public string? premiumTierEntitlementSymbol;
    public string? premiumTierEntitlementSpecialization;
    public string? supremiumTierEntitlementSpecialization;
    public bool acknowledged;
    public bool concluded;
    public int tierGlimmeriteCost;
    public int pointsPerTier;

    /// <summary>
    /// GetState never returns Invalid.
    /// </summary>
    public enum State
    {
        Invalid,
        Future,
        InProgress,
        Completed,
    }

    public Signal OnChanged { get; } = new();

    public bool IsInProgress => !IsUpcoming && endAt.IsIncomplete;
    public bool IsUpcoming => startAt.IsIncomplete;
    public bool IsComplete => endAt.SecondsFromNow <= 0;
    public bool IsUnacknowledged => !acknowledged;
    public bool IsNotConcluded => !concluded;

    /// <summary>
    /// The end is tested first, so a season past its end is Completed whatever its start says; what
    /// is neither over nor running is Future.
    /// </summary>
    public State GetState() => IsComplete ? State.Completed : IsInProgress ? State.InProgress : State.Future;

    /// <summary>Those that have begun come first, and of those the newest.</summary>
    public static int SortByStartAt(Season a, Season b) =>
        a.startAt.SecondsFromNow.CompareTo(b.startAt.SecondsFromNow) is var order and not 0 ? order : b.id.CompareTo(a.id);

    public override string GetObjectTypeName() => "season";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("title", ref title);
        s.Serialize("description", ref description);
        s.SerializeTimestamp("start_at", ref startAt);
        s.SerializeTimestamp("end_at", ref endAt);
        s.SerializeList("exclusive_crew", ref exclusiveCrew);
        s.Serialize("points", ref points);
        s.Serialize("redeemed_points", ref redeemedPoints);
        s.Serialize("redeemed_premium", ref redeemedPremium);
        s.Serialize("redeemed_supremium", ref redeemedSupremium);
        s.SerializeArray("tiers", ref tiers);
        // Must come after the points, the redeemed values, the crew and the tiers, since
        // PrepareTiers uses them all. The entitlement fields below aren't needed for it.
        if (s.isLoading) PrepareTiers();
        s.Serialize("premium_tier_offer_store_symbol", ref premiumTierOfferStoreSymbol);
        s.Serialize("premium_tier_entitlement_symbol", ref premiumTierEntitlementSymbol);
        s.Serialize("premium_tier_entitlement_specialization", ref premiumTierEntitlementSpecialization);
        s.Serialize("supremium_tier_entitlement_specialization", ref supremiumTierEntitlementSpecialization);
        s.Serialize("acknowledged", ref acknowledged);
        s.Serialize("concluded", ref concluded);
        s.Serialize("tier_glimmerite_cost", ref tierGlimmeriteCost);
        s.Serialize("points_per_tier", ref pointsPerTier);
        // When saving, the work ends here; registering the object and telling listeners belong to
        // loading.
        if (!s.isLoading) return;
        AfterLoad();
        // Put off so that listeners don't run in the middle of reading a response.
        NetMsg.Response.ScheduleAfterDeserialize(OnAfterSeasonDeserialized);
    }

    public override void AfterDelete()
    {
        SeasonLogger.Log("Deleting Season");
        base.AfterDelete();
    }

    private void OnAfterSeasonDeserialized() => OnChanged.Raise();

    /// <summary>Somebody who can be won in this season alone.</summary>
    public sealed class ExclusiveCrewDescription : ISerializable
    {
        /// <summary>The full one.</summary>
        public string? name;
        public int maxRarity;
        public ImageRef? fullBody;
        /// <summary>
        /// Opens the info popup for this crew member from the season's display.
        /// </summary>
        public int archetypeId;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("name", ref name);
            s.Serialize("max_rarity", ref maxRarity);
            s.Serialize("full_body", ref fullBody);
            s.Serialize("archetype_id", ref archetypeId);
        }
    }
}
