using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>Making crew members of keystones, and what becomes of keystones otherwise.</summary>
public static partial class CrewCraftingMessages
{
    // Brings all that can be used to make crew members, and all who can be made, into the cache.
    private static Task<bool>? _resources;

    public static NetMsg.Builder Manifest() => NetMsg.Get("crew_crafting/manifest");

    public static NetMsg.Builder Craft() => NetMsg.Post("crew_crafting/craft");

    /// <summary>The reply names the keystone: <see cref="OpenCrateResponse"/>.</summary>
    public static NetMsg.Builder OpenCrate(int crateArchetypeId) => NetMsg.Post("crew_crafting/open_crate").Param("keystone_crate_archetype_id", crateArchetypeId);

    /// <summary>Turns one of them into money of the market. The reply says how much: <see cref="DustEphemeralResponse"/>.</summary>
    public static NetMsg.Builder Dust(string archetypeSymbol) => NetMsg.Post("crew_crafting/dust").Param("archetype", archetypeSymbol);

    public static ArchetypeEnrichedManifestResponse ConvertToManifest(NetMsg.Response reply)
    {
        ArchetypeEnrichedManifestResponse manifest = new();
        reply.DeserializeInto("manifest", manifest);
        return manifest;
    }

    /// <summary>Has the cache fetch all that the manifest names, once.</summary>
    public static async Task EnsureResources(Action? callback = null)
    {
        if (_resources is null or { IsFaulted: true }) _resources = FetchResources();
        if (await _resources) callback?.Invoke();
        else _resources = null;
    }

    public static async Task<List<KeystoneArchetype>> CurrentKeystoneArchetypes()
    {
        await EnsureResources();
        return [.. ArchetypeCache.Get.AllArchetypes.OfType<KeystoneArchetype>()];
    }

    /// <summary>The cache is empty for the next player.</summary>
    [ForgetsPlayer]
    internal static void Reset() => _resources = null;

    private static async Task<bool> FetchResources()
    {
        var reply = await Manifest().SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return false;
        using var scope = UIMgr.Instance.MakeLockScope(typeof(CrewCraftingMessages), true);
        ConvertToManifest(reply);
        await ArchetypeCache.Get.WaitForCompleteAsync();
        return true;
    }
}
