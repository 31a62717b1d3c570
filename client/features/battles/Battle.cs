namespace ShipBattle;

public enum BattleType
{
    Test = 0,
    Quest = 1,
    Pvp = 2,
    Event = 3,
    Skirmish = 5,
    AttackOnFleetBoss = 6,
    ClientTest = 999,
}

/// <summary>How cleverly the computer commands the opponent.</summary>
public enum BehaviorType
{
    Basic,
    WithCombos,
}

/// <summary>All that decides a battle, which the client fights and then reports.</summary>
public sealed partial class Battle : ISerializable
{
    public UnitSpec? player;
    public UnitSpec? enemy;
    public BattleType type;
    public int questId;
    public int contextId;
    public Quest.MasteryLevel masteryLevel;
    public string? opponentName;
    public ImageRef? opponentIcon;
    public ImageRef? opponentBackground;
    public AssetBundleReference? opponentMaterial;
    public BehaviorType opponentBehavior;
    /// <summary>In seconds.</summary>
    public int timeLimit;
    public BattleConfig? config;
    public List<BackgroundBattle>? backgroundBattles;

    public bool bossBattle;
    public bool fleetBattle;
    /// <summary>The scene of the battle has been loaded by the screen before it.</summary>
    public bool preloaded;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("player", ref player);
        s.Serialize("enemy", ref enemy);
        s.SerializeEnum("type", ref type);
        s.Serialize("quest_id", ref questId);
        s.Serialize("context_id", ref contextId);
        s.SerializeEnum("mastery_level", ref masteryLevel);
        s.Serialize("opponent_name", ref opponentName);
        s.Serialize("opponent_icon", ref opponentIcon);
        s.Serialize("opponent_background", ref opponentBackground);
        s.Serialize("opponent_material", ref opponentMaterial);
        s.SerializeEnum("opponent_behavior", ref opponentBehavior);
        s.Serialize("time_limit", ref timeLimit);
        s.Serialize("config", ref config);
        s.SerializeList("background_battles", ref backgroundBattles);
        bossBattle = type == BattleType.AttackOnFleetBoss;
    }
}

/// <summary>Two ships, by the names of their models, that fight each other far behind the battle.</summary>
public sealed class BackgroundBattle : ISerializable
{
    public string ship0 = "";
    public string ship1 = "";

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("ship0", ref ship0);
        s.SerializeOrEmpty("ship1", ref ship1);
    }
}
