public static partial class AdminMessages
{
    /// <summary>
    /// The campaign travels as "symbol". In SendMarketingPush, "action" is a parameter, apart from
    /// the action in the address.
    /// </summary>
    public static NetMsg.Builder SendMarketingMessage(string campaign) => Get("marketing_message").Param("symbol", campaign);

    public static NetMsg.Builder SendMarketingPush(string action) => Get("marketing_push").Param("action", action);

    public static NetMsg.Builder GetMilestones() => Get("marketing_milestones");
}
