using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The player's mail. Any feature may send some; what answering a letter does follows from its reason. The counts in the account are
/// those of all that waits.
/// </summary>
internal static class Mail
{
    /// <summary>Who writes about what happens aboard.</summary>
    public const string Ilka = "Ilka Voss";

    private const string Letters = "mail";
    private const string NextGift = "next_gift";
    private const int MostGifts = 3;

    private static readonly TimeSpan _betweenGifts = TimeSpan.FromHours(20);

    // The reasons that are counted. Others belong to the one that they begin with.
    private static readonly string[] _counted =
    [
        MailReason.System, MailReason.Gift, MailReason.FleetInfo, MailReason.FleetInvitation, MailReason.FleetApplication, MailReason.SquadApplication, MailReason.SquadInvitation,
        MailReason.Friend, MailReason.Reward, MailReason.League, MailReason.ArenaPrize,
    ];

    /// <summary>All letters that are kept for the player.</summary>
    public static IEnumerable<Letter> Of(PlayerState player) => player.Hidden[Letters].Objects().Select(letter => new Letter(letter));

    /// <summary>Sends the player a letter.</summary>
    public static void Send(Call call, Letter letter)
    {
        Keep(call, Of(call.Player).Prepend(letter.SendTo(call.Player, call.Now)));
        call.PushNews(call.Player, "MAILBOX.UPDATE");
    }

    /// <summary>The same, unless one about the same still waits.</summary>
    public static void Remind(Call call, Letter letter)
    {
        if (Valid(call).All(other => other.Subject != letter.Subject))
            Send(call, letter);
    }

    /// <summary>The letters as the client reads them, the newest first.</summary>
    public static IEnumerable<MailRecord> Read(Call call) => Valid(call).Select(letter => new MailRecord(call, letter, call.Captains.Find(letter.From)));

    /// <summary>The fleets that have asked the player to come, each with the number of its letter.</summary>
    public static IEnumerable<(int Letter, int Fleet)> Invitations(Call call) =>
        Valid(call).Where(letter => letter.Reason == MailReason.FleetInvitation).Select(letter => (letter.Id, letter.Group));

    /// <summary>Does what a letter offers, once. The letter is gone then.</summary>
    public static void Accept(Call call, int id)
    {
        var letter = Valid(call).FirstOrDefault(letter => letter.Id == id) ?? throw new GameError(400, "This letter has been answered or has expired");
        switch (letter.Reason)
        {
            case MailReason.FleetInvitation:
            case MailReason.SquadInvitation:
                FleetMembership.Come(call, letter.Group);
                break;
            // Without a fleet to join, nobody waits for the answer.
            case MailReason.FleetApplication when letter.Group is not 0 and var fleet:
                FleetApplicants.Accept(call, fleet, letter.From);
                break;
            case MailReason.FriendRequest:
                Friends.Accept(call, letter.From);
                break;
        }
        Keep(call, Of(call.Player).Where(other => other.Id != id));
        if (letter.Rewards is { } rewards)
            Grants.Answer(call, Offers.All(call.World, rewards));
    }

    /// <summary>The captains whose letters of one kind wait for an answer.</summary>
    public static IEnumerable<int> Senders(Call call, string reason) => Valid(call).Where(letter => letter.Reason == reason).Select(letter => letter.From);

    /// <summary>Takes back what a captain has sent of one kind.</summary>
    public static void Withdraw(Call call, string reason, int captain)
    {
        if (Senders(call, reason).Contains(captain))
            Keep(call, Of(call.Player).Where(letter => letter.Reason != reason || letter.From != captain));
    }

    /// <summary>Throws letters away. Those that are no longer there don't matter.</summary>
    public static void Deny(Call call, ICollection<int> ids)
    {
        if (Of(call.Player).Any(letter => ids.Contains(letter.Id)))
            Keep(call, Of(call.Player).Where(letter => !ids.Contains(letter.Id)));
    }

    /// <summary>Takes away what has expired, and now and then lets somebody think of the player.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        if (Valid(call).Count() < Of(call.Player).Count())
            Keep(call, Valid(call));
        var next = call.Player.Hidden[NextGift] is { } moment ? Moment.Read(moment) : (call.Player.Created ?? call.Now) + _betweenGifts;
        if (call.Now >= next)
            SendGift(call);
        Count(call);
    }

    /// <summary>Brings the counts in the account up to date.</summary>
    public static void Count(Call call)
    {
        var reasons = Valid(call).Select(letter => letter.Reason).Where(reason => reason != MailReason.Friend).ToList();
        Set("mailbox", _counted);
        Set("fleet_invite", [MailReason.FleetInvitation]);

        void Set(string key, string[] counted)
        {
            var counts = new JsonObject { ["stores"] = new JsonObject(counted.Select(name =>
                KeyValuePair.Create(name, (JsonNode?)reasons.Count(reason => reason == name || reason.StartsWith(name + ".", StringComparison.Ordinal) && !counted.Contains(reason))))) };
            if (!JsonNode.DeepEquals(call.Account[key], counts))
                call.Set(call.Account, key, counts);
        }
    }

    /// <summary>Gives a player in the middle of the game letters of many kinds. No captain has written later than they last played.</summary>
    public static void Fill(PlayerState player, World world, DateTimeOffset now)
    {
        var captains = new Captains(world, player, now);
        player.Hidden[Letters] = new JsonArray([.. world["letters"]["waiting"].Objects().Select(letter =>
        {
            var sent = new Letter(letter).SendTo(player, now);
            if (captains.Find(sent.From) is { } sender && now.AddSeconds(-sender.SecondsAway) is var last && last < sent.Created)
                sent.Created = last;
            return sent.Json;
        })]);
    }

    private static void SendGift(Call call)
    {
        call.Remember(NextGift, Moment.CountDown(call.Now + _betweenGifts + TimeSpan.FromHours(call.Random.Next(8))));
        var senders = call.Captains.Near(call.Player.Level, 12).ToList();
        var letters = call.World["letters"]["gifts"].Objects().Select(gift => new Letter(gift)).Where(gift => Of(call.Player).All(letter => letter.Subject != gift.Subject)).ToList();
        if (letters.Count == 0 || Of(call.Player).Count(letter => letter.Reason == MailReason.Gift) >= MostGifts)
            return;
        var gift = letters[call.Random.Next(letters.Count)].Copy();
        gift.From = senders[call.Random.Next(senders.Count)].Id;
        Send(call, gift);
    }

    private static IEnumerable<Letter> Valid(Call call) => Of(call.Player).Where(letter => letter.IsOpen(call.Now));

    private static void Keep(Call call, IEnumerable<Letter> letters)
    {
        call.Remember(Letters, new JsonArray([.. letters.Select(letter => letter.Copy().Json)]));
        Count(call);
    }
}
