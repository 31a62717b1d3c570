using Core.Serialization;
using Game.Archetype;
using Voyages;

[assembly: NetMsg.ObjectType<ConfigFromServer>]

/// <summary>
/// The game's settings, the same for every player, which the server sends once when the game starts. Each area has a
/// file of its own, with the rules that turn its values into answers.
/// </summary>
public sealed partial class ConfigFromServer : NetMsg.RootObject, ISerializable
{
    private const int ImpossibleFusionCost = 999;

    private static ConfigFromServer? sInstance;

    public int id;
    public List<Token> tokens = [];
    public ConflictConfig conflict = new();
    public ShuttleConfig shuttle_adventures = new();
    public ShipConfig ship = new();
    public VipConfig vip = new();
    public PvpConfig pvp = new();
    public FeaturesUnlockConfig featuresUnlockConfig = new();
    public CraftConfig craftConfig = new();
    public FactionConfig factionConfig = new();
    public StatsConfig statsConfig = new();
    public ReplicatorConfig replicatorConfig = new();
    public ServerEnvironment serverEnvironment = new();
    public CorvaneEngine.Config platform = new();
    public AssetConfig assetConfig = new();

    // The least rare come first.
    public List<CrewExperienceTrainingArchetype> crewExperienceTrainings = [];
    public List<HonorableCitationArchetype> honorableCitations = [];

    /// <summary>The cost of fusing a crew member, by "[highest rarity, rarity]".</summary>
    public Dictionary<string, int> fusionCostByRarity = [];

    /// <summary>The server's wishes for the drawing quality, as they came.</summary>
    public IDictionary<string, object?>? performanceJson;

    // Where the star map opens, and how far away, as a share.
    public Vector2 default_galaxy_map_position;
    public float default_galaxy_map_zoom;

    // Custom events are sent together: after so many seconds, or when there are so many.
    public int custom_event_batch_delay_period;
    public int custom_event_batch_batch_limit;

    /// <summary>With no more crew than this, nobody can be dismissed.</summary>
    public int minimal_crew_count;

    /// <summary>Hours in a fleet before its activities open to a member.</summary>
    public float min_fleet_hours_for_activity;

    public Dictionary<string, string> _traitNames = [];
    public Dictionary<string, string> _shipTraitNames = [];
    public bool _loaded;

    /// <summary>The one set of settings. It is there from the start; the first reply fills it.</summary>
    public static ConfigFromServer Instance => sInstance ??= NetMsg.GetFirstAvailableInstance<ConfigFromServer>("config");

    public static bool Loaded => sInstance is { _loaded: true };

    public static RecipeTree RecipeTree => Instance.craftConfig.recipeTree;

    public static void Reset() => sInstance = null;

    public override string GetObjectTypeName() => "config";

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("tokens", ref tokens);
        s.SerializeOrEmpty("conflict", ref conflict);
        s.SerializeOrEmpty("shuttle_adventures", ref shuttle_adventures);
        s.SerializeOrEmpty("ship", ref ship);
        s.SerializeOrEmpty("vip", ref vip);
        s.SerializeOrEmpty("pvp", ref pvp);
        s.SerializeOrEmpty("features_unlock_config", ref featuresUnlockConfig);
        s.SerializeOrEmpty("platform", ref platform);
        s.SerializeOrEmpty("craft_config", ref craftConfig);
        s.SerializeOrEmpty("faction_config", ref factionConfig);
        s.SerializeOrEmpty("stats_config", ref statsConfig);
        s.Serialize("performance_profile", ref performanceJson);
        s.SerializeOrEmpty("trait_names", ref _traitNames);
        s.SerializeOrEmpty("ship_trait_names", ref _shipTraitNames);
        assetConfig.Serialize(s);
        s.Serialize("default_galaxy_map_position", ref default_galaxy_map_position);
        s.Serialize("default_galaxy_map_zoom", ref default_galaxy_map_zoom);
        s.Serialize("custom_event_batch_delay_period", ref custom_event_batch_delay_period);
        s.Serialize("custom_event_batch_batch_limit", ref custom_event_batch_batch_limit);
        s.SerializeOrEmpty("replicator_config", ref replicatorConfig);
        s.SerializeOrEmpty("server_environment", ref serverEnvironment);
        s.Serialize("minimal_crew_count", ref minimal_crew_count);
        s.Serialize("min_fleet_hours_for_activity", ref min_fleet_hours_for_activity);
        VoyageService.Instance.SerializeConfig(s);
        SerializeByRarity(s, "crew_exp_trainings", ref crewExperienceTrainings);
        SerializeByRarity(s, "honorable_citations", ref honorableCitations);
        SerializeFusionCosts(s);
        _loaded |= s.isLoading;
    }

    public Token? GetTokenInfo(int archetypeId) => tokens.Find(token => token.id == archetypeId);

    public string NameForTrait(string trait) => _traitNames.GetValueOrDefault(trait, trait);

    public string NameForShipTrait(string trait) => _shipTraitNames.GetValueOrDefault(trait, trait);

    public int FusionCost(int maxRarity, int rarity) => maxRarity is < 2 or > 5 || rarity is < 1 or > 5
        ? ImpossibleFusionCost
        : Math.Max(1, fusionCostByRarity.GetValueOrDefault($"[{maxRarity}, {rarity}]", ImpossibleFusionCost));

    private static void SerializeByRarity<T>(IStreamSerializer s, string key, ref List<T> items) where T : ItemArchetype
    {
        if (s.SerializeList(key, ref items) && s.isLoading) items.Sort((a, b) => a.rarity.CompareTo(b.rarity));
    }

    // The costs come as numbers or as texts, and always whole.
    private void SerializeFusionCosts(IStreamSerializer s)
    {
        if (!s.isLoading || s.GetValue("fusion_costs") is not IDictionary<string, object?> costs) return;
        fusionCostByRarity = [];
        foreach (var (rarities, cost) in costs)
        {
            var count = ImpossibleFusionCost;
            JsonValue.TryConvert(rarities, cost, Convert.ToInt32, ref count);
            fusionCostByRarity[rarities] = count;
        }
    }
}
