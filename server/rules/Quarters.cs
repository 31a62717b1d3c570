using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The crew members who live aboard, and how many there is room for.</summary>
internal static class Quarters
{
    private static readonly TimeSpan _overflow = TimeSpan.FromDays(2);

    /// <summary>Somebody who serves the player; those who were dismissed don't.</summary>
    public static JsonObject Member(Call call, int id)
    {
        var member = call.Character["crew"].WithId(id) ?? throw new GameError(400, "You don't have this crew member");
        return IsDismissed(member) ? throw new GameError(400, "This crew member has left already") : member;
    }

    /// <summary>As <see cref="Member"/>, for what nobody can do who is away.</summary>
    public static JsonObject IdleMember(Call call, int id)
    {
        var member = Member(call, id);
        return member.Text("active_status") == "Idle" ? member : throw new GameError(400, "This crew member is busy");
    }

    public static bool IsDismissed(JsonObject member) => member.Is("in_buy_back_state");

    public static bool HasRoom(Call call) => Lodged(call) < call.Character.Int("crew_limit");

    /// <summary>Gives somebody a bunk, or a while to wait for one.</summary>
    public static void Lodge(Call call, JsonObject member) => call.Set(member, "expires_in", HasRoom(call) ? null : Moment.CountDown(call.Now + _overflow));

    /// <summary>Those who wait move in as far as there is room.</summary>
    public static void MoveIn(Call call)
    {
        foreach (var member in call.Character["crew"].Objects().Where(member => !IsDismissed(member) && member["expires_in"] is not null).ToList())
        {
            if (!HasRoom(call))
                return;
            call.Set(member, "expires_in", null);
        }
    }

    private static int Lodged(Call call) => call.Character["crew"].Objects().Count(member => member["expires_in"] is null);
}
