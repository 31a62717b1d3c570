/// <summary>An event that is over, but whose ranking can still be seen.</summary>
public sealed class RecentlyCompletedEvent : NetMsg.RootObject, ISerializable
{
    /// <summary>
    /// The values sit in fields because a property cannot be passed by ref to the serializer; the
    /// properties below only read them, which leaves Serialize as the one place here that sets
    /// them.
    /// </summary>
    private int _eventInstanceId;
    private string _name = "";
    private ImageRef? _image;
    private bool _hasSquadrons;
    private List<string> _contentTypes = [];

    public int EventInstanceId => _eventInstanceId;
    public string Name => _name;
    public ImageRef? Image => _image;
    public bool HasSquadrons => _hasSquadrons;
    /// <summary>
    /// Hands out the list itself, not a copy: whoever changes it changes the event.
    /// </summary>
    public List<string> ContentTypes => _contentTypes;

    public override string GetObjectTypeName() => "past_event";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("event_instance_id", ref _eventInstanceId);
        s.SerializeOrEmpty("name", ref _name);
        s.Serialize("image", ref _image);
        s.Serialize("has_squadrons", ref _hasSquadrons);
        s.SerializeList("content_types", ref _contentTypes);
    }
}

public sealed class RecentlyCompletedEventsResponse : ISerializable
{
    /// <summary>
    /// Starts as an empty list, so it can be looped over before a reply has been loaded.
    /// </summary>
    public List<RecentlyCompletedEvent> events = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("recently_completed_events", ref events);
}
