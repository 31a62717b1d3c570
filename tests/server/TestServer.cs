/*
 * Starts a GameServer together with an HTTP client and a token for one player, so that tests can
 * send requests as that player. StartAsync has to come first, since address and token are known
 * only once the server runs. GetAsync and PostAsync demand success and return the parsed answer,
 * while the Raw forms hand over the response, for tests that expect a refusal.
 */
using System.Text;
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>A running server with a signed-in guest.</summary>
internal sealed class TestServer : IAsyncDisposable
{
    public readonly HttpClient Http = new();
    public readonly List<string> Log = [];

    private TestServer()
    {
    }

    public static async Task<TestServer> StartAsync(GameServerOptions? options = null, string? token = null)
    {
        var test = new TestServer();
        // The given options are copied, and their Log is replaced by the list of this test.
        test.Game = await GameServer.StartAsync((options ?? new GameServerOptions()) with { Log = test.Log.Add });
        test.Http.BaseAddress = new Uri(test.Game.Address);
        // A token from an earlier run brings back its player if the data folder is the same.
        test.Token = token ?? test.Game.NewGuest();
        return test;
    }

    public async ValueTask DisposeAsync()
    {
        Http.Dispose();
        await Game.DisposeAsync();
    }

    public GameServer Game { get; private set; } = null!;
    public string Token { get; private set; } = "";

    /// <summary>Signs the player in anew, as after some days.</summary>
    public void SignIn() => Token = Game.SignIn();

    /// <summary>
    /// "player?lang=en" goes on with an ampersand, a bare "player" with a question mark.
    /// </summary>
    public Task<HttpResponseMessage> GetRawAsync(string path) =>
        Http.GetAsync($"{path}{(path.Contains('?') ? '&' : '?')}client_api=33&access_token={Token}");

    public async Task<JsonNode> GetAsync(string path) => await ReadAsync(await GetRawAsync(path));

    /// <summary>A request that the player has yet to send.</summary>
    public HttpRequestMessage Post(string path, params (string Key, string Value)[] form)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, path)
        {
            Content = new FormUrlEncodedContent([.. form.Select(p => KeyValuePair.Create(p.Key, p.Value)), new("client_api", "33")]),
        };
        // Here the token travels in the header as Base64, not in the address as with GET. It is
        // taken when the request is built, so a later SignIn doesn't change it.
        request.Headers.TryAddWithoutValidation("Authorization", "Bearer " + Convert.ToBase64String(Encoding.UTF8.GetBytes(Token)));
        return request;
    }

    public Task<HttpResponseMessage> PostRawAsync(string path, params (string Key, string Value)[] form) => Http.SendAsync(Post(path, form));

    public async Task<JsonNode> PostAsync(string path, params (string Key, string Value)[] form) => await ReadAsync(await PostRawAsync(path, form));

    private static async Task<JsonNode> ReadAsync(HttpResponseMessage response)
    {
        // The body is read before the check, so that a failure shows what the server said.
        var body = await response.Content.ReadAsStringAsync();
        Assert.True(response.IsSuccessStatusCode, $"{response.StatusCode}: {body}");
        return JsonNode.Parse(body)!;
    }
}
