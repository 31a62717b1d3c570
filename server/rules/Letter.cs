using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A letter to the player, as somebody writes it or the world's data has it, and as it waits with him.</summary>
internal sealed class Letter(JsonObject json)
{
    /// <param name="reason">One of <see cref="MailReason"/>.</param>
    /// <param name="from">The captain who writes; 0 for nobody.</param>
    public Letter(string reason, string subject, string text, int from = 0) : this(new JsonObject { ["reason"] = reason })
    {
        if (from != 0)
            From = from;
        (Subject, Text) = (subject, text);
    }

    public JsonObject Json => json;

    public string Reason { get => json.Text("reason"); init => json["reason"] = value; }
    public string Subject { get => json.Text("subject"); init => json["subject"] = value; }
    public string Text { get => json.Text("text"); private init => json["text"] = value; }

    /// <summary>0 for nobody whom the player could meet.</summary>
    public int From { get => json.Int("from", 0); set => json["from"] = value; }

    /// <summary>Who has written it, when that is nobody whom the player could meet. Empty for the harbour office.</summary>
    public string Sender { get => json.Text("sender", ""); init => json["sender"] = value; }

    public bool IsUnsigned => json.Is("unsigned");

    /// <summary>The fleet or squadron that an answer is about; 0 for none.</summary>
    public int Group { get => json.Int("group", 0); set => json["group"] = value; }

    /// <summary>What stands over the rewards and beside them, in place of the subject and the text.</summary>
    public string Title { get => json.Text("title", Subject); init => json["title"] = value; }
    public string Info { get => json.Text("info", Text); init => json["info"] = value; }

    /// <summary>What is in it, with the quantities: {"honor": 50}.</summary>
    public JsonNode? Rewards { get => json["rewards"]; init => json["rewards"] = value?.DeepClone(); }

    /// <summary>What it asks for is done there, such as "goto ItemsInventoryPanel"; empty for nowhere.</summary>
    public string LeadsTo { get => json.Text("leads_to", ""); set => json["leads_to"] = value; }

    /// <summary>For how long it can be answered; for good without.</summary>
    public double? Hours { get => json["hours"]?.GetValue<double>(); init => json["hours"] = value; }

    /// <summary>Its number, its moment and its end, once it has been sent.</summary>
    public int Id { get => json.Int("id"); private set => json["id"] = value; }
    public DateTimeOffset Created { get => DateTimeOffset.FromUnixTimeMilliseconds(json.Long("created")); set => json["created"] = value.ToUnixTimeMilliseconds(); }
    public DateTimeOffset? Expires { get => json["expires"] is { } end ? Moment.Read(end) : null; private set => json["expires"] = value is { } end ? Moment.CountDown(end) : null; }
    public bool IsOpen(DateTimeOffset now) => Expires is not { } end || end > now;

    public Letter Copy() => new(json.DeepClone().AsObject());

    /// <summary>The letter as it waits with a player. One of the world's data may be some hours old.</summary>
    public Letter SendTo(PlayerState player, DateTimeOffset now)
    {
        var sent = Copy();
        (sent.Id, sent.Created) = (player.NextId(), now.AddHours(-json.Number("age", 0)));
        if (Hours is { } hours)
            sent.Expires = now.AddHours(hours);
        return sent;
    }
}
