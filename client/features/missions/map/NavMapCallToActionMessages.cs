public static class NavMapCallToActionMessages
{
    public static NetMsg.Builder Visit(string bucket, int externalId) =>
        NetMsg.Post("nav_map_call_to_action/visit").Param("bucket", bucket).Param("external_id", externalId);
}
