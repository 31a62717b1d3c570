/*
 * Records what NetMsg does to a character, so that tests can read it from Heard. Serialize both
 * reads and writes the fields, and only loading adds a line.
 */
namespace Tests.Net;

/// <summary>As much of the player's character as these tests need. It writes down what happens to it.</summary>
public sealed class Captain : NetMsg.RootObject, ISerializable
{
    public long id;
    public string name = "";
    public List<Mate>? crew;

    public List<string> Heard { get; } = [];

    public override string GetObjectTypeName() => "character";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("display_name", ref name);
        s.SerializeList("crew", ref crew);
        AfterLoad();
        if (!s.isLoading) return;
        Heard.Add($"loaded {name}");
        // Asks to be called back only while a reply is being processed. The line then follows the
        // one for this record, as in "loaded Wren", "all loaded".
        if (NetMsg.Response.IsProcessingResponse) NetMsg.AfterDeserialize(_ => Heard.Add("all loaded"));
    }

    public override void AfterDelete()
    {
        base.AfterDelete();
        Heard.Add("deleted");
    }

    public sealed class Mate : ISerializable
    {
        public int id;
        public int level;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("level", ref level);
        }
    }
}
