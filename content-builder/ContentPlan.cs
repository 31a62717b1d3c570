/*
 * Turns the source files into packages, each with recipes that tell how its files are made and
 * from what. The constructor does all the planning; drawing, rendering and zipping wait inside the
 * recipes until a package is made. A recipe may serve a shipped resource and a bundle alike, and
 * its files are then made once. Each package passes through Add, which refuses a key that is
 * already taken. Faults in the sources are gathered in Errors, so that planning goes on with the
 * rest.
 */
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Decides what is built from the content folder: which bundles and shipped resources there are and what each holds.
/// </summary>
internal sealed class ContentPlan
{
    private const string TemplateBundle = "templates";
    private const string ShaderBundle = "s_shared_shaders";

    private const int IconSize = 128;

    private readonly string _folder;
    /// <summary>
    /// Keys that differ only in case count as the same, since they would be one file on a disk that
    /// ignores case.
    /// </summary>
    private readonly Dictionary<string, Package> _packages = new(StringComparer.OrdinalIgnoreCase);

    public ContentPlan(string folder)
    {
        _folder = folder;
        // Music takes longest, so it starts first.
        AddSounds();
        AddResources();
        AddTexts();
        AddScenes();
        AddPictures();
    }

    public IReadOnlyCollection<Package> Packages => _packages.Values;

    public List<string> Errors { get; } = [];

    public List<string> Warnings { get; } = [];

    private void AddResources()
    {
        // The prefix is cut off because ResourcePackage puts it back: a file in "resources/a/"
        // gets the folder "a/". Fonts and licences below keep their own folder name.
        foreach (var file in Sources("resources"))
            AddResource(Folder(file.Path["resources/".Length..]), file.Name, Recipe.Copy(file));
        foreach (var file in Sources("fonts").Concat(Sources("licences")))
            AddResource(Folder(file.Path), file.Name, Recipe.Copy(file));
        foreach (var file in Sources("").Where(file => file.Path is "credits.txt" or "theme.xml" or "appsflyerdelegatesettings.json" or "defaultaspectlimitersettings.json" or "voyagerefreshworkerrules.json"))
        {
            AddResource("", file.Name, Recipe.Copy(file));
            AddBundle(file.Name, [Recipe.Copy(file)]);
        }

        var shaders = Sources("shaders").Select(file => (File: file, Recipe: Recipe.Copy(file))).ToList();
        foreach (var (file, recipe) in shaders)
            AddResource("shaders/", file.Name, recipe);
        if (shaders.Count > 0)
            AddBundle(ShaderBundle, [.. shaders.Select(shader => shader.Recipe)]);
    }

    private void AddTexts()
    {
        var files = Sources("texts").ToList();
        var tables = new LanguageTables(files);
        Errors.AddRange(tables.Errors);
        Warnings.AddRange(tables.Warnings);
        foreach (var language in tables.Languages)
        {
            var name = $"language_{language}";
            // Each language names all text files as its sources, so a change in one remakes all
            // tables. The name alone tells their fingerprints apart.
            var recipe = new Recipe(name, files, () => [new AssetFile($"{name}.json", tables.Table(language))]);
            AddResource("Localization/", name, recipe);
            AddBundle(name, [recipe]);
        }
    }

    /// <summary>
    /// A scene's bundle bears its name, or that of the folder it lies in. Templates share one bundle, or lie in a folder named
    /// after theirs, which may lie in another.
    /// </summary>
    private void AddScenes()
    {
        // A file in "templates/ship/hull/" goes to the bundle "hull", the innermost folder; one
        // directly in "templates/" goes to the shared bundle.
        var templates = Sources("templates")
            .Select(file => (File: file, Bundle: Path.GetFileName(Folder(file.Path["templates/".Length..]).TrimEnd('/')) is { Length: > 0 } own ? own : TemplateBundle))
            .ToList();
        // Of templates with the same name the first counts; without DistinctBy the dictionary
        // would throw on the second.
        var bundleOf = templates.DistinctBy(template => template.File.Name).ToDictionary(template => template.File.Name, template => template.Bundle);

        foreach (var group in templates.GroupBy(template => template.Bundle, template => template.File))
            AddMarkup("templates/", group.Key, [.. group], bundleOf);
        // Each scene asks for a bundle of its own, so a second scene in the same folder is
        // reported by Add as a clash.
        foreach (var scene in Sources("scenes"))
        {
            var folder = Folder(scene.Path["scenes/".Length..]);
            AddMarkup("scenes/" + folder, folder.Length > 0 ? folder.TrimEnd('/') : scene.Name.ToLowerInvariant(), [scene], bundleOf);
        }
    }

    private void AddMarkup(string folder, string bundle, List<SourceFile> files, Dictionary<string, string> bundleOf)
    {
        var dependencies = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var file in files)
        {
            try
            {
                // A template is used either as an element of its name or through a "template"
                // attribute. Names that match no template are passed over.
                dependencies.UnionWith(file.Xml().Descendants()
                    .SelectMany(element => new[] { element.Name.LocalName, (string?)element.Attribute("template") })
                    .Where(name => name != null && bundleOf.ContainsKey(name))
                    .Select(name => bundleOf[name!]));
            }
            catch (ContentException error)
            {
                Errors.Add(error.Message);
            }
            AddResource(folder, file.Name, Recipe.Copy(file));
        }
        // Templates may use others of their own bundle, which must not depend on itself.
        dependencies.Remove(bundle);
        AddBundle(bundle, [.. files.Select(Recipe.Copy)], [.. dependencies]);
    }

    private void AddPictures()
    {
        var icons = Sources("icons").ToList();
        // Those in folders only serve as tinted pictures.
        var plain = icons.Where(icon => Folder(icon.Path) == "icons/").ToList();
        if (plain.Count > 0)
        {
            AddResource("", "icons", new Recipe("icons", plain, () => DrawAtlas("icons",
                plain.Select(icon => (icon.Name, SvgPicture.Draw(icon, IconSize, white: true))))));
        }
        var tintedIcons = new TintedIcons(icons, Errors);
        foreach (var list in Sources("atlases"))
        {
            // Read into a list because the sprites are needed twice: their icons as sources of the
            // recipe, and later the drawing. A changed icon thus remakes the atlas.
            var sprites = tintedIcons.Read(list).ToList();
            AddBundle(list.Name, [new Recipe(list.Name, [list, .. sprites.Select(sprite => sprite.Icon)], () => DrawAtlas(list.Name,
                sprites.Select(sprite => (sprite.Name, sprite.Draw()))))]);
        }
        foreach (var file in Sources("images"))
        {
            if (file.Extension == ".txt")
            {
                // The list is not among the sources, so the name carries the colour: a new colour
                // remakes that picture, while other edits to the list leave it alone.
                foreach (var picture in tintedIcons.Read(file))
                    AddImage(picture.Name, new Recipe($"{picture.Name} {picture.Colour}", [picture.Icon], () => [Png(picture.Name, picture.Draw())]));
            }
            else
            {
                // "images/a/b.png" becomes "a/b" and so the bundle "images_a_b". A file
                // "images/a_b.png" would get the same name and be reported.
                AddImage(Path.ChangeExtension(file.Path, null)["images/".Length..], file.Extension == ".svg"
                    ? new Recipe("picture", [file], () => [Png(file.Name, SvgPicture.Draw(file))])
                    : Recipe.Copy(file));
            }
        }
    }

    /// <summary>Each picture has a bundle of its own, named after its path.</summary>
    private void AddImage(string path, Recipe recipe) => AddBundle($"images_{path.Replace('/', '_')}", [recipe]);

    /// <summary>
    /// Each score makes a bundle of its name. Sounds are shipped too; music is too large for that. Of the voices each sound has
    /// a bundle of its own, since a player meets only some of those who speak.
    /// </summary>
    private void AddSounds()
    {
        foreach (var score in Sources("sounds").Concat(Sources("music")).Concat(Sources("voices")))
        {
            try
            {
                // ToList reads the score here, where its faults are caught; rendering waits for
                // the build. All clips have the score as source, so a change in it remakes each of
                // them.
                var clips = Score.Read(score).Select(clip => new Recipe(clip.Name, [score], () => [Render(clip)])).ToList();
                if (score.Path.StartsWith("voices/"))
                    clips.ForEach(clip => AddBundle(clip.Name, [clip]));
                else
                    AddBundle(score.Name, clips);
                // The same recipes as in the bundle, so no sound is rendered twice.
                if (score.Path.StartsWith("sounds/"))
                    clips.ForEach(clip => AddResource("sounds/", clip.Name, clip));
            }
            catch (ContentException error)
            {
                Errors.Add(error.Message);
            }
        }
    }

    private static AssetFile Render(Clip clip) => new($"{clip.Name}.qoa", QoaFile.Encode(Synthesiser.Render(clip), Synthesiser.Rate));

    private static IEnumerable<AssetFile> DrawAtlas(string name, IEnumerable<(string, SKBitmap)> pictures)
    {
        using var atlas = new SpriteAtlas(name, pictures);
        // Collected before the atlas is disposed; a lazy sequence would be read too late.
        return [.. atlas.Files()];
    }

    /// <summary>
    /// Takes over the picture and disposes it once encoded.
    /// </summary>
    private static AssetFile Png(string path, SKBitmap picture)
    {
        using (picture)
            return new AssetFile($"{Path.GetFileName(path)}.png", PngFile.Encode(picture));
    }

    private void AddResource(string folder, string name, Recipe recipe) => Add(new ResourcePackage(folder, name, recipe));

    private void AddBundle(string name, IReadOnlyList<Recipe> recipes, params IReadOnlyList<string> dependencies) =>
        Add(new BundlePackage(name, recipes, dependencies));

    private void Add(Package package)
    {
        // The first package keeps the key and the second is dropped with an error.
        if (!_packages.TryAdd(package.Key, package))
            Errors.Add($"{_folder}: error : two sources make \"{package.Key}\"");
    }

    private IEnumerable<SourceFile> Sources(string subfolder)
    {
        var path = Path.Combine(_folder, subfolder);
        // A missing folder counts as empty. The empty name means the top folder without its
        // subfolders. Sorting keeps fingerprints made from several files the same, whatever order
        // the disk lists them in.
        return !Directory.Exists(path) ? [] : Directory
            .EnumerateFiles(path, "*", subfolder == "" ? SearchOption.TopDirectoryOnly : SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(_folder, file).Replace('\\', '/'))
            // Notes for whoever works here are no content.
            .Where(file => !Path.GetFileName(file).StartsWith('.') && !file.EndsWith(".md", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal)
            .Select(file => new SourceFile(_folder, file));
    }

    /// <summary>The path up to and with its last "/".</summary>
    private static string Folder(string path) => path[..(path.LastIndexOf('/') + 1)];
}
