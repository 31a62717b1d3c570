using System.Globalization;

namespace Mailbox;

/// <summary>A piece of mail, without what it says.</summary>
public class MessageSubject : ISerializable
{
    public long msgId;
    public string? name;
    /// <summary>The sender's <see cref="PlayerBrief.kelmid"/>.</summary>
    public long fromGt;
    /// <summary>The sender's name, for when <see cref="player"/> doesn't tell it. Empty for the game itself.</summary>
    public string fromScreenName = "";
    public string subject = "";
    /// <summary>What it is about. That says what it can be answered with: see <see cref="MailAnswer"/>.</summary>
    public string reason = "";
    /// <summary>In milliseconds since 1970.</summary>
    public long created;
    /// <summary>Where it leads, as messages say it: "goto FactionStorePanel".</summary>
    public string? spec;
    /// <summary>The seconds for which it can be answered, from its arrival on; below 1 for ever.</summary>
    public long expires;
    public MessageRewardDetails? rewardDetails;
    public PlayerBrief? player;

    /// <summary>When <see cref="expires"/> ends. Undefined for ever.</summary>
    public Timestamp Expiry { get; private set; }

    public string Sender =>
        player?.display_name is { Length: > 0 } known ? $"{LanguageManager.Get("From")} {known}"
        : fromScreenName.Length > 0 ? $"{LanguageManager.Get("From")} {fromScreenName}"
        : LanguageManager.Get("FromThalmark");

    /// <summary>When it was written, by the clock of the world and with twelve hours to each half of the day.</summary>
    public string GetDateString() => DateTime.UnixEpoch.AddMilliseconds(created).ToString("yyyy-MM-dd hh:mm", CultureInfo.InvariantCulture);

    public void ShowSender(Text text)
    {
        if (player?.display_name is { Length: > 0 } || fromScreenName.Length > 0) text.SetPlain(Sender);
        else text.Key = "FromThalmark";
    }

    public virtual void Serialize(IStreamSerializer s)
    {
        s.Serialize("giftid", ref msgId);
        s.Serialize("name", ref name);
        s.Serialize("fromGt", ref fromGt);
        s.SerializeOrEmpty("fromScreenName", ref fromScreenName);
        s.SerializeOrEmpty("subject", ref subject);
        s.SerializeOrEmpty("store", ref reason);
        s.Serialize("created", ref created);
        s.Serialize("spec", ref spec);
        if (s.Serialize("expires", ref expires) && s.isLoading) Expiry = expires < 1 ? default : Timestamp.FromOffset(expires);
        s.Serialize("rewardDetails", ref rewardDetails);
        s.Serialize("player", ref player);
    }
}

/// <summary>A piece of mail with all that it says.</summary>
public sealed class MessageDetails : MessageSubject
{
    public string body = "";

    public override void Serialize(IStreamSerializer s)
    {
        base.Serialize(s);
        s.SerializeOrEmpty("note", ref body);
    }
}

/// <summary>What comes with a piece of mail, and why.</summary>
public sealed class MessageRewardDetails : ISerializable
{
    public string? image;
    public string? title;
    public string? subtitle;
    public string? info;
    public List<Reward> rewards = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("image", ref image);
        s.Serialize("title", ref title);
        s.Serialize("subtitle", ref subtitle);
        s.Serialize("info", ref info);
        s.SerializeList("rewards", ref rewards);
    }
}

public sealed class ListResponse : ISerializable
{
    public List<MessageSubject> msgs = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("msgs", ref msgs);
}

public sealed class ListBodyResponse : ISerializable
{
    public List<MessageDetails> msgs = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("msgs", ref msgs);
}
