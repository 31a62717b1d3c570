/// <summary>The star map: systems, and in them the places to which a ship can travel.</summary>
public sealed partial class NavMap : NetMsg.RootObject, ISerializable
{
    public List<Place> places = [];
    public List<System> systems = [];
    public List<Faction> factions = [];

    public Signal OnPlacesChanged { get; } = new();
    public Signal OnSystemsChanged { get; } = new();

    public override string GetObjectTypeName() => "navmap";

    public void Serialize(IStreamSerializer s)
    {
        if (s.SerializeList("places", ref places) && s.isLoading) OnPlacesChanged.Raise();
        if (s.SerializeList("systems", ref systems) && s.isLoading) OnSystemsChanged.Raise();
    }

    /// <summary>The places as ships name them.</summary>
    public IEnumerable<Location> AllLocations => places.Select(place => new Location(place.system ?? "", place.symbol ?? ""));

    public Place? FindPlace(string? symbol) => symbol is null ? null : places.Find(p => p.symbol == symbol);
    public System? FindSystem(string? symbol) => symbol is null ? null : systems.Find(s => s.symbol == symbol);

    public List<Place> GetPlacesForSystem(string? symbol) => places.FindAll(p => p.system == symbol);
    public List<Place> GetPlacesForSystem(System system) => GetPlacesForSystem(system.symbol);

    /// <summary>The systems that the player knows. The others have no name yet.</summary>
    public List<System> GetKnownSystems() => systems.FindAll(s => s.displayName is not null);

    public sealed class Faction : ISerializable
    {
        public string? displayName;

        public void Serialize(IStreamSerializer s) => s.Serialize("name", ref displayName);
    }
}
