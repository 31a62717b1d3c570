/// <summary>Requests for packs and purchases.</summary>
public static class CommerceMessages
{
    public static void RefreshDailyFreePull() => NetMsg.Get("commerce/daily_free_pull").Send();
}
