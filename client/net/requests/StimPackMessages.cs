/// <summary>
/// Builds the post that acknowledges an expired stim pack; callers send it.
/// </summary>
public static class StimPackMessages
{
    public static NetMsg.Builder AcknowledgeExpiration() => NetMsg.Post("stim_pack/acknowledge_expiration");
}
