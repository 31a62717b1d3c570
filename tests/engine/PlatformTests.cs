/*
 * Checks what the engine takes from the machine beneath it: preferences kept in a file, the
 * opening of web addresses and HTTP requests, and besides these a stable sort of lists. The
 * network tests start a local WebListener, send requests and then run frames until the requests
 * report IsDone, because outcomes arrive in the frame loop. Machine.Opener and
 * HttpClient.DefaultProxy are static, so the tests that swap them put them back in a finally
 * block; otherwise later tests would inherit the change.
 */
using System.Text;

namespace Tests;

public sealed class PlatformTests : EngineTest
{
    [Fact]
    public void PreferencesOutliveTheProgramAndStayPrivate()
    {
        Preferences.Set("name", "Wren");
        Preferences.Set("level", 24);
        Preferences.Set("gone", 1);
        Preferences.Delete("gone");
        // Save is not called here, unlike in the next test: the file, whose mode is checked below,
        // has to be written without it.
        Frames(70);
        Preferences.Reset();
        Assert.Equal(("Wren", 24, false), (Preferences.GetText("name"), Preferences.GetInt("level"), Preferences.Has("gone")));
        // Windows has no Unix file modes, and asking for one there throws. The modes are compared
        // as a whole, so any right for the group or for others fails the test.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Files.Data("preferences.json")));
    }

    [Fact]
    public void BrokenPreferencesAreReportedAndReplaced()
    {
        // The JSON breaks off inside a string and cannot be parsed. The read below then gives the
        // default, and the single entry in Logged shows that the fault is reported once and not
        // again after saving.
        File.WriteAllText(Files.Data("preferences.json"), "{\"name\": \"Wr");
        Assert.Equal("nobody", Preferences.GetText("name", "nobody"));
        Preferences.Set("name", "Wren");
        Preferences.Save();
        Preferences.Reset();
        Assert.Equal("Wren", Preferences.GetText("name"));
        Assert.Single(Logged);
    }

    [Theory]
    [InlineData("https://example.com/a?b=c;d", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("; rm -rf ~", false)]
    [InlineData("", false)]
    public void OnlyWebAddressesAreOpened(string address, bool opens)
    {
        var opener = Machine.Opener;
        Uri? opened = null;
        // Records the address and starts no program. Its null result still counts as opened, since
        // the https case has to return true.
        Machine.Opener = uri => { opened = uri; return null; };
        try { Assert.Equal(opens, Machine.OpenAddress(address)); }
        finally { Machine.Opener = opener; }
        Assert.Equal(opens ? address : null, opened?.AbsoluteUri);
    }

    [Fact]
    public void TheSystemsProxyIsOnlyForOtherComputers()
    {
        using var server = new WebListener(context => context.Response.Close());
        var proxy = HttpClient.DefaultProxy;
        // Nothing is expected to listen on port 1, so a request that takes this proxy fails and
        // names it in its error. That tells the two ways apart: the local request gets its 200
        // past the proxy, the far one runs into it.
        HttpClient.DefaultProxy = new System.Net.WebProxy("http://127.0.0.1:1/");
        try
        {
            HttpRequest here = Http.Get(server.Address).Send(), far = Http.Get("http://example.invalid/").Send();
            FramesUntil(() => here.IsDone && far.IsDone);
            Assert.Equal(("", 200), (here.Error, here.Status));
            Assert.Contains("127.0.0.1:1", far.Error);
        }
        finally { HttpClient.DefaultProxy = proxy; }
    }

    [Fact]
    public void RequestsReportEveryOutcomeInTheLoop()
    {
        using var server = new WebListener(context =>
        {
            var request = context.Request;
            using var reader = new StreamReader(request.InputStream);
            // Echoes method, content type, mark and body with single spaces between. A part that
            // is absent leaves its space: a plain GET becomes "GET" and three spaces, and the
            // DELETE without a mark has two spaces before "gone".
            var said = $"{request.HttpMethod} {request.ContentType} {request.Headers["X-Mark"]} {reader.ReadToEnd()}";
            context.Response.StatusCode = request.Url!.AbsolutePath == "/bad" ? 404 : 200;
            context.Response.Close(Encoding.UTF8.GetBytes(said), false);
        });

        var form = Http.Post(server.Address).WithForm([new("a b", "1&2"), new("c", "é")]);
        form.Headers["X-Mark"] = "here";
        var delete = Http.Delete(server.Address);
        (delete.Body, delete.ContentType) = ("gone"u8.ToArray(), "text/plain");
        var missing = Http.Get(server.Address + "bad");
        var malformed = Http.Get("not an address");
        var refused = Http.Get("http://127.0.0.1:1/");
        HttpRequest[] all = [form, delete, missing, malformed, refused];
        foreach (var request in all) request.Send();
        // Even the malformed address is not done straight after Send; whoever sends can still
        // attach to the request before the loop reports it.
        Assert.All(all, r => Assert.False(r.IsDone));

        FramesUntil(() => all.All(r => r.IsDone));
        Assert.Equal((200, "", "POST application/x-www-form-urlencoded here a%20b=1%262&c=%C3%A9"), (form.Status, form.Error, form.Text));
        Assert.Equal("DELETE text/plain  gone", delete.Text);
        Assert.Equal((404, "GET   "), (missing.Status, missing.Text));
        // A 404 is an answer and an error at once: it keeps its status and text. The malformed and
        // the refused request got no answer, so their status is 0.
        Assert.All([missing, malformed, refused], r => Assert.NotEmpty(r.Error));
        Assert.Equal((0, 0), (malformed.Status, refused.Status));
        Assert.Empty(Http.InFlight);
    }

    [Fact]
    public void ARequestCanBeCancelledOrRunOutOfTime()
    {
        // Holds back the answers, so that just Cancel and the timeout can end the requests. It is
        // declared before the server and therefore disposed after it, when no handler needs it any
        // more.
        using var ended = new ManualResetEventSlim();
        using var server = new WebListener(_ => ended.Wait());
        var cancelled = Http.Get(server.Address).Send();
        var late = Http.Get(server.Address);
        late.Timeout = 0.05;
        late.Send();
        cancelled.Cancel();
        FramesUntil(() => cancelled.IsDone && late.IsDone);
        ended.Set();
        Assert.All([cancelled, late], r => Assert.True(r is { Status: 0, Error.Length: > 0 }));
    }

    [Fact]
    public void ARequestWithoutAnAnswerEnds()
    {
        // Most paths get no answer; "/half" promises 9 bytes, sends 4 and leaves the response
        // open. An answer that has begun must not count as a success either: its status is 0 as
        // well.
        using var server = new WebListener(context =>
        {
            if (context.Request.Url!.AbsolutePath != "/half") return;
            context.Response.ContentLength64 = 9;
            context.Response.OutputStream.Write("Half"u8);
            context.Response.OutputStream.Flush();
        });
        Http.Patience = TimeSpan.FromSeconds(0.2);
        HttpRequest[] all = [Http.Get(server.Address).Send(), Http.Get(server.Address + "half").Send()];
        FramesUntil(() => all.All(r => r.IsDone));
        Assert.All(all, r => Assert.True(r is { Status: 0, Error.Length: > 0 }));
    }

    [Fact]
    public void TheStableSortBearsAnyOrder()
    {
        // The factor ends in 9, so the keys run 0, 9, 8 down to 1 and start again, 100 items to a
        // key. Place keeps the starting position, by which equal keys must stay ordered.
        var items = Enumerable.Range(0, 1000).Select(i => (Key: i * 7919 % 10, Place: i)).ToList();
        items.StableSort((a, b) => a.Key.CompareTo(b.Key));
        Assert.Equal(items.OrderBy(i => i.Key).ThenBy(i => i.Place), items);
        // This comparison contradicts itself, calling whichever item comes first the greater. No
        // order can be expected of it, but the sort has to end without losing or doubling an item.
        items.StableSort((_, _) => 1);
        Assert.Equal(1000, items.Distinct().Count());
    }
}
