using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>The tokens of all players. Only hashes are kept, so nobody can sign in with what stands in the saved file.</summary>
internal sealed class Tokens(JsonObject state, TimeProvider time)
{
    public const string Access = "access";
    public const string Refresh = "refresh";
    public const string Messages = "messages";

    public static readonly TimeSpan Lifetime = TimeSpan.FromDays(14);

    private readonly JsonObject _tokens = state.Child("tokens");

    public string Issue(PlayerState player, string kind)
    {
        DropExpired();
        var token = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));
        // The token that renews the others is all by which a guest is known. However long he stays away, or however wrong the clock is, his captain waits.
        var end = kind == Refresh ? DateTimeOffset.MaxValue : time.GetUtcNow() + Lifetime;
        _tokens[Hash(token)] = new JsonObject { ["player"] = player.Id, ["kind"] = kind, ["end"] = end.ToUnixTimeMilliseconds() };
        return token;
    }

    /// <summary>The player's id, or null for a token that is unknown, expired or of another kind.</summary>
    public int? Find(string? token, string kind) =>
        token is not null && _tokens[Hash(token)] is { } entry
        && entry.Text("kind") == kind
        && entry.Long("end") > time.GetUtcNow().ToUnixTimeMilliseconds()
            ? entry.Int("player")
            : null;

    public void Revoke(string token) => _tokens.Remove(Hash(token));

    public void RevokeAll(PlayerState player) => Drop(token => token.Int("player") == player.Id);

    private void DropExpired()
    {
        var now = time.GetUtcNow().ToUnixTimeMilliseconds();
        Drop(token => token.Long("end") <= now);
    }

    private void Drop(Predicate<JsonNode> isMeant)
    {
        foreach (var hash in _tokens.Where(token => isMeant(token.Value!)).Select(token => token.Key).ToList())
            _tokens.Remove(hash);
    }

    private static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
