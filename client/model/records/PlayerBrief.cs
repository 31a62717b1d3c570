/// <summary>Another player, by name and portrait.</summary>
public sealed class PlayerBrief : ISerializable
{
    public int id;
    public long kelmid;
    public string? display_name;
    /// <summary>
    /// Read from "crew_avatar" as a CrewAvatar, whereas PlayerBasic reads an ImageRef from
    /// "avatar"; a reply shaped for one record does not fill the other's portrait.
    /// </summary>
    public CrewAvatar? crew_avatar;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("kelmid", ref kelmid);
        s.Serialize("display_name", ref display_name);
        s.Serialize("crew_avatar", ref crew_avatar);
    }
}
