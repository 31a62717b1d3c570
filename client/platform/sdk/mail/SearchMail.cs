namespace Core.Platform.SDK.Mail;

using static Core.Serialization.JsonSerializable;

/// <summary>Several questions at once, each with a name by which its answer is found.</summary>
public sealed class SearchMailRequest : ISerializable
{
    public SearchMailRequestClause[] clauses = [];

    public void Serialize(IStreamSerializer s) => s.SerializeArray("clauses", ref clauses);
}

/// <summary>Which mail is wanted. What is not set doesn't matter.</summary>
public sealed class SearchMailRequestClause : ISerializable
{
    public string name = "";
    public bool onlyCount;
    public string[]? categories;
    public string[]? states;
    public long? forSender;
    public long? limit;
    public long? start;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("name", ref name);
        s.Serialize("onlyCount", ref onlyCount);
        if (categories is not null) s.SerializeArray("categories", ref categories);
        if (states is not null) s.SerializeArray("states", ref states);
        Write(s, "limit", limit);
        Write(s, "forSender", forSender);
        Write(s, "start", start);
    }

    private static void Write(IStreamSerializer s, string key, long? value)
    {
        if (value is { } number) s.Serialize(key, ref number);
    }
}

public sealed class SearchMailResponse
{
    public List<SearchMailResponseClause> results = [];
}

public sealed class SearchMailResponseClause
{
    public int count;
    public string name = "";
    public List<MailMessage>? content;
}

public sealed class ListMailResponse
{
    /// <summary>Null when the platform has not answered the question.</summary>
    public List<MailMessage>? result;
}
