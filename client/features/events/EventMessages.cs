/// <summary>Timed events. Most requests name the run of an event, not its definition.</summary>
public static class EventMessages
{
    public static NetMsg.Builder Open(int eventId) => NetMsg.Post("event/open").Param("id", eventId);

    public static NetMsg.Builder Refresh(int instanceId) => Of("event/refresh", instanceId);

    public static NetMsg.Builder RefreshAll() => NetMsg.Post("event/refresh_all");

    private static NetMsg.Builder Of(string path, int instanceId) => NetMsg.Post(path).Param("instance_id", instanceId);
}
