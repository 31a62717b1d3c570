using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A letter as the client reads it.</summary>
internal sealed class MailRecord(JsonObject json) : WireRecord(json, call: null)
{
    /// <param name="from">Who has written it; null for nobody whom the player could meet.</param>
    public MailRecord(Call call, Letter letter, Captain? from) : this(new JsonObject
    {
        ["giftid"] = letter.Id,
        ["name"] = "",
        ["fromGt"] = from?.Kelmid ?? 0,
        ["fromScreenName"] = from?.Name ?? letter.Sender,
        ["subject"] = call.Translate(letter.Subject),
        ["store"] = letter.Reason,
        ["created"] = letter.Created.ToUnixTimeMilliseconds(),
        ["spec"] = letter.LeadsTo,
        ["expires"] = letter.Expires is { } end ? Moment.CountDown(end) : 0,
        ["note"] = call.Translate(letter.Text),
    })
    {
        // Some leave nothing but their name.
        if (from is not null && !letter.IsUnsigned)
            Set("player", new JsonObject { ["id"] = from.Id, ["kelmid"] = from.Kelmid, ["display_name"] = from.Name, ["crew_avatar"] = from.Avatar });
        if (letter.Rewards is { } rewards)
            Set("rewardDetails", new JsonObject
            {
                ["title"] = call.Translate(letter.Subject),
                ["subtitle"] = call.Translate(letter.Title),
                ["info"] = call.Translate(letter.Info),
                ["rewards"] = new JsonArray([.. Offers.All(call.World, rewards)]),
            });
    }

    /// <summary>One of <see cref="MailReason"/>.</summary>
    public string Reason => Json.Text("store");
}

/// <summary>Why a letter is sent. One like <see cref="Info"/> is counted with the one that it begins with.</summary>
internal static class MailReason
{
    public const string System = "SYSTEM";
    public const string Info = "SYSTEM.INFO";
    public const string Gift = "SOCIAL.GIFT";
    public const string Reward = "GAME.REWARD";

    /// <summary>A note among friends, which asks for nothing.</summary>
    public const string Friend = "SOCIAL.FRIEND";
    public const string FriendRequest = "SOCIAL.FRIEND.INVITE";

    public const string FleetInfo = "SOCIAL.GUILD.INFO";
    public const string FleetInvitation = "SOCIAL.GUILD.INVITE";
    public const string FleetApplication = "SOCIAL.GUILD.ACCEPT";
    public const string SquadInvitation = "SOCIAL.GUILD.SQUADINVITE";
    public const string SquadApplication = "SOCIAL.GUILD.SQUADACCEPT";

    public const string League = "KELMENGINE.LEAGUE";
    public const string ArenaPrize = "PVP.PVPREWARD";
}
