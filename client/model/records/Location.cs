/// <summary>A place on the star map, by symbols.</summary>
public sealed class Location : ISerializable
{
    public string system = "";
    public string place = "";

    public Location() { }
    public Location(string system, string place) => (this.system, this.place) = (system, place);

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("system", ref system);
        s.Serialize("place", ref place);
    }
}
