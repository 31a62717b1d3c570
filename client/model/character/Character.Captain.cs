/// <summary>The captain's name and progress.</summary>
public sealed partial class Character
{
    public string? display_name;
    /// <summary>The player has not chosen a name yet.</summary>
    public bool usingDefaultName;

    public int level = 1;
    public int max_level;
    public int xp;
    public int xp_for_current_level;
    public int xp_for_next_level;

    /// <summary>The level before the last rise.</summary>
    public int previousKnownLevel = -1;
    /// <summary>A new level waits to be celebrated.</summary>
    public bool levelUpEventHappened;
    /// <summary>The last level that has been celebrated, while another one waits.</summary>
    public int LastCelebratedLevel { get; private set; }
    /// <summary>What new levels have brought and nobody has shown yet.</summary>
    public List<Reward> levelUpLoot { get; set; } = [];

    public Signal DisplayNameChanged { get; } = new();
    public Signal LevelChanged { get; } = new();
    public Signal XpChanged { get; } = new();

    public bool IsFeatureUnlocked(string featureSymbol) =>
        level >= ConfigFromServer.Instance.featuresUnlockConfig.GetUnlockLevelForFeature(featureSymbol);

    private void SerializeCaptain(IStreamSerializer s)
    {
        s.Serialize("using_default_name", ref usingDefaultName);
        if (s.Serialize("display_name", ref display_name)) DisplayNameChanged.Raise();
        SerializeLevel(s);
        s.Serialize("max_level", ref max_level);
        s.Serialize("xp_for_current_level", ref xp_for_current_level);
        s.Serialize("xp_for_next_level", ref xp_for_next_level);
        if (s.Serialize("xp", ref xp)) XpChanged.Raise();
    }

    private void SerializeLevel(IStreamSerializer s)
    {
        var before = level;
        var isLoaded = s.Serialize("level", ref level);
        if (level > before)
        {
            previousKnownLevel = before;
            if (!_performingInitialHydration) Celebrate();
        }
        if (isLoaded) UnlockLevelAchievements();
    }

    private void Celebrate()
    {
        if (!levelUpEventHappened) LastCelebratedLevel = previousKnownLevel;
        levelUpEventHappened = true;
        // Stories and shuttles bring levels too, and only the next results tell of these.
        if (NetMsg.Response.IsProcessingResponse) NetMsg.AfterDeserialize(reply => levelUpLoot.AddRange(Ephemeral.DeserializeResponse<Rewards>("level_rewards", reply).loot ?? []));
        LevelChanged.Raise();
        foreach (var (symbol, feature) in ConfigFromServer.Instance.featuresUnlockConfig.gameFeatures)
            if (feature.characterUnlockLevel > previousKnownLevel && feature.characterUnlockLevel <= level) TutorialStateMachineManager.Instance.FireEvent("FeatureUnlocked", ("feature", symbol));
        UpdateLevelNotifications();
    }

    private void UnlockLevelAchievements()
    {
        for (var reached = 1; reached <= level; reached++) SkyvaultDelegate.grantAchievement($"Level_{reached}");
    }
}
