/// <summary>What has run out.</summary>
public static class CompletionMessages
{
    /// <summary>
    /// Only builds the request; the caller adds its handlers and then calls Send.
    /// </summary>
    public static NetMsg.Builder ExpireCrew(int id) => NetMsg.Post("item/expire_crew").Param("id", id);

    public static NetMsg.Builder AcknowledgeStimPack() => NetMsg.Post("stim_pack/acknowledge_expiration");
}
