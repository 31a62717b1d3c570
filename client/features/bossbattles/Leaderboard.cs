using IPlayerDisplayInfo = global::Leaderboard.IPlayerDisplayInfo;

namespace Game.FleetBossBattles;

/// <summary>Who of the fleet has done how much to a boss: in the running battle, and in the one before.</summary>
public sealed class Leaderboard(int descriptionId) : ISerializable
{
    private const int None = -1;

    private List<LeaderboardEntry>? archivedEntries;
    private List<LeaderboardEntry>? entries;
    private int lastSerializedBattleId = None;

    public int DescriptionId => descriptionId;
    public FleetBossBattle? Battle => FleetBossBattlesRoot.Get().GetBattle(descriptionId);
    public IReadOnlyList<LeaderboardEntry> Entries => entries ?? [];
    public IReadOnlyList<LeaderboardEntry> ArchivedEntries => archivedEntries ?? [];

    /// <summary>Whether it is about another battle by now, or there is somebody of whom only the number is known.</summary>
    public bool IsDirty
    {
        get
        {
            var running = Battle is { IsActive: true } battle ? battle.Status.Id : None;
            return running != lastSerializedBattleId || running != None && (entries is null || entries.Exists(entry => entry.IsDirty));
        }
    }

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("archived_leaderboard", ref archivedEntries);
        var hasEntries = s.SerializeList("leaderboard", ref entries);
        if (s.isLoading) lastSerializedBattleId = hasEntries && entries is not null ? Battle?.Status.Id ?? None : None;
    }

    public void AddDirtyEntry(LeaderboardEntry entry) => entries?.Add(entry);
}

/// <summary>What somebody of the fleet has done to a boss.</summary>
public sealed class LeaderboardEntry : PlayerBasic, IPlayerDisplayInfo
{
    private long damage;
    private int combo;
    private ImageRef? background;
    private AssetBundleReference? material;

    public long Damage => damage;
    /// <summary>Has closed a chain.</summary>
    public bool ActivatedCombo => combo > 0;
    public ImageRef? Background => background;
    public AssetBundleReference? Material => material;
    /// <summary>Made here, by what a push told. Nothing else is known of the captain yet.</summary>
    public bool IsDirty { get; set; } = true;

    string? IPlayerDisplayInfo.DisplayName => displayName;
    int IPlayerDisplayInfo.PlayerId => playerId;
    int IPlayerDisplayInfo.Level => level;
    ImageRef? IPlayerDisplayInfo.Avatar => avatar;

    public static LeaderboardEntry CreateDirty(long kelmid) => new() { kelmid = kelmid };

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.Serialize("damage", ref damage);
        s.Serialize("combo", ref combo);
        s.Serialize("background", ref background);
        s.Serialize("material", ref material);
        if (s.isLoading) IsDirty = false;
    }

    public void IncrementDamage(long amount) => damage += amount;

    public void RecordComboActivation() => combo = 1;
}
