/// <summary>
/// Builds the request that CadetChallengePanel sends once its countdown has ended.
/// </summary>
public static class CadetMessages
{
    public static NetMsg.Builder Refresh() => NetMsg.Get("cadet");
}
