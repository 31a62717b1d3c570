namespace Game.CaptainsBridge;

/// <summary>A buff that the captain pays for, level by level.</summary>
public sealed class CaptainsBridgeBuff : ISerializable
{
    public ImageRef? icon;
    public int id;
    public int bridgeId;
    /// <summary>0 while the buff is not unlocked.</summary>
    public int level;
    /// <summary>What the levels from the first on cost and do.</summary>
    public List<BuffLevel> levels = [];
    public int maxLevel;
    /// <summary>The name, with a place for the buff's number.</summary>
    public string name = "";
    public string? symbol;
    public int index;

    public Signal Upgraded { get; } = new();

    public string Name => Text.Fill(name, FormatUtil.ConvertToRoman(index + 1));
    public float Progress => (float)level / maxLevel;
    public bool IsMaxedOut => level == maxLevel;
    public IReadOnlyList<RecipeDemand> UpgradeCost => IsMaxedOut ? [] : levels.ElementAtOrDefault(level)?.UpgradeCost ?? [];
    /// <summary>Whether the player has all that the next level takes.</summary>
    public bool CanBeRaised => UpgradeCost.Count > 0 && UpgradeCost.All(static cost => Item.InventoryCount(cost.archetypeId) >= cost.count);
    public string? GroupSymbol => CaptainsBridgeRoot.Get(bridgeId)?.Symbol;

    public void Serialize(IStreamSerializer s)
    {
        var before = level;
        s.Serialize("id", ref id);
        s.Serialize("bridge_id", ref bridgeId);
        s.Serialize("icon", ref icon);
        s.Serialize("level", ref level);
        s.SerializeList("levels", ref levels);
        s.Serialize("max_level", ref maxLevel);
        s.SerializeOrEmpty("name", ref name);
        s.Serialize("symbol", ref symbol);
        s.Serialize("index", ref index);
        if (level != before) Upgraded.Raise();
    }
}

public sealed class BuffLevel : ISerializable
{
    private List<Buff> buffs = [];
    private List<RecipeDemand> upgradeCost = [];

    public IReadOnlyList<Buff> Buffs => buffs;
    public IReadOnlyList<RecipeDemand> UpgradeCost => upgradeCost;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("buffs", ref buffs);
        s.SerializeList("cost", ref upgradeCost);
    }
}
