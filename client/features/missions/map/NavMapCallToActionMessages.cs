public static class NavMapCallToActionMessages
{
    /// <summary>The player has looked at it, and it is no news any more.</summary>
    /// <param name="bucket">Its <see cref="NavMapCallToAction.ExternalType"/>.</param>
    public static NetMsg.Builder Visit(string bucket, int externalId) =>
        NetMsg.Post("nav_map_call_to_action/visit").Param("bucket", bucket).Param("external_id", externalId);
}
