namespace LocalServer.Areas;

/// <summary>The arena.</summary>
internal static class PvpArea
{
    private static readonly TimeSpan _open = TimeSpan.FromDays(14), _closed = TimeSpan.FromHours(1);

    public static void Map(Routes routes) => routes.Get("pvp/reward_timer", RewardTimer);

    private static void RewardTimer(Call call)
    {
        var timer = call.Character["pvp_timer"]!.AsObject();
        if (Moment.Read(timer["changes_in"]!) <= call.Now)
        {
            var opens = !timer.Is("pvp_allowed");
            call.Set(timer, "pvp_allowed", opens);
            timer["changes_in"] = Moment.CountDown(call.Now + (opens ? _open : _closed));
        }
        call.Set(timer, "changes_in", timer["changes_in"]!.DeepClone());
    }
}
