using CorvaneEngine;
using Game.Archetype;

/// <summary>Knows which faction sells what. It asks the server for all shops at once, and again when their goods have changed.</summary>
public sealed class FactionShopService : ISerializable
{
    private static FactionShopService _instance = new();

    private readonly Dictionary<string, List<FactionShopItemSource>> _sources = [];
    private Core.Serialization.Timestamp _resetAt;
    private StoreLayout[]? _layouts;
    private Task? _fetching;

    public static FactionShopService Get => _instance;

    /// <summary>Until when the answers hold.</summary>
    public Core.Serialization.Timestamp ResetAt => _resetAt;

    [ForgetsPlayer]
    internal static void Reset() => _instance = new();

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeTimestamp("reset_at", ref _resetAt);
        s.SerializeArray("layouts", ref _layouts);
    }

    /// <summary>The factions that sell an item. Nobody does while the server cannot be asked.</summary>
    public async Task<List<FactionShopItemSource>> Sources(ItemArchetype archetype)
    {
        await Fetch();
        return _sources.GetValueOrDefault(archetype.symbol ?? "") ?? [];
    }

    /// <summary>Asks the server, unless what is known still holds.</summary>
    public Task Fetch() => _resetAt.IsIncomplete ? Task.CompletedTask : _fetching is { IsCompleted: false } running ? running : _fetching = FetchAll();

    /// <summary>A shop has other goods now.</summary>
    public static void InvalidateSources() => _instance._resetAt = default;

    private async Task FetchAll()
    {
        _layouts = null;
        _sources.Clear();
        var reply = await FactionMessages.AllStoreLayouts().SendAsync(lockUI: false);
        if (reply.IsError) return;
        reply.DeserializeInto(this);
        foreach (var layout in _layouts ?? [])
        {
            if (Character.Get.factions.Find(faction => faction.shop_layout == layout.symbol) is not { } seller) continue;
            foreach (var content in layout.grids.Select(grid => grid.primary_content))
            {
                // What is given away or sold out is nothing to send the player for.
                if (content is not { Reward.symbol: { } symbol, cost: { } cost, offer: not { purchase_avail: 0 } }) continue;
                if (!_sources.TryGetValue(symbol, out var sellers)) _sources[symbol] = sellers = [];
                sellers.Add(new(seller, content.locked, cost.ToGameCost()));
            }
        }
    }
}
