/*
 * Builds a ticket from the player's letter and posts it to the support desk as JSON. SendTicket
 * wraps PostTicket, which first awaits Init, then has CreateTicket gather the data, and returns
 * the reply. The language table is static and shared by all tickets; while it is empty, tickets
 * carry the fallback language. Request and its nested types give the JSON its shape.
 */
using System.Collections;
using System.Text;
using Core.Serialization.SmallerJSON;

/// <summary>A question to the support desk, with what its people need to know about player and game.</summary>
public sealed partial class ZenDeskTicket : ISerializable
{
    /// <summary>
    /// These ids tell the desk which custom field a value belongs to; CreateTicket pairs each with
    /// its value.
    /// </summary>
    private const string KELMID_FIELD_ID = "22680031";
    private const string PLATFORM_FIELD_ID = "28155318";
    private const string CLIENT_VERSION_FIELD_ID = "80326807";
    private const string FallbackLocale = "1";

    // The desk's ids of the languages that it speaks, by their codes.
    private static readonly Dictionary<string, string> zenDeskLocales = [];

    public Request request = new();

    /// <summary>
    /// Without the trailing slash, so that a path starting with "/api" can follow whether or not
    /// the configured address ends in one.
    /// </summary>
    private static string Desk => Config.GetString("support_desk_url").TrimEnd('/');

    public void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("request", ref request);

    /// <summary>Learns once which languages the desk speaks.</summary>
    public static async Task Init()
    {
        // A failed or unreadable reply leaves the table empty, so the next ticket asks again.
        // Failure here doesn't stop the ticket.
        if (zenDeskLocales.Count > 0) return;
        var reply = await Http.Get(Desk + "/api/v2/locales.json").SendAsync();
        if (reply.Error.Length > 0 || Json.Deserialize(reply.Text) is not IDictionary<string, object?> answer || answer.TryGetValue("locales", out var list) is false) return;
        foreach (var entry in (list as IEnumerable ?? Array.Empty<object>()).OfType<IDictionary<string, object?>>())
            if (entry.TryGetValue("locale", out var name) && name is string { Length: >= 2 } locale && entry.TryGetValue("id", out var id) && id is not null)
                zenDeskLocales[locale[..2]] = $"{id}";
    }

    /// <summary>
    /// Reads the language table as it stands, so Init has to be awaited before. A language whose
    /// lower-case name is no key there gets FallbackLocale.
    /// </summary>
    public static ZenDeskTicket CreateTicket(string email, string subject, string description) => new()
    {
        request = new()
        {
            subject = subject,
            requester = new() { email = email, name = Character.Get.display_name, locale_id = zenDeskLocales.GetValueOrDefault($"{LanguageManager.instance.CurrentLanguage}".ToLowerInvariant(), FallbackLocale) },
            comment = new() { body = description },
            custom_fields =
            [
                new() { id = KELMID_FIELD_ID, value = $"{Account.Instance.kelmid}" },
                new() { id = PLATFORM_FIELD_ID, value = $"qvm_{Machine.Platform.ToLowerInvariant()}" },
                new() { id = CLIENT_VERSION_FIELD_ID, value = $"v:{BuildVersion.ClientVersion} b:{BuildVersion.BuildNumber} r:{BuildVersion.Revision}" },
            ],
        },
    };

    /// <summary>Whether the desk has taken it.</summary>
    public static async Task<bool> SendTicket(string email, string subject, string description) => (await PostTicket(email, subject, description)).Error.Length == 0;

    /// <summary>Gives the desk's reply.</summary>
    public static async Task<HttpRequest> PostTicket(string email, string subject, string description)
    {
        // Held until the method returns, and so over both the language request and the post.
        using var scope = UIMgr.Instance.MakeLockScope(new(), true);
        await Init();
        var post = Http.Post(Desk + "/api/v2/requests.json");
        post.Headers["Authorization"] = "Basic " + Convert.ToBase64String(Encoding.UTF8.GetBytes($"{email}/token:{Config.GetString("support_desk_token")}"));
        post.ContentType = "application/json";
        post.Body = Encoding.UTF8.GetBytes(Json.Serialize(JsonSerializable.Serialize(CreateTicket(email, subject, description))));
        return await post.SendAsync();
    }
}
