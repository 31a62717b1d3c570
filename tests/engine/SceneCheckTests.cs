/*
 * Checks the scene checker of the content tools, once on the game's own content, where it must
 * find nothing, and once on a temporary folder full of faults, where its messages must match
 * exactly. SceneCheck.Run goes through a folder and asks a callback whether a name of a certain
 * kind exists. For the real content the helpers below gather those names from the text, picture
 * and sound files. FindContent gives them the folder, and Files lists the sources of one kind in
 * it.
 */
using ContentBuilder;

namespace Tests;

public class SceneCheckTests : EngineTest
{
    [Fact]
    public void EverySceneOfTheGameOpens()
    {
        // Scene files find only classes of assemblies that are at work.
        Assert.NotNull(typeof(App.Gallery).Assembly);
        var folder = FindContent();
        // The names that scenes may refer to, by the kind that SceneCheck passes to the callback.
        // A kind without an entry makes the lookup throw, so it cannot slip by unnoticed.
        var names = new Dictionary<string, HashSet<string>>
        {
            ["key"] = new(Texts(folder), LanguageTables.KeyOrder),
            ["picture"] = [.. Pictures(folder)],
            ["sound"] = [.. Sounds(folder, "sounds"), .. Sounds(folder, "music")],
        };
        Assert.Empty(SceneCheck.Run(folder, (kind, name) => names[kind].Contains(name)));
    }

    [Fact]
    public void EachFaultIsNamedWithItsLine()
    {
        var folder = Directory.CreateTempSubdirectory("check");
        void Write(string name, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder.FullName, name))!);
            File.WriteAllText(Path.Combine(folder.FullName, name), text);
        }
        // Holds three faults: a value that is no colour, a misspelt attribute and a style based on
        // one that does not exist. The style "title" still counts as present, since Good.xml uses
        // it without a complaint.
        Write("theme.xml", """
            <Theme>
              <Color name="accent" value="blue"/>
              <Text name="title" sise="3"/>
              <Text name="sub" based-on="titel"/>
            </Theme>
            """);
        // Bad.xml puts this row twice into one CheckedPanel. That gives two texts for its single
        // field lead, and the panel has no method Choose. Both faults are reported at their place
        // in the template, and once although the row is used twice.
        Write("templates/rows/SampleLine.xml", """
            <Row>
              <Text name="lead" key="Known"/>
              <Button onClick="Choose"/>
            </Row>
            """);
        // Must not appear among the problems: the panel has its lead, and the style exists.
        Write("scenes/Good.xml", """<CheckedPanel rect="fill"><Text name="lead" style="title"/></CheckedPanel>""");
        Write("scenes/Bad.xml", """
            <Scene>
              <CheckedPanel rect="fill" template="Rwo" style="glass">
                <Text key="Unknown"/>
                <Image sprite="nothing"/>
                <SampleLine/><Object template="SampleLine"/>
              </CheckedPanel>
              <Chekced/>
            </Scene>
            """);
        Write("scenes/Lacking.xml", "<CheckedPanel/>");
        // Of the two keys just the one with a path is at fault, as the box has no child Lid. The
        // key without a path passes.
        Write("scenes/Moving.xml", """
            <Box rect="fill">
              <ClipPlayer><Clip name="open"><Key path="Lid" property="x" value="1"/><Key property="alpha" value="1"/></Clip></ClipPlayer>
            </Box>
            """);
        // A button needs some part that catches the pointer. In "go" the label and the part named
        // as background both decline; "stay" names no background and is not reported, although its
        // label declines too.
        Write("scenes/Dead.xml", """
            <Row>
              <Button name="go" background="look"><Text name="label" catchesPointer="false"/><Box name="look" catchesPointer="false"/></Button>
              <Button name="stay"><Text name="label" catchesPointer="false"/></Button>
            </Row>
            """);
        Write("scenes/Cut.xml", "<CheckedPanel>\n");
        // Accepts the one name whatever its kind, so the key in the template passes while the key
        // and the picture in Bad.xml do not.
        var problems = SceneCheck.Run(folder.FullName, (_, name) => name == "Known");
        folder.Delete(true);
        // The problems come sorted by file and line, not in the order in which the files were
        // written. The whole list is compared, so a needless message fails the test like a missing
        // one.
        Assert.Equal(
        [
            "scenes/Bad.xml(2): The theme has no style 'glass'",
            "scenes/Bad.xml(2): There is no template 'Rwo'",
            "scenes/Bad.xml(3): There is no key 'Unknown'",
            "scenes/Bad.xml(4): There is no picture 'nothing'",
            "scenes/Bad.xml(7): There is no component or template 'Chekced'",
            "scenes/Cut.xml(2): Unexpected end of file has occurred. The following elements are not closed: CheckedPanel. Line 2, position 1.",
            "scenes/Dead.xml(1): Row/go can't be pressed: no part of it catches the pointer",
            "scenes/Lacking.xml(1): CheckedPanel needs a Text named 'lead'",
            "scenes/Moving.xml(1): Clip open of /check/Box, x of 'Lid': there is no such object",
            "templates/rows/SampleLine.xml(2): CheckedPanel.lead takes one element, and there are 2 of that name",
            "templates/rows/SampleLine.xml(3): No component around it has a method Choose() for onClick",
            "theme.xml(2): 'blue' is neither a colour of the theme nor like #57D3FF",
            "theme.xml(3): Text has no 'sise'",
            "theme.xml(4): There is no style 'titel' for Text above this one",
        ], problems);
    }

    /// <summary>
    /// Climbs from the folder of the running program until a parent holds content/theme.xml. Above
    /// the topmost folder Parent is null, and the search throws instead of going on.
    /// </summary>
    internal static string FindContent()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "content", "theme.xml"))) folder = folder.Parent ?? throw new DirectoryNotFoundException("content");
        return Path.Combine(folder.FullName, "content");
    }

    /// <summary>
    /// Keys are taken from the files ending in ".en" alone.
    /// </summary>
    internal static IEnumerable<string> Texts(string folder) =>
        Files(folder, "texts").Where(file => file.Name.EndsWith(".en", StringComparison.Ordinal)).SelectMany(file => file.Pairs([]).Select(pair => pair.Key));

    /// <summary>A picture is a file of its own, or a line "name = source" in a list.</summary>
    internal static IEnumerable<string> Pictures(string folder) =>
        new[] { "icons", "images", "atlases" }.SelectMany(kind => Files(folder, kind)).SelectMany(file => file.Extension == ".txt" ? file.Pairs([]).Select(pair => Path.GetFileName(pair.Key)) : [file.Name]);

    /// <summary>A score begins each sound with a line "[name ...]".</summary>
    private static IEnumerable<string> Sounds(string folder, string kind) =>
        Files(folder, kind).SelectMany(file => File.ReadLines(file.FullPath)).Where(line => line.StartsWith('[')).Select(line => line.Trim('[', ']').Split(' ')[0]);

    /// <summary>
    /// A folder that does not exist gives no files instead of an error, so callers may ask for any
    /// kind. Subfolders are included, files ending in ".md" are left out, and each path is handed
    /// on relative to the content folder.
    /// </summary>
    internal static IEnumerable<SourceFile> Files(string folder, string kind) => !Directory.Exists(Path.Combine(folder, kind)) ? []
        : Directory.EnumerateFiles(Path.Combine(folder, kind), "*", SearchOption.AllDirectories)
            .Where(path => !path.EndsWith(".md", StringComparison.Ordinal)).Select(path => new SourceFile(folder, Path.GetRelativePath(folder, path)));

    private sealed class CheckedPanel : Component
    {
        /// <summary>
        /// Not assigned in code: it is matched by name and type with an element of the scene, which
        /// is why Lacking.xml is told that it needs a Text named 'lead'.
        /// </summary>
        private Text lead = null!;

        /// <summary>
        /// Text given to this property is checked as the name of a template, as with 'Rwo' in
        /// Bad.xml.
        /// </summary>
        public string? Template { get; set; }
        public Text Lead => lead;
    }
}
