using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Guests and their tokens. These requests answer in the form of OAuth2, not with changed records.</summary>
internal static class AccountServer
{
    public static void Map(Routes routes)
    {
        routes.Post("api/user", NewGuest, "dummy").WithoutToken();
        routes.Get("api/user", Describe);
        routes.Post("oauth2/token", Renew, "grant_type", "refresh_token", "client_id").WithoutToken();
        routes.Get("users/logout", LogOut);
    }

    private static void NewGuest(Call call) => AnswerTokens(call, call.Game.Welcome());

    private static void Describe(Call call) => call.Answer = new JsonObject
    {
        ["id"] = call.Player.Id,
        // The mark of an account that gave no address.
        ["email"] = Credentials.EmailOf(call.Player) ?? $"{call.Player.Id}@guests.halden-reach.invalid",
        ["username"] = $"guest{call.Player.Id}",
    };

    private static void Renew(Call call)
    {
        if (call.Text("grant_type") != "refresh_token")
            throw new DeveloperError(400, "This server only renews tokens");
        var token = call.Text("refresh_token");
        var player = call.Game.Players.Find(call.Game.Tokens.Find(token, Tokens.Refresh))
            ?? throw new DeveloperError(401, "The refresh token is unknown or has expired");
        call.Game.Tokens.Revoke(token);
        AnswerTokens(call, player);
    }

    private static void LogOut(Call call)
    {
        call.Game.Tokens.Revoke(call.Text("access_token"));
        call.HasChanges = true;
    }

    /// <summary>Answers with new tokens. The refresh token stays when one is given.</summary>
    public static void AnswerTokens(Call call, PlayerState player, string? refreshToken = null) => call.Answer = new JsonObject
    {
        ["access_token"] = call.Game.Tokens.Issue(player, Tokens.Access),
        ["refresh_token"] = refreshToken ?? call.Game.Tokens.Issue(player, Tokens.Refresh),
        ["token_type"] = "Bearer",
        // The client counts lifetimes in milliseconds.
        ["expires_in"] = (long)Tokens.Lifetime.TotalMilliseconds,
    };
}
