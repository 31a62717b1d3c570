/// <summary>Has the star map answer only to some of its systems and places, or to all again.</summary>
[TutorialCommandType("lock_map")]
public sealed class LockMapCommand : TutorialCommand
{
    private MapLock? mapLock;

    public override void Serialize(IStreamSerializer s)
    {
        var locked = false;
        s.Serialize("locked", ref locked);
        mapLock = locked ? new() : null;
        if (locked) s.Serialize("whitelist", ref mapLock);
    }

    public override void Execute(Action onComplete)
    {
        SectorMapPanel.instance?.mapLock = mapLock;
        onComplete();
    }

    /// <summary>What the player may touch on the star map, by symbol: nothing else.</summary>
    public sealed class MapLock : ISerializable
    {
        private List<string> stars = [];
        private List<string> pois = [];

        public bool StarLocked(string? system) => system is null || !stars.Contains(system);

        public bool PoiLocked(string? place) => place is null || !pois.Contains(place);

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeList("stars", ref stars);
            s.SerializeList("pois", ref pois);
        }
    }
}
