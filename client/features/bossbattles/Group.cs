namespace Game.FleetBossBattles;

/// <summary>The bosses of one name, in all difficulties.</summary>
public sealed class Group : ISerializable
{
    private int order;
    private string? symbol;
    private string? name;
    private List<string> comboTrendingTraits = [];
    private ImageRef? backgroundImage;
    private ImageRef? planImage;
    private ImageRef? fallenImage;

    public int Order => order;
    public string? Symbol => symbol;
    public string? Name => name;
    public IReadOnlyList<string> ComboTrendingTraits => comboTrendingTraits;
    public ImageRef? BackgroundImage => backgroundImage;
    /// <summary>The same in grey, to be tinted.</summary>
    public ImageRef? PlanImage => planImage ?? backgroundImage;
    /// <summary>What is left of it when it is destroyed.</summary>
    public ImageRef? FallenImage => fallenImage ?? backgroundImage;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("order", ref order);
        s.Serialize("symbol", ref symbol);
        s.Serialize("name", ref name);
        s.SerializeList("combo_trending_traits", ref comboTrendingTraits);
        s.Serialize("background_image", ref backgroundImage);
        s.Serialize("plan_image", ref planImage);
        s.Serialize("fallen_image", ref fallenImage);
    }
}

/// <summary>The switches of the feature.</summary>
public sealed class Env : ISerializable
{
    private bool enabled;
    private bool battleStartRestrictedByRank;

    public bool Enabled => enabled;
    /// <summary>Only the fleet's leader and officers start battles.</summary>
    public bool BattleStartRestrictedByRank => battleStartRestrictedByRank;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("enabled", ref enabled);
        s.Serialize("battle_start_restricted_by_rank", ref battleStartRestrictedByRank);
    }
}
