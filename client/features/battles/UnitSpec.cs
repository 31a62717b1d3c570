namespace ShipBattle;

/// <summary>A ship as it enters a battle.</summary>
public sealed class UnitSpec : ISerializable
{
    public string model = "";
    public ImageRef? icon;
    public int maxShields;
    public long maxHull;
    public int shields;
    public long hull;
    /// <summary>The seed for the chances of the ship's shots, so that the server can fight the same battle.</summary>
    public int seed;
    public RawStats stats;
    /// <summary>Comes on top of <see cref="stats"/>.</summary>
    public RawStats bonuses;
    /// <summary>Buttons, minds and the log name an action by its place here.</summary>
    public List<UnitAction> actions = [];
    public List<UnitStatus> permanentStatuses = [];

    public bool HasShields => maxShields > 0;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("model", ref model);
        s.Serialize("icon", ref icon);
        s.Serialize("max_shields", ref maxShields);
        s.Serialize("max_hull", ref maxHull);
        // A ship without values of its own starts undamaged.
        if (s.isLoading) (shields, hull) = (maxShields, maxHull);
        s.Serialize("shields", ref shields);
        s.Serialize("hull", ref hull);
        s.Serialize("seed", ref seed);
        s.SerializeInline("stats", ref stats);
        s.SerializeInline("bonuses", ref bonuses);
        s.SerializeList("actions", ref actions);
        s.SerializeList("permanent_statuses", ref permanentStatuses);
    }
}
