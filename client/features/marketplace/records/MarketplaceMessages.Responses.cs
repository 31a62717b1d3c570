/*
 * Holds the shapes of the marketplace replies, each reading its own keys in Serialize. Replies to
 * new and quick orders build on DealResponseBase, which reads the fill status first, because that
 * status decides which further keys are read. ConvertToDeal turns such a reply into an object and
 * throws if the status is missing. The enriched manifest goes a step further: after reading the
 * ids it requests each definition from the archetype cache and collects them as they are reported
 * back.
 */
using Game.Archetype;

namespace Game.Marketplace;

public static partial class MarketplaceMessages
{
    /// <summary>Reads what has become of an order. Without a word on that, nobody can say what has changed hands.</summary>
    public static T ConvertToDeal<T>(NetMsg.Response reply) where T : DealResponseBase, new()
    {
        // Deserializing runs the type's Serialize, which sets HasFillStatus; the next line can
        // only judge it afterwards.
        var deal = Ephemeral.DeserializeResponse<T>(Root, reply);
        return deal.HasFillStatus ? deal : throw new FailedToSerializeOrderFillStatus();
    }

    /// <summary>
    /// Thrown by ConvertToDeal in place of returning a deal whose status would merely be the enum's
    /// default value.
    /// </summary>
    public sealed class FailedToSerializeOrderFillStatus() : Exception("Failed to serialize from key order_fill_status. Serialization cannot proceed.");

    public abstract class DealResponseBase : ISerializable
    {
        public OrderFillStatus OrderFillStatus;

        /// <summary>
        /// Tells a status that was read from one that was left at its default, which
        /// OrderFillStatus alone cannot show.
        /// </summary>
        public bool HasFillStatus { get; private set; }

        /// <summary>
        /// Overrides have to call this first, since they branch on both the flag and the status.
        /// The flag is only ever raised, so a later pass without the key does not lower it.
        /// </summary>
        public virtual void Serialize(IStreamSerializer s) => HasFillStatus |= s.SerializeEnum("order_fill_status", ref OrderFillStatus);
    }

    /// <summary>What a new order has found at once, and what of it waits at the market.</summary>
    public sealed class CreateOrderEphemeralResponse : DealResponseBase
    {
        public MarketplaceOrder? Order;
        public List<MarketplaceReceipt> Receipts = [];

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            if (!HasFillStatus) return;
            // Unfilled brings only the order, Complete only the receipts, and Partial both: the
            // rest that waits and what was traded at once. What is not read stays null or an empty
            // list, so check the status before using Order.
            if (OrderFillStatus is OrderFillStatus.Unfilled or OrderFillStatus.Partial) s.Serialize("order", ref Order);
            if (OrderFillStatus is OrderFillStatus.Partial or OrderFillStatus.Complete) s.SerializeList("receipts", ref Receipts);
        }
    }

    /// <summary>
    /// There is no order to read here, as a quick order leaves none waiting. Receipt stays null
    /// unless the status is Complete.
    /// </summary>
    public sealed class QuickOrderEphemeralResponse : DealResponseBase
    {
        public MarketplaceReceipt? Receipt;

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            if (!HasFillStatus) return;
            if (OrderFillStatus == OrderFillStatus.Complete) s.Serialize("receipt", ref Receipt);
        }
    }

    /// <summary>
    /// Carries no fill status and is no DealResponseBase, so ConvertToDeal does not accept it.
    /// </summary>
    public sealed class CancelOrderEphemeralResponse : ISerializable
    {
        public MarketplaceOrder? Order;
        public bool CanClaim;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("order", ref Order);
            s.Serialize("can_claim", ref CanClaim);
        }
    }

    public sealed class ClaimOrderEphemeralResponse : ISerializable
    {
        /// <summary>
        /// Null until a claim has been read, so callers must check it.
        /// </summary>
        public MarketplaceClaim? Claim;

        public void Serialize(IStreamSerializer s) => s.Serialize("claim", ref Claim);
    }

    public sealed class LocateOrdersEphemeralResponse : ISerializable
    {
        /// <summary>
        /// Begins as an empty list, so it can be walked through before anything is read.
        /// </summary>
        public List<MarketplaceOrder> OrdersLocated = [];

        public void Serialize(IStreamSerializer s) => s.SerializeList("orders", ref OrdersLocated);
    }

    public sealed class LocateReceiptsEphemeralResponse : ISerializable
    {
        public List<MarketplaceReceipt> Receipts = [];

        public void Serialize(IStreamSerializer s) => s.SerializeList("receipts", ref Receipts);
    }

    /// <summary>The whole market, by the ids of what is traded.</summary>
    public sealed class AggregateDetailsEphemeralResponse : ISerializable
    {
        public Dictionary<string, AggregateOrderDetails> Aggregation = [];

        public void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("aggregation", ref Aggregation);
    }

    /// <summary>
    /// The same key as for the whole market, but holding the numbers of one archetype directly
    /// instead of a dictionary by id.
    /// </summary>
    public sealed class AggregateForArchetypeEphemeralResponse : ISerializable
    {
        /// <summary>
        /// Begins with an empty object whose counts and prices are all 0.
        /// </summary>
        public AggregateOrderDetails Aggregation = new();

        public void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("aggregation", ref Aggregation);
    }

    public sealed class ListingFeeRateEphemeralResponse : ISerializable
    {
        public float FeeRate;

        public void Serialize(IStreamSerializer s) => s.Serialize("listing_fee_rate", ref FeeRate);
    }

    public class ManifestResponseBase : ISerializable
    {
        /// <summary>
        /// Null and empty differ: the enriched response makes no list of definitions for null, but
        /// an empty one for an array without ids.
        /// </summary>
        public long[]? KeystoneIds;
        public long[]? KeystoneCrateIds;

        public virtual void Serialize(IStreamSerializer s)
        {
            s.SerializeArray("keystones", ref KeystoneIds);
            s.SerializeArray("keystone_crates", ref KeystoneCrateIds);
        }
    }

    /// <summary>The same with their definitions, once the cache has them all. A list that the reply leaves out is null.</summary>
    public sealed class ArchetypeEnrichedManifestResponse : ManifestResponseBase, IArchetypeCallback
    {
        public List<KeystoneArchetype>? KeystoneArchetypes { get; private set; }
        public List<KeystoneCrateArchetype>? KeystoneCrateArchetypes { get; private set; }

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            // Serialize serves writing as well; definitions are only fetched when reading.
            if (!s.isLoading) return;
            // The lists must exist before the fetches start, because OnArchetypeFetched adds only
            // to a list that is there. With three keystone ids and no crate array, this makes a
            // list with room for three, leaves the crate list null and starts three fetches.
            KeystoneArchetypes = KeystoneIds is null ? null : new(KeystoneIds.Length);
            KeystoneCrateArchetypes = KeystoneCrateIds is null ? null : new(KeystoneCrateIds.Length);
            foreach (var id in (KeystoneIds ?? []).Concat(KeystoneCrateIds ?? [])) ArchetypeCache.Get.FetchById((int)id, this);
        }

        /// <summary>
        /// Called by the cache for a requested id. Null or another kind of archetype is dropped, so
        /// a list can end up shorter than its ids, and its order is that of the calls, not of the
        /// ids.
        /// </summary>
        void IArchetypeCallback.OnArchetypeFetched(Archetype.Archetype? archetype)
        {
            if (archetype is KeystoneArchetype keystone) KeystoneArchetypes?.Add(keystone);
            else if (archetype is KeystoneCrateArchetype crate) KeystoneCrateArchetypes?.Add(crate);
        }
    }

    public sealed class PopulateDummiesEphemeralResponse : ISerializable
    {
        public int NumOrdersCreated;

        public void Serialize(IStreamSerializer s) => s.Serialize("num_orders_created", ref NumOrdersCreated);
    }

    public sealed class DepopulateDummiesEphemeralResponse : ISerializable
    {
        public int NumOrdersDestroyed;

        public void Serialize(IStreamSerializer s) => s.Serialize("num_orders_destroyed", ref NumOrdersDestroyed);
    }

    public sealed class EnableBotTradersEphemeralResponse : ISerializable
    {
        public int NumJobsScheduled;

        /// <summary>
        /// The key is total_jobs and does not follow the field's name, so renaming the field must
        /// leave it as it is.
        /// </summary>
        public void Serialize(IStreamSerializer s) => s.Serialize("total_jobs", ref NumJobsScheduled);
    }
}
