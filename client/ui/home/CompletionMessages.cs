/// <summary>What has run out.</summary>
public static class CompletionMessages
{
    public static NetMsg.Builder ExpireCrew(int id) => NetMsg.Post("item/expire_crew").Param("id", id);

    /// <summary>The reply brings the shuttle as it is now.</summary>
    public static NetMsg.Builder RefreshShuttle(long id) => NetMsg.Get("shuttle").Param("id", id);

    public static NetMsg.Builder AcknowledgeStimPack() => NetMsg.Post("stim_pack/acknowledge_expiration");
}
