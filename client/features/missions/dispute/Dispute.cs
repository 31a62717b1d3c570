/*
 * Keeps one dispute in step with the server and announces what changes. Each load passes through
 * Serialize, which compares the leader before and after, marks the systems on the map the first
 * time, and raises Changed and then LeaderChanged. AfterDelete marks the end: it takes the map
 * marking back and tells the tutorial, the listeners and the character. The other parts of the
 * class add missions, the way in, factions and history, and work from the fields loaded here.
 */
using Conflict;

[assembly: NetMsg.ObjectType<Dispute>]

/// <summary>An episode of limited time in which factions compete. The player decides it for one of them.</summary>
public sealed partial class Dispute : NetMsg.RootObject, ISerializable
{
    /// <summary>The faction that the systems of a dispute show.</summary>
    private const string MapFaction = "faction_dispute";

    public int id;
    public DisputeType type;
    public string? symbol;
    /// <summary>The id of the finished episode's record.</summary>
    public int descId;
    public string? name;
    /// <summary>The player has accepted the dispute.</summary>
    public bool started;
    public string? description;
    public int episode;
    /// <summary>
    /// Null until the server has sent the dispute whole; Character.GetKnownDisputes leaves out
    /// those without it.
    /// </summary>
    public List<string>? systems;
    public Vector2 marker;
    public ImageRef? marker_icon;
    public ImageRef? points_icon;
    public ImageRef? brand_icon;
    /// <summary>With this many points a faction can resolve the dispute.</summary>
    public int min_points;
    public Timestamp expires_in;
    public int first_mission_id;
    public Intro? intro;
    public List<FactionData> factionDatas = [];
    public Reward[]? rewards;

    /// <summary>
    /// Lets only the first load mark the systems on the map.
    /// </summary>
    private bool _everSerialized;

    public Signal Changed { get; } = new();
    public Signal<FactionData> LeaderChanged { get; } = new();
    public Signal Completed { get; } = new();

    public bool IsStarted => started;
    public bool CanResolve => factionDatas.Exists(faction => faction.CanResolve);
    /// <summary>
    /// Also true when the list of factions is empty.
    /// </summary>
    public bool AllFactionsFull => factionDatas.TrueForAll(faction => faction.points >= min_points);

    public override string GetObjectTypeName() => "dispute";

    public void Serialize(IStreamSerializer s)
    {
        // Taken before the factions are loaded over. It is null when there are none yet, and on
        // equal points the first in the list leads.
        var leader = GetLeader();
        s.Serialize("id", ref id);
        s.SerializeEnum("type", ref type);
        s.Serialize("symbol", ref symbol);
        s.Serialize("desc_id", ref descId);
        s.Serialize("name", ref name);
        s.Serialize("started", ref started);
        s.Serialize("description", ref description);
        s.Serialize("episode", ref episode);
        s.SerializeList("systems", ref systems);
        s.Serialize("marker", ref marker);
        s.Serialize("marker_icon", ref marker_icon);
        s.Serialize("points_icon", ref points_icon);
        s.Serialize("brand_icon", ref brand_icon);
        s.Serialize("min_points", ref min_points);
        s.SerializeTimestamp("expires_in", ref expires_in);
        s.Serialize("first_mission", ref first_mission_id);
        s.Serialize("intro", ref intro);
        s.SerializeList("factions", ref factionDatas);
        s.SerializeArray("rewards", ref rewards);
        if (!s.isLoading) return;

        // Comes before the signals, so that listeners find the loading finished.
        AfterLoad();
        if (!_everSerialized) ShowOnMap(MapFaction);
        _everSerialized = true;
        Changed.Raise();
        // Raised only when there was a leader before and another id leads now, so the first load
        // of a new dispute is silent.
        if (leader is not null && GetLeader() is { } now && now.id != leader.id) LeaderChanged.Raise(now);
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        // Reaches the same systems that the first load marked, so it relies on the list still
        // being there.
        ShowOnMap(null);
        TutorialStateMachineManager.Instance.FireEvent("DisputeCompleted", ("symbol", symbol));
        Completed.Raise();
        Character.Get.DispatchDisputeCompleted(this);
    }

    /// <summary>The faction with the most points.</summary>
    public FactionData? GetLeader() => factionDatas.MaxBy(faction => faction.points);

    public FactionData? GetFactionData(int factionId) => factionDatas.Find(faction => faction.id == factionId);
    public FactionData? GetFactionDataByName(string? factionName) => factionDatas.Find(faction => faction.name == factionName);

    private void ShowOnMap(string? faction)
    {
        // Without systems or a map this does nothing, and a system that the map doesn't find is
        // passed over.
        foreach (var system in systems ?? []) Character.Get.navMap?.FindSystem(system)?.OverrideFaction(faction);
    }
}
