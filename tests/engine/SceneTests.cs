/*
 * Checks how XML files of scenes and templates become objects with components. A test writes files
 * into its own temporary folder, which the constructor hands to Scenes.Watch, then creates scenes
 * or templates and looks at the objects and at Logged. The private components at the end are what
 * the XML elements name: attributes set their properties, and elements inside them fill their
 * fields by name. Faults are logged with file and line, so many tests count the log entries too.
 * Dispose ends the watching before it deletes the folder.
 */
using System.IO.Compression;

namespace Tests;

public class SceneTests : EngineTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("scenes").FullName;

    public SceneTests()
    {
        Write("theme", "<Theme/>");
        Scenes.Watch(_folder);
    }

    public override void Dispose()
    {
        // Watching has to end first, or the engine would still look to a folder that is being
        // deleted. The base class cleans up last.
        Scenes.Watch(null);
        Directory.Delete(_folder, true);
        base.Dispose();
    }

    [Fact]
    public void APanelFindsItsPartsWhenItIsCreated()
    {
        Write("scenes/Sample", """
            <SamplePanel rect="center 960 880" speed="1.5" title="Hello">
              <Column rect="fill 32" gap="16">
                <Text name="txtTitle" text="Captains" size="30"/>
                <Text name="star"/>
                <Text name="star"/>
                <SampleButton name="close" onPressed="Close" onValue="OnValue">
                  <Text name="label"/>
                </SampleButton>
              </Column>
              <Object name="box"><CanvasGroup alpha="0.5"/></Object>
            </SamplePanel>
            """);
        var panel = Scenes.Add("Sample")!.Get<SamplePanel>()!;
        // The field optional has no element in the file and still causes no complaint, because it
        // is nullable.
        Assert.Empty(Logged);
        // These values were taken in OnCreated: the title, the number of stars, a listener on the
        // button and the lack of the optional part. So fields and handlers are set before that
        // call.
        Assert.Equal(["Captains", "2", "True", "False"], panel.SeenWhenCreated);
        Assert.Equal((1.5f, "Hello"), (panel.Speed, panel.Title));
        Assert.Equal(new Vector2(960, 880), panel.Rect.Size);
        // "fill 32" keeps 32 units free on each side: 960 - 64 = 896 and 880 - 64 = 816.
        Assert.Equal(new Vector2(896, 816), panel.Object.Find("Column")!.Rect.Size);
        Assert.Equal(0.5f, panel.Box.Alpha);
        // The label lies within the button and not directly under the panel, and yet it fills the
        // panel's field.
        Assert.Same(panel.Button.Object, panel.ButtonLabel.Object.Parent);

        // The handlers named in the file are private methods of the panel around the button, and
        // the raised 7 reaches OnValue as its argument.
        panel.Button.OnPressed.Raise();
        panel.Button.OnValue.Raise(7);
        Assert.Equal((1, 7), (panel.Closed, panel.Value));
    }

    [Fact]
    public void TemplatesTakeAttributesAndChildrenWhereTheyAreUsed()
    {
        // The template is named like the component at its root. Inside the file the name means the
        // component; in the scene below it means the template, since rows without a title would be
        // logged.
        Write("templates/SampleRow", """<SampleRow rect="top 0 0 100% 60"><Text name="title" text="old"/></SampleRow>""");
        Write("templates/Frame", """<Column gap="4"><Text name="header"/></Column>""");
        Write("scenes/List", """
            <ListPanel rect="fill">
              <Frame gap="8" onRect="x">
                <SampleRow name="rows" caption="one"/>
                <SampleRow name="rows" caption="two"/>
              </Frame>
            </ListPanel>
            """);
        var panel = Scenes.Add("List")!.Get<ListPanel>()!;
        // The one complaint is about onRect, which the frame cannot take. The rest of that element
        // is still applied.
        Assert.Contains("scenes/List.xml(2)", Assert.Single(Logged).Message);
        Assert.Equal(["one", "two"], panel.Rows.Select(r => r.Caption));
        // The gap given where the template is used wins over the 4 in the template itself.
        Assert.Equal(8, panel.Header.Object.Parent!.Get<Column>()!.Gap);

        var parent = new SceneObject("parent", isRect: true);
        parent.Rect.Size = new(500, 500);
        // Made from code, the object is named after its template. "top 0 0 100% 60" takes the
        // whole width of the parent, so 500 by 60.
        var row = Templates.Create<SampleRow>("SampleRow", parent);
        Assert.Equal(("SampleRow", new Vector2(500, 60), "old"), (row.Name, row.Rect.Size, row.Title.Value));
    }

    [Fact]
    public void TemplatesHaveBlanksForWhatTheirPartsSay()
    {
        // A blank is filled by the attribute of that name where the template is used, or else by
        // what follows its equals sign. {title} has no such default and becomes empty.
        Write("templates/Card", """<Column gap="{space=6}"><Text name="{part=header}" text="{title}" size="{size=30}"/></Column>""");
        // Hands its own blank on to another template: a title given to BigCard, or "No title",
        // fills the one in Card, while the size is fixed at 50.
        Write("templates/BigCard", """<Card size="50" title="{title=No title}"/>""");
        Write("scenes/Cards", """
            <ListPanel rect="fill">
              <Card title="Crew" space="8"/>
              <BigCard part="other"/>
              <Card part="third" titel="x"/>
            </ListPanel>
            """);
        var texts = Scenes.Add("Cards")!.Roots[0].GetAllInChildren<Text>();
        // The part "other" is given to BigCard, which has no such blank, and goes through to the
        // one in Card.
        Assert.Equal([("header", "Crew", 30f), ("other", "No title", 50f), ("third", "", 30f)], texts.Select(t => (t.Name, t.Value, t.Size)));
        Assert.Equal([8f, 6f, 6f], texts.Select(t => t.Object.Parent!.Get<Column>()!.Gap));
        // The misspelt titel matches neither a blank nor an attribute, so it is logged and the
        // third title stays empty.
        Assert.Contains("scenes/Cards.xml(4)", Assert.Single(Logged).Message);
        Assert.Equal("No title", Templates.Create<Text>("BigCard").Value);
    }

    [Fact]
    public void TemplatesHoldEachOtherButNeverThemselves()
    {
        Write("templates/Frame", "<Box><Text/></Box>");
        // One use of Frame stands inside another. That is allowed, because the file of Frame does
        // not itself contain Frame.
        Write("templates/Twice", "<Frame><Frame/></Frame>");
        // Egg and Hen contain each other and would go on without end. While Egg is being made, its
        // name counts as unknown, so the inner one is logged at its place in Hen.
        Write("templates/Egg", "<Hen/>");
        Write("templates/Hen", "<Row><Egg/></Row>");
        var outer = Templates.Create("Twice");
        Assert.Empty(Logged);
        // The template's own content comes first, then the child added where it is used, named
        // after its template.
        Assert.Equal(["Text", "Frame"], outer.Children.Select(c => c.Name));
        Assert.NotNull(outer.Children[1].Get<Box>());
        Templates.Create("Egg");
        Assert.Contains("templates/Hen.xml(1): There is no component or template 'Egg'", Assert.Single(Logged).Message);
    }

    [Fact]
    public void BundlesBringScenesAndTemplates()
    {
        // It ships with the program.
        const string Shipped = "AmountPill";
        var zipped = new MemoryStream();
        // The archive has to be disposed before its bytes are taken, since its directory is
        // written at that moment.
        using (var zip = new ZipArchive(zipped, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, text) in new[] { (Shipped, "<Row/>"), ("Shop", $"<{Shipped}/>"), ("Frame", "<Row/>") })
            {
                // Closes each entry before the next is created, as an archive being written can
                // have one entry open at a time.
                using var writer = new StreamWriter(zip.CreateEntry(name + ".xml").Open());
                writer.Write(text);
            }
        }
        using var bundle = new Bundle(zipped.ToArray());
        // Adding a scene from a bundle does not open the bundle's templates: Shop still gets the
        // shipped pill with its Button. After Templates.Open the bundle's Row goes first, and
        // Templates.Close brings the shipped one back.
        Assert.NotNull(Scenes.Add("Shop", bundle: bundle)!.Get<Button>());
        Templates.Open(bundle);
        Assert.NotNull(Scenes.Add("Shop", bundle: bundle)!.Get<Row>());
        // The folder that somebody works in comes first of all.
        Write("templates/Frame", "<Box/>");
        Assert.NotNull(Templates.Create("Frame").Get<Box>());
        Templates.Close(bundle);
        Assert.NotNull(Templates.Create(Shipped).Get<Button>());
    }

    /// <summary>
    /// Results are counted from the lower left corner, while spots at the top count downwards.
    /// "top-left 24 32 300 80" thus has its bottom at 500 - 32 - 80 = 388. "fill" takes left, top,
    /// right and bottom: 10 20 30 40 leaves 1000 - 40 = 960 by 500 - 60 = 440. "right 0 0 320
    /// 100%-96" is 404 high and centred, so its bottom is (500 - 404) / 2 = 48.
    /// </summary>
    [Theory]
    [InlineData("fill", 0, 0, 1000, 500)]
    [InlineData("fill 16", 16, 16, 968, 468)]
    [InlineData("fill 10 20 30 40", 10, 40, 960, 440)]
    [InlineData("center 200 100", 400, 200, 200, 100)]
    [InlineData("top-left 24 32 300 80", 24, 388, 300, 80)]
    [InlineData("bottom-right 10 20 100 50", 890, 20, 100, 50)]
    [InlineData("bottom 0 0 100% 96", 0, 0, 1000, 96)]
    [InlineData("right 0 0 320 100%-96", 680, 48, 320, 404)]
    [InlineData("top-left 50% 0 25% 100", 500, 400, 250, 100)]
    public void RectanglesLieWhereTheFileSays(string text, float left, float bottom, float width, float height)
    {
        // With its pivot at zero the parent's lower left corner lies at the origin, so world
        // places can be compared with the numbers above.
        var parent = new SceneObject("parent", isRect: true);
        (parent.Rect.Size, parent.Rect.Pivot) = (new(1000, 500), Vector2.Zero);
        var child = new SceneObject("child", parent);
        Placement.Parse(text).Apply(child.Rect);
        var rect = child.Rect.WorldRect;
        Assert.Equal((left, bottom, width, height), (rect.Left, rect.Bottom, rect.Width, rect.Height));
    }

    [Fact]
    public void FaultsNameTheirLineAndTheRestIsMade()
    {
        Write("scenes/Faulty", """
            <SamplePanel rect="center 960">
              <Text name="txtTitle" colour="#FFF"/>
              <Txt text="a"/>
              <Text size="big"/>
              <SampleButton name="close" onPressed="Shut"/>
              <Object name="box"/>
            </SamplePanel>
            """);
        var panel = Scenes.Add("Faulty")!.Get<SamplePanel>();
        // An unknown element still leaves an object of its name, with nothing on it but a
        // Placeholder.
        Assert.IsType<Placeholder>(Assert.Single(panel!.Object.Find("Txt")!.Components));
        var messages = string.Join("\n", Logged.Select(l => l.Message));
        Assert.Contains("scenes/Faulty.xml(1): rect: a spot takes a width and a height", messages);
        Assert.Contains("scenes/Faulty.xml(2): Text has no 'colour'", messages);
        Assert.Contains("scenes/Faulty.xml(3): There is no component or template 'Txt'", messages);
        Assert.Contains("scenes/Faulty.xml(4): size: 'big' is not a number", messages);
        Assert.Contains("scenes/Faulty.xml(5): No component around it has a method Shut", messages);
        Assert.Contains("scenes/Faulty.xml(6): SamplePanel._box wants a CanvasGroup", messages);
        // A part that is missing altogether has no line of its own, so the line of the panel that
        // needs it is named.
        Assert.Contains("scenes/Faulty.xml(1): SamplePanel needs a Text named 'label'", messages);

        Logged.Clear();
        Write("scenes/Broken", "<SamplePanel>\n<Text>\n</SamplePanel>");
        Assert.Null(Scenes.Add("Broken"));
        Assert.Contains("scenes/Broken.xml(3)", Assert.Single(Logged).Message);

        Logged.Clear();
        // A missing template gives a visible object instead of null. Asking for it again adds no
        // second entry to the log.
        Assert.NotNull(Templates.Create("Nowhere").Get<Graphic>());
        Templates.Create("Nowhere");
        Assert.Single(Logged);
    }

    [Fact]
    public void DataGoesToTheListsOfItsOwner()
    {
        // Mark and Note are plain data and no components, so they become no objects of the scene.
        // They are added to the list of the element around them: marks to their track, notes to
        // their mark.
        Write("scenes/Data", """
            <Object rect="fill">
              <Track rect="fill"><Mark name="a" at="0.5"/><Mark name="b"><Note words="x"/></Mark><Mark/></Track>
              <Track rect="fill"><Mark to="c"/></Track>
            </Object>
            """);
        var tracks = Scenes.Add("Data")!.Roots[0].GetAllInChildren<Track>();
        Assert.Contains("scenes/Data.xml(3): Mark has no 'to'", Assert.Single(Logged).Message);
        // The mark with the unknown attribute still counts, which gives the second track its one.
        Assert.Equal([3, 1], tracks.Select(t => t.Marks.Count));
        Assert.Equal(("a", 0.5f, "x"), (tracks[0].Marks[0].Name, tracks[0].Marks[0].At, tracks[0].Marks[1].Notes[0].Words));
        // Mark defines no equality, so equal means the very same objects: a copied track shares
        // its marks with the original.
        Assert.Equal(tracks[0].Marks, tracks[0].Object.Copy(null).Get<Track>()!.Marks);
    }

    [Fact]
    public void ACopyStandsOnItsOwn()
    {
        Write("scenes/Sample", """
            <SamplePanel rect="center 960 880" speed="1.5">
              <Text name="txtTitle" size="30"/>
              <Text name="star"/>
              <SampleButton name="close" onPressed="Close"><Text name="label"/></SampleButton>
              <Object name="box"><CanvasGroup alpha="0.5"/></Object>
            </SamplePanel>
            """);
        // Lies outside the tree that is copied. References to it must stay as they are, while
        // references to parts of the tree must lead to the copy's own parts.
        var outside = new SceneObject("outside").Add<SampleButton>();
        var original = Scenes.Add("Sample")!.Get<SamplePanel>()!;
        original.Object.Find("txtTitle")!.Get<Text>()!.Value = "Changed";
        original.Other = outside;
        original.Closers = [original.Button, outside];
        // A listener added in code stays with the original, so raising the copy's signal leaves
        // this Speed at 1.5. The handler from the file is bound anew, to the Close of the copy.
        original.Button.OnPressed.Add(() => original.Speed = 9);

        var parent = new SceneObject("parent", isRect: true);
        // A copy keeps its local place and so moves along to 100 under this parent. With keepWorld
        // it stays where the original is, at 0.
        parent.Transform.LocalPosition = new(100, 0, 0);
        var copy = original.Object.Copy(parent).Get<SamplePanel>()!;
        // The copy's OnCreated already sees its parts, and the title as it was changed, not as the
        // file has it.
        Assert.Equal(["Changed", "1", "True", "False"], copy.SeenWhenCreated);
        Assert.Equal((1.5f, new Vector2(960, 880), 0.5f), (copy.Speed, copy.Rect.Size, copy.Box.Alpha));
        Assert.Same(copy.Object.Find("close"), copy.Button.Object);
        Assert.Same(outside, copy.Other);
        Assert.Equal([copy.Button, outside], copy.Closers);
        Assert.Equal(100, copy.Transform.Position.X);

        copy.Button.OnPressed.Raise();
        Assert.Equal((0, 1, 1.5f), (original.Closed, copy.Closed, original.Speed));
        Assert.Equal(0, original.Object.Copy(parent, keepWorld: true).Transform.Position.X);
    }

    [Fact]
    public void CopiedWidgetsKeepTheirParts()
    {
        Write("scenes/Widgets", """
            <Column rect="center 400 600" alpha="0.5">
              <Button key="Go" sprite="crew" count="3"/>
              <Button><Text name="label" text="Own"/></Button>
              <Toggle text="Sound" isOn="true"/>
              <Slider min="2" max="6" value="5"/>
              <ProgressBar value="0.5"/>
            </Column>
            """);
        var original = Scenes.Add("Widgets")!.Roots[0];
        // Lets the widgets finish their parts and layout, so that the copy is taken from a
        // complete tree.
        Frames(2);
        original.GetInChildren<Button>()!.Text = "Changed";
        var copy = original.Copy(null);
        Frames(2);

        // Describes each object by its name, component types and rectangle, parents before
        // children. Parts that a copied widget built a second time would show up as additional
        // entries.
        static IEnumerable<string> Tree(SceneObject o) =>
            [$"{o.Name}: {string.Join(" ", o.Components.Select(c => c.GetType().Name))} {o.Rect.WorldRect}", .. o.Children.SelectMany(Tree)];
        Assert.Equal(Tree(original), Tree(copy));
        var buttons = copy.GetAllInChildren<Button>();
        Assert.Equal(["Changed", "Own"], buttons.Select(b => b.Text));
        // A label still pointing into the original would have another button as its parent.
        Assert.All(buttons, b => Assert.Same(b.Object, b.Label!.Object.Parent));
        Assert.True(copy.GetInChildren<Toggle>()!.IsOn);
        Assert.Equal(5, copy.GetInChildren<Slider>()!.Value);
        buttons[0].Text = "Copy";
        Assert.Equal("Changed", original.GetInChildren<Button>()!.Text);
    }

    [Fact]
    public void ScenesComeAndGo()
    {
        Write("scenes/Two", """<Scene><SampleRow rect="fill"><Text name="title"/></SampleRow><Object name="second" active="false"/></Scene>""");
        // Survives the load with isAlone further down, whereas the other object and the first
        // scene are destroyed by it.
        var kept = new SceneObject("kept") { SurvivesLoads = true };
        var other = new SceneObject("other");
        var first = Scenes.Add("Two")!;
        // The Scene element is a mere bracket: its children become the roots, and it makes no
        // object itself.
        Assert.Equal(["SampleRow", "second"], first.Roots.Select(r => r.Name));
        Assert.False(first.Roots[1].IsActive);

        var loading = Scenes.LoadLater("Two", isAlone: true);
        // Holds the load back however many frames pass: it is not done, and nothing old is
        // destroyed until activation is allowed.
        loading.AllowActivation = false;
        Frames(5);
        Assert.False(loading.IsDone || other.IsDestroyed);
        loading.AllowActivation = true;
        Frames(2);
        Assert.NotNull(loading.Scene);
        Assert.True(other.IsDestroyed && first.Roots.All(r => r.IsDestroyed) && !kept.IsDestroyed);
        // The same scene was added before, but this loading alone is left in the list.
        Assert.Equal([loading.Scene], Scenes.Loaded);

        Scenes.Unload(loading.Scene);
        Assert.Equal([kept], SceneTree.AllRoots);

        // A load that finds no file still ends, without a scene, so whoever waits for IsDone gets
        // on.
        var missing = Scenes.LoadLater("Nowhere");
        Frames(3);
        Assert.True(missing is { IsDone: true, Scene: null });
    }

    /// <summary>
    /// Takes a path without its ending and replaces what is there. It may be called after watching
    /// has begun: scenes and templates made afterwards use the new text.
    /// </summary>
    private void Write(string path, string text)
    {
        var file = Path.Combine(_folder, path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>
    /// Its private fields are filled from the elements inside it, by name, with or without a
    /// leading underscore: "box" fills _box, "label" fills label. The list takes each star, the
    /// nullable field may stay empty, and a lack of the others is logged.
    /// </summary>
    private sealed class SamplePanel : Component
    {
        private readonly List<Text> star = [];
        private CanvasGroup _box = null!;
        private Text txtTitle = null!;
        private SampleButton _close = null!;
        private Text label = null!;
        private SampleButton? optional;

        public float Speed { get; set; }
        public string? Title { get; set; }
        public SampleButton? Other { get; set; }
        public List<SampleButton> Closers { get; set; } = [];
        public string[] SeenWhenCreated { get; private set; } = [];
        public CanvasGroup Box => _box;
        public SampleButton Button => _close;
        public Text ButtonLabel => label;
        public int Closed { get; private set; }
        public int Value { get; private set; }

        /// <summary>
        /// Keeps what is set at this moment for the tests to compare. It would fail on a null field
        /// if parts were bound after creation.
        /// </summary>
        protected override void OnCreated() =>
            SeenWhenCreated = [txtTitle.Value, star.Count.ToString(), _close.OnPressed.HasListeners.ToString(), (optional is not null).ToString()];

        /// <summary>
        /// Called by name from the files, as in onPressed="Close", so a new name has to be changed
        /// there too.
        /// </summary>
        private void Close() => Closed++;
        private void OnValue(int value) => Value = value;
    }

    private sealed class SampleButton : Component
    {
        public Signal OnPressed { get; } = new();
        public Signal<int> OnValue { get; } = new();
    }

    private sealed class SampleRow : Component
    {
        private Text title = null!;

        public Text Title => title;
        public string? Caption { get; set; }
    }

    private sealed class Track : Component
    {
        /// <summary>
        /// Has no setter: marks are added to the list that the track already holds.
        /// </summary>
        public List<Mark> Marks { get; } = [];
    }

    private sealed class Mark
    {
        public string Name { get; set; } = "";
        public float At { get; set; }
        public List<Note> Notes { get; } = [];
    }

    private sealed class Note
    {
        public string? Words { get; set; }
    }

    private sealed class ListPanel : Component
    {
        /// <summary>
        /// An array takes each element named rows, in the order of the file, also when they stand
        /// inside a template's frame. The header is found although it comes out of the template
        /// itself.
        /// </summary>
        private SampleRow[] rows = null!;
        private Text _header = null!;

        public SampleRow[] Rows => rows;
        public Text Header => _header;
    }
}
