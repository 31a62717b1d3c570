namespace Mailbox;

/// <summary>What a piece of mail can be answered with, and the stamp on it. Both follow from its reason.</summary>
/// <param name="ConfirmKey">What the button says; null when there is nothing to answer.</param>
/// <param name="Accepts">Whether that accepts what is offered. Otherwise the mail is only thrown away.</param>
/// <param name="CanDismiss">Whether the player can also say no.</param>
/// <param name="Icon">A picture of <c>content/icons</c>.</param>
/// <param name="Color">Of the stamp.</param>
public sealed record MailAnswer(string? ConfirmKey, bool Accepts, bool CanDismiss, string Icon, string Color)
{
    /// <summary>It is answered where friends are.</summary>
    public const string FriendRequest = "SOCIAL.FRIEND.INVITE";

    private const string Red = "#C9604A", Green = "#3F8468", Teal = "#3F7A90", Violet = "#7458A4", Blue = "#4C6AAE";

    /// <summary>A present is taken, whatever the letter is about, and never thrown away with it.</summary>
    public static MailAnswer To(MessageDetails message) => To(message.reason) is var answer && message.rewardDetails is null ? answer
        : answer with { ConfirmKey = answer.Accepts ? answer.ConfirmKey : "MailClaim", Accepts = true, CanDismiss = false };

    public static MailAnswer To(string reason) => reason switch
    {
        "SYSTEM" or "SYSTEM.INFO" => new("MailThrowAway", false, false, "announce", Blue),
        "SOCIAL.GUILD.INFO" => new("MailThrowAway", false, false, "fleet_flag", Green),
        "GAME.REWARD" => new("MailClaim", true, false, "chest", Violet),
        "PVP.PVPREWARD" => new("MailClaim", true, false, "arena", Violet),
        "SOCIAL.GIFT" => new("MailAccept", true, true, "offer", Red),
        "SOCIAL.GUILD.INVITE" or "SOCIAL.GUILD.ACCEPT" => new("MailAccept", true, true, "fleet", Green),
        "SOCIAL.GUILD.SQUADINVITE" or "SOCIAL.GUILD.SQUADACCEPT" => new("MailAccept", true, true, "squadron", Green),
        "KELMENGINE.LEAGUE" => new(null, false, false, "leaderboard", Violet),
        FriendRequest => new("MailToFriends", false, false, "friends", Teal),
        _ when reason.StartsWith("SOCIAL.FRIEND", StringComparison.Ordinal) => new(null, false, false, "friends", Teal),
        _ => new(null, false, false, "letter", Blue),
    };
}
