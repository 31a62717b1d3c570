/*
 * Routes the mailbox requests to Mail, which does the counting, accepting and denying, and turns
 * what it returns into JSON answers. Letters go out under "msgs" and invitations under "fleets",
 * where those whose fleet can't be found are left out.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Mail: how much there is, what it says, and the player's answers.</summary>
internal static class MailboxArea
{
    public static void Map(Routes routes)
    {
        routes.Get("mailbox", List, "s", "m", "t", "body", "r");
        routes.Get("mailbox/mail_count", call => Tell(call, "mailbox"));
        routes.Get("mailbox/fleet_invite_count", call => Tell(call, "fleet_invite"));
        routes.Get("mailbox/fleet_invites", ShowInvitations);
        routes.Post("mailbox/accept", call => Mail.Accept(call, call.Int("id")), "id");
        routes.Post("mailbox/deny", call => Mail.Deny(call, ReadIds(call)), "id");
        routes.Every(TimeSpan.Zero, "mail", Mail.GoOn);
    }

    private static void Tell(Call call, string counts)
    {
        // Counts first, since the repeat below sends the account's member as it stands by then.
        Mail.Count(call);
        call.Repeat(call.Account, counts);
    }

    private static void List(Call call)
    {
        // Nobody writes letters here that could be in another box.
        var mail = call.Text("t") == "received" ? Mail.Read(call) : [];
        if (call.Has("r"))
            mail = mail.Where(letter => letter.Reason == call.Text("r"));
        // Paging comes after the filter by reason, so s and m count matching letters: s 10 and m 5
        // give the 11th to the 15th of them.
        Answer(call, mail.Skip(call.Int("s")).Take(call.Int("m")));
    }

    /// <summary>The fleets that have asked the player, as a search shows them.</summary>
    private static void ShowInvitations(Call call) => call.Ephemeral("fleets", new JsonArray([.. Mail.Invitations(call)
        .Select(invitation => (invitation.Letter, Fleet: call.Fleets.Find(invitation.Fleet))).Where(invitation => invitation.Fleet is not null)
        .Select(invitation => call.Fleets.Detail(call, invitation.Fleet!, invitation.Letter).Json)]));

    private static void Answer(Call call, IEnumerable<MailRecord> mail) => call.Ephemeral("msgs", new JsonArray([.. mail.Select(letter => letter.Json)]));

    /// <summary>
    /// Empty parts are dropped and duplicates merge: "3,,7,3" gives 3 and 7. NumberStyles.None
    /// admits digits alone, so a sign or a space around a number ends in the 400.
    /// </summary>
    private static HashSet<int> ReadIds(Call call) => [.. call.Text("id").Split(',', StringSplitOptions.RemoveEmptyEntries)
        .Select(id => int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : throw new DeveloperError(400, "id isn't a whole number"))];
}
