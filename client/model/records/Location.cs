/// <summary>A place on the star map, by symbols.</summary>
public sealed class Location : ISerializable
{
    public string system = "";
    public string place = "";

    public Location() { }
    public Location(string system, string place) => (this.system, this.place) = (system, place);

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("system", ref system);
        s.SerializeOrEmpty("place", ref place);
    }

    /// <summary>
    /// Null while the character has no star map, which FindMapFile passes on as a null file.
    /// </summary>
    public NavMap.Place? FindPlace() => Character.Get.navMap?.FindPlace(place);
    public string? FindMapFile() => FindPlace()?.MapFile;
    public NavMap.System? FindSystem() => Character.Get.navMap?.FindSystem(system);
    /// <summary>
    /// Gives an empty list when there is no star map, so callers can loop over it, unlike the
    /// lookups above, which give null.
    /// </summary>
    public List<NavMap.Place> FindNeighborPlaces() => Character.Get.navMap?.GetPlacesForSystem(system) ?? [];
}
