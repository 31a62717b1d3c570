using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A place in the chain of a battle against a boss, which wants somebody of the crew.</summary>
internal sealed class BossLink(JsonObject json)
{
    /// <param name="open">The trait that everybody sees.</param>
    /// <param name="hidden">Traits that somebody has for whom it was made.</param>
    public BossLink(string open, IReadOnlyCollection<string> hidden) : this(new JsonObject { ["open"] = Texts([open]), ["hidden"] = hidden.Count, ["meant"] = Texts(hidden) })
    {
    }

    public JsonObject Json => json;

    public IEnumerable<string> Open => json["open"].Texts();

    /// <summary>How many of the chain's other traits it asks for.</summary>
    public int Hidden => json.Int("hidden");

    /// <summary>Those that somebody had who took the place.</summary>
    public IEnumerable<string> Found => json["found"].Texts();

    public bool IsFilled => json.ContainsKey("captain");

    /// <summary>Who has sent somebody, and whom; 0 for nobody.</summary>
    public int Captain => json.Int("captain", 0);
    public int CrewArchetype => json.Int("crew", 0);

    public void Fill(int captain, int crewArchetype, IEnumerable<string> found) => (json["captain"], json["crew"], json["found"]) = (captain, crewArchetype, Texts(found));

    /// <summary>Shows one of the traits that it hides; null when there is none.</summary>
    public string? Reveal()
    {
        if (IsFilled || Hidden == 0)
            return null;
        var meant = json["meant"].Texts().ToList();
        (json["open"], json["meant"], json["hidden"]) = (Texts([.. Open, meant[^1]]), Texts(meant.SkipLast(1)), Hidden - 1);
        return meant[^1];
    }

    private static JsonArray Texts(IEnumerable<string> texts) => new([.. texts.Select(text => JsonValue.Create(text))]);
}
