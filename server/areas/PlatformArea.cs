/*
 * Answers the platform's requests for tokens, accounts, sessions and presence with plain JSON
 * objects. IssueTokens finds the player as a guest, by refresh token or by address and password,
 * and AccountServer writes the tokens in each case. KeepAlive notes when the player was last heard
 * of, and TellLastSeen reads that note for the players asked about.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The backend platform, which keeps the accounts of several games. It names its errors.</summary>
internal static class PlatformArea
{
    public static void Map(Routes routes)
    {
        routes.Post("basic/auth/token", IssueTokens, "grant_type", "refresh_token", "username", "password").WithoutToken();
        routes.Get("basic/accounts/me", Describe).NamingErrors();
        routes.Get("basic/accounts/available", call => call.Answer = new JsonObject { ["available"] = Credentials.Find(call, call.Text("email")) is null }, "email").WithoutToken();
        routes.Post("basic/accounts/register", Register, "email", "password").NamingErrors();
        routes.Post("basic/session", KeepAlive).NamingErrors();
        routes.Post("basic/session/heartbeat", KeepAlive).NamingErrors();
        routes.Get("presence/bulk", TellLastSeen, "gts").NamingErrors();
        routes.Post("presence/heartbeat/*", Acknowledge, "x").WithoutToken();
        // The client's reports are not read here.
        routes.Post("report/custom_batch/1/halden_reach/*", Acknowledge).WithoutToken();
    }

    private static void IssueTokens(Call call)
    {
        switch (call.Text("grant_type"))
        {
            case "guest":
                AccountServer.AnswerTokens(call, call.Game.Welcome());
                break;
            case "refresh_token":
                var token = call.Text("refresh_token");
                // A token that leads to no player is explained by the most specific cause first: a
                // damaged save, then an empty home, and failing both an unknown or expired token.
                // The first two carry the file or the folder as their message.
                var player = call.Game.Players.Find(call.Game.Tokens.Find(token, Tokens.Refresh))
                    ?? throw (call.Game.DamagedSave is { } file ? new DeveloperError(401, file, "DamagedSaveError")
                        : call.Game.EmptyHome is { } folder ? new DeveloperError(401, folder, "MissingSaveError")
                        : new DeveloperError(401, "The refresh token is unknown or has expired", "InvalidRefreshTokenError"));
                // The old refresh token stays good, since several requests may renew their token at the same time.
                AccountServer.AnswerTokens(call, player, token);
                break;
            case "password":
                AccountServer.AnswerTokens(call, Credentials.SignIn(call, call.Text("username"), call.Text("password")));
                break;
            default:
                throw new DeveloperError(400, "This server knows only guests and those with an address", "UnsupportedGrantTypeError");
        }
    }

    private static void Register(Call call)
    {
        // Registers before describing, so that the answer is made from the player's state after
        // the registration.
        Credentials.Register(call, call.Text("email"), call.Text("password"));
        Describe(call);
    }

    private static void Describe(Call call) => call.Answer = new JsonObject
    {
        ["id"] = call.Player.Id,
        ["email"] = Credentials.EmailOf(call.Player),
        ["scopes"] = new JsonArray(),
        ["thirdPartyAppAssociations"] = new JsonArray(),
    };

    private static void KeepAlive(Call call)
    {
        // Kept in whole seconds since 1970, and replaced at each sign of life.
        call.Player.Hidden["last_seen"] = call.Now.ToUnixTimeSeconds();
        Acknowledge(call);
    }

    private static void TellLastSeen(Call call)
    {
        var statuses = new JsonArray();
        foreach (var text in call.Texts("gts"))
        {
            // An id that is no number, belongs to nobody or has no note is left out without an
            // error. For 12, x and 99, where just 12 has been seen, the answer has one entry.
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var id) && call.Game.Players.Find(id)?.Hidden["last_seen"] is { } seen)
                statuses.Add(new JsonObject { ["gt"] = id, ["heartbeat"] = seen.DeepClone() });
        }
        call.Answer = new JsonObject { ["statuses"] = statuses };
    }

    private static void Acknowledge(Call call) => call.Answer = new JsonObject();
}
