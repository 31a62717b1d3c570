namespace LocalServer;

/// <summary>The crew members who live aboard, and how many there is room for.</summary>
internal static class Quarters
{
    private static readonly TimeSpan _overflow = TimeSpan.FromDays(2);

    /// <summary>Null for those who were dismissed, or never were there.</summary>
    public static CrewRecord? FindAboard(Call call, int id) => call.Crew.FirstOrDefault(member => member.Id == id && !member.IsDismissed);

    /// <summary>Somebody who serves the player; those who were dismissed don't.</summary>
    public static CrewRecord Member(Call call, int id)
    {
        var member = call.Crew.FirstOrDefault(member => member.Id == id) ?? throw new GameError(400, "You don't have this crew member");
        return member.IsDismissed ? throw new GameError(400, "This crew member has left already") : member;
    }

    /// <summary>As <see cref="Member"/>, for what nobody can do who is away.</summary>
    public static CrewRecord IdleMember(Call call, int id)
    {
        var member = Member(call, id);
        return member.IsIdle ? member : throw new GameError(400, "This crew member is busy");
    }

    public static bool HasRoom(Call call) => Lodged(call) < CrewRoomRecord.Of(call).Limit;

    /// <summary>Gives somebody a bunk, or a while to wait for one.</summary>
    public static void Lodge(Call call, CrewRecord member)
    {
        member.Leaves = HasRoom(call) ? null : call.Now + _overflow;
        if (member.Leaves is not null)
            Mail.Remind(call, new(MailReason.System, "Somebody has no bunk",
                "There are more of us than bunks now. Whoever has none sits on a suitcase in the corridor, and goes home after two days.\n\nAnother bunk would help. So would somebody who wants to leave anyway.") { Sender = Mail.Ilka, LeadsTo = "goto CrewDetailsPanel", Hours = _overflow.TotalHours });
    }

    /// <summary>Those who wait move in as far as there is room.</summary>
    public static void MoveIn(Call call)
    {
        foreach (var member in call.Crew.Where(member => !member.IsDismissed && member.Leaves is not null).ToList())
        {
            if (!HasRoom(call))
                return;
            member.Leaves = null;
        }
    }

    private static int Lodged(Call call) => call.Crew.Count(member => member.Leaves is null);
}
