/*
 * Runs the web cache against a small local server and checks when it asks the server, what it
 * hands over and what it leaves on disk. The server notes each request in _asked and answers
 * according to _content, which a test changes between loads to tell a fresh download from a kept
 * one. Load drives frames until the routine is done, and the callback collects texts in _loaded.
 * The picture tests go through WebImageCache or LoadTexture instead and wait for the frames
 * themselves.
 */
using System.Text;

namespace Tests;

public sealed class WebCacheTests : EngineTest
{
    private static readonly byte[] _pixel = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGP4z8DwHwAFAAH/iZk9HQAAAABJRU5ErkJggg==");

    private readonly WebListener _server;
    private readonly List<string> _asked = [];
    private readonly List<string> _loaded = [];
    private readonly Component _owner;
    /// <summary>
    /// Steers the server's answer. A .png request gets the picture bytes unless this is
    /// "&lt;html&gt;", which is sent as text under the picture's name.
    /// </summary>
    private string _content = "old";

    public WebCacheTests()
    {
        _server = new(context =>
        {
            _asked.Add(context.Request.RawUrl!);
            context.Response.StatusCode = _content == "" ? 500 : 200;
            context.Response.Close(context.Request.RawUrl!.Contains(".png") && _content != "<html>" ? _pixel : Encoding.UTF8.GetBytes(_content), false);
        });
        _owner = new SceneObject("owner").Add<CanvasGroup>();
        // The address is known only once the listener exists, so the default is set after it and
        // before Init.
        Config.SetDefault("server", _server.Address);
        Config.Init();
    }

    public override void Dispose()
    {
        Config.ResetDefaults();
        _server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Returns the last text that any load of this test delivered. After a failed load that is the
    /// text of an earlier one, so tests of failures look at _loaded instead.
    /// </summary>
    private string Load(string path, string? key)
    {
        var routine = WebCache.LoadString(_owner, path, _loaded.Add, key);
        FramesUntil(() => routine.IsDone);
        return _loaded.LastOrDefault() ?? "nothing";
    }

    [Fact]
    public void AFileIsDownloadedOnceARevision()
    {
        Assert.Equal("old", Load("news/today.txt", "1 a"));
        _content = "new";
        // A kept revision is ready at once, without a single frame, and still reads "old" although
        // the server now holds "new".
        Assert.True(WebCache.LoadString(_owner, "news/today.txt", _loaded.Add, "1 a").IsDone);
        Assert.Equal(["old", "old"], _loaded);
        Assert.Equal("old", File.ReadAllText(Files.Data("cache/news/today.txt")));

        // Another key means another revision and so a second request. The key travels escaped as
        // v, which turns "1 a" into 1%20a.
        Assert.Equal("new", Load("news/today.txt", "2"));
        Assert.Equal(["/news/today.txt?v=1%20a", "/news/today.txt?v=2"], _asked);
        WebCache.Clear();
        Assert.False(Directory.Exists(Files.Data("cache")));
    }

    /// <summary>Each system can read what another has written.</summary>
    [Fact]
    public void AnAddressMakesANameThatAllSystemsTake()
    {
        var address = $"{_server.Address}news.txt?day=*1*";
        Load(address, "1");
        _content = "new";
        Assert.Equal("old", Load(address, "1"));
        // The address holds a colon, a question mark and asterisks, none of which may end up in a
        // file name. One download leaves two files, and both names are checked.
        var files = Directory.GetFiles(Files.Data("cache"), "*", SearchOption.AllDirectories);
        Assert.Equal(2, files.Length);
        Assert.All(files, static file => Assert.Equal(-1, file.IndexOfAny([':', '*', '?', '"', '<', '>', '|'])));
    }

    [Fact]
    public void ADownloadWithoutAKeyEndsTheOldRevision()
    {
        Load("a.txt", "1");
        _content = "new";
        // The load without a key also makes the copy of revision 1 invalid. Asking for "1" again
        // therefore goes to the server and yields "newest", not "old".
        Load("a.txt", null);
        _content = "newest";
        Assert.Equal("newest", Load("a.txt", "1"));
    }

    [Fact]
    public void AnErrorKeepsWhatThereWas()
    {
        Load("a.txt", "1");
        _content = "";
        // The server answers 500 from here on. The callback is not called, so _loaded keeps its
        // single entry, and the last load can only get "old" from the disk.
        Load("a.txt", "2");
        Assert.Equal(["old"], _loaded);
        Assert.StartsWith("Could not load from server: ", Assert.Single(Logged).Message);
        Assert.Equal("old", Load("a.txt", "1"));
    }

    [Fact]
    public void AFileOfThisMachineIsReadWhereItLies()
    {
        var file = Files.Data("own.txt");
        File.WriteAllText(file, "own");
        // A file address is read directly, so no cache folder comes into being. The missing file
        // gives one log entry and no callback.
        Assert.Equal("own", Load(new Uri(file).AbsoluteUri, "1"));
        Load(new Uri(file + ".missing").AbsoluteUri, null);
        Assert.Equal(["own"], _loaded);
        Assert.StartsWith("Could not load", Assert.Single(Logged).Message);
        Assert.False(Directory.Exists(Files.Data("cache")));
    }

    [Fact]
    public void NothingIsKeptOutsideTheCache()
    {
        // The path climbs one level above the cache folder, to where escaped.txt is looked for
        // below. Both loads are delivered, but both have to ask the server because nothing was
        // stored.
        Load("x/../../escaped.txt", "1");
        Load("x/../../escaped.txt", "1");
        Assert.Equal((2, 2), (_loaded.Count, _asked.Count));
        Assert.False(Directory.Exists(Files.Data("cache")));
        Assert.False(File.Exists(Files.Data("escaped.txt")));
    }

    [Fact]
    public void APictureIsSharedUntilTheLastLetsGo()
    {
        var first = WebImageCache.instance.GetImage("/crew/wren", "1");
        // Both spellings lead to the same picture, so there is one request, and the picture now
        // carries two references.
        Assert.Same(first, WebImageCache.instance.GetImage("crew/wren.png"));
        FramesUntil(() => first.Loaded);
        Assert.Equal(["/images/crew/wren.png?v=1"], _asked);

        var sprite = first.Sprite!;
        first.RemoveReference();
        Assert.True(sprite.IsLoaded);
        // Only the second release unloads the sprite. The cache also forgets the entry, so the
        // next request gets a new object.
        first.RemoveReference();
        Assert.Equal((false, false), (sprite.IsLoaded, first.Loaded));
        Assert.NotSame(first, WebImageCache.instance.GetImage("crew/wren"));
    }

    [Fact]
    public void APageInPlaceOfAPictureIsNotKept()
    {
        _content = "<html>";
        Picture? shown = null;
        Routine Show() => WebCache.LoadTexture(_owner, "images/a.png", picture => shown = picture, "1");
        var routine = Show();
        FramesUntil(() => routine.IsDone);
        Assert.Null(shown);
        Assert.Equal("images/a.png: No picture of a known kind", Assert.Single(Logged).Message);

        // The key is the same as before, so a second request shows that the unreadable answer was
        // not kept.
        _content = "open again";
        routine = Show();
        FramesUntil(() => routine.IsDone);
        Assert.Equal((1, 2), (shown!.Width, _asked.Count));
    }

    /// <summary>
    /// A leading slash is dropped, the images folder and .png are added, and a quotation mark
    /// becomes a slash. A full address passes unchanged.
    /// </summary>
    [Theory]
    [InlineData("/crew/portrait_7", "images/crew/portrait_7.png")]
    [InlineData("http://h/x.jpg", "http://h/x.jpg")]
    [InlineData("a\"b", "images/a/b.png")]
    public void PathsOfPictures(string path, string expected) => Assert.Equal(expected, WebImageCache.NormalizePath(path));
}
