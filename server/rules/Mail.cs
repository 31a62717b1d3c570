using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The player's mail. Any feature may send some; what answering a letter does follows from its reason. The counts in the account are
/// those of all that waits.
/// </summary>
internal static class Mail
{
    private const string Letters = "mail";
    private const string NextGift = "next_gift";
    private const string Gift = "SOCIAL.GIFT";
    public const string FleetInvitation = "SOCIAL.GUILD.INVITE";
    public const string FleetApplication = "SOCIAL.GUILD.ACCEPT";
    private const string SquadInvitation = "SOCIAL.GUILD.SQUADINVITE";
    private const int MostGifts = 3;

    private static readonly TimeSpan _betweenGifts = TimeSpan.FromHours(20);

    // The reasons that are counted. One like SYSTEM.INFO belongs to the one that it begins with.
    private static readonly string[] _counted =
    [
        "SYSTEM", Gift, "SOCIAL.GUILD.INFO", FleetInvitation, FleetApplication, "SOCIAL.GUILD.SQUADACCEPT", SquadInvitation,
        "SOCIAL.FRIEND", "GAME.REWARD", "KELMENGINE.LEAGUE", "PVP.PVPREWARD",
    ];

    /// <summary>Sends the player a letter.</summary>
    /// <param name="letter">
    /// Its "reason", "subject" and "text"; "from" names a captain, "rewards" what is in it ({"honor": 50}), "hours" how long it can be
    /// answered. A prize of the arena has a "title" and an "info", which take the place of subject and text.
    /// </param>
    public static void Send(Call call, JsonObject letter)
    {
        Keep(call, Of(call.Player).Prepend(Stamp(call.Player, letter, call.Now)));
        call.PushNews(call.Player, "MAILBOX.UPDATE");
    }

    /// <summary>The letters as the client reads them, the newest first.</summary>
    public static IEnumerable<JsonObject> Read(Call call) => Valid(call).Select(letter =>
    {
        var from = call.Captains.Find(letter.Int("from", 0));
        var mail = new JsonObject
        {
            ["giftid"] = letter.Int("id"),
            ["name"] = "",
            ["fromGt"] = from?.Kelmid ?? 0,
            ["fromScreenName"] = from?.Name ?? "",
            ["subject"] = call.Translate(letter.Text("subject")),
            ["store"] = letter.Text("reason"),
            ["created"] = letter.Long("created"),
            ["spec"] = "",
            ["expires"] = letter["expires"] is { } end ? end.DeepClone() : 0,
            ["note"] = call.Translate(letter.Text("text")),
        };
        // Some leave nothing but their name.
        if (from is not null && !letter.Is("unsigned"))
            mail["player"] = new JsonObject { ["id"] = from.Id, ["kelmid"] = from.Kelmid, ["display_name"] = from.Name, ["crew_avatar"] = from.Avatar };
        if (letter["rewards"] is { } rewards)
            mail["rewardDetails"] = new JsonObject
            {
                ["title"] = call.Translate(letter.Text("subject")),
                ["subtitle"] = call.Translate(letter.Text("title", letter.Text("subject"))),
                ["info"] = call.Translate(letter.Text("info", letter.Text("text"))),
                ["rewards"] = new JsonArray([.. Offers.All(call.World, rewards)]),
            };
        return mail;
    });

    /// <summary>The fleets that have asked the player to come, each with the number of its letter.</summary>
    public static IEnumerable<(int Letter, int Fleet)> Invitations(Call call) =>
        Valid(call).Where(letter => letter.Text("reason") == FleetInvitation).Select(letter => (letter.Int("id"), letter.Int("group")));

    /// <summary>Does what a letter offers, once. The letter is gone then.</summary>
    public static void Accept(Call call, int id)
    {
        var letter = Valid(call).FirstOrDefault(letter => letter.Int("id") == id) ?? throw new GameError(400, "This letter has been answered or has expired");
        switch (letter.Text("reason"))
        {
            case FleetInvitation:
            case SquadInvitation:
                FleetMembership.Come(call, letter.Int("group"));
                break;
            // Without a fleet to join, nobody waits for the answer.
            case FleetApplication when letter.Int("group", 0) is not 0 and var fleet:
                FleetApplicants.Accept(call, fleet, letter.Int("from"));
                break;
            case Friends.Request:
                Friends.Accept(call, letter.Int("from"));
                break;
        }
        Keep(call, Of(call.Player).Where(other => other.Int("id") != id));
        if (letter["rewards"] is { } rewards)
            Grants.Answer(call, Offers.All(call.World, rewards));
    }

    /// <summary>The captains whose letters of one kind wait for an answer.</summary>
    public static IEnumerable<int> Senders(Call call, string reason) => Valid(call).Where(letter => letter.Text("reason") == reason).Select(letter => letter.Int("from"));

    /// <summary>Takes back what a captain has sent of one kind.</summary>
    public static void Withdraw(Call call, string reason, int captain)
    {
        if (Senders(call, reason).Contains(captain))
            Keep(call, Of(call.Player).Where(letter => letter.Text("reason") != reason || letter.Int("from") != captain));
    }

    /// <summary>Throws letters away. Those that are no longer there don't matter.</summary>
    public static void Deny(Call call, ICollection<int> ids)
    {
        if (Of(call.Player).Any(letter => ids.Contains(letter.Int("id"))))
            Keep(call, Of(call.Player).Where(letter => !ids.Contains(letter.Int("id"))));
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
        // A note among friends asks for nothing.
        var reasons = Valid(call).Select(letter => letter.Text("reason")).Where(reason => reason != "SOCIAL.FRIEND").ToList();
        Set("mailbox", _counted);
        Set("fleet_invite", [FleetInvitation]);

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
            var stamped = Stamp(player, letter, now);
            if (captains.Find(letter.Int("from", 0)) is { } sender)
                stamped["created"] = Math.Min(stamped.Long("created"), now.AddSeconds(-sender.SecondsAway).ToUnixTimeMilliseconds());
            return stamped;
        })]);
    }

    private static void SendGift(Call call)
    {
        call.Remember(NextGift, Moment.CountDown(call.Now + _betweenGifts + TimeSpan.FromHours(call.Random.Next(8))));
        var senders = call.Captains.Near(call.Character.Int("level"), 12).ToList();
        var letters = call.World["letters"]["gifts"].Objects().Where(gift => Of(call.Player).All(letter => letter.Text("subject") != gift.Text("subject"))).ToList();
        if (letters.Count == 0 || Of(call.Player).Count(letter => letter.Text("reason") == Gift) >= MostGifts)
            return;
        var gift = letters[call.Random.Next(letters.Count)].DeepClone().AsObject();
        gift["from"] = senders[call.Random.Next(senders.Count)].Id;
        Send(call, gift);
    }

    private static JsonObject Stamp(PlayerState player, JsonObject letter, DateTimeOffset now)
    {
        var stamped = letter.DeepClone().AsObject();
        stamped["id"] = player.NextId();
        stamped["created"] = now.AddHours(-letter.Number("age", 0)).ToUnixTimeMilliseconds();
        if (letter["hours"] is not null)
            stamped["expires"] = Moment.CountDown(now.AddHours(letter.Number("hours")));
        return stamped;
    }

    private static IEnumerable<JsonObject> Of(PlayerState player) => player.Hidden[Letters].Objects();

    private static IEnumerable<JsonObject> Valid(Call call) => Of(call.Player).Where(letter => letter["expires"] is not { } end || Moment.Read(end) > call.Now);

    private static void Keep(Call call, IEnumerable<JsonObject> letters)
    {
        call.Remember(Letters, new JsonArray([.. letters.Select(letter => letter.DeepClone())]));
        Count(call);
    }
}
