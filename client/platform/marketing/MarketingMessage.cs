/// <summary>A message in the game: a picture, a sentence or two, and buttons that lead somewhere.</summary>
public sealed class MarketingMessage : ISerializable
{
    public ImageRef? picture;
    public string text = "";
    public List<Choice> buttons = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("picture", ref picture);
        s.SerializeOrEmpty("text", ref text);
        s.SerializeList("buttons", ref buttons);
    }

    public sealed class Choice : ISerializable
    {
        public string text = "";
        public string action = "";

        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("text", ref text);
            s.SerializeOrEmpty("action", ref action);
        }
    }
}
