using System.Globalization;

namespace Engine;

/// <summary>
/// The colours and styles of the game, from one file. A style is a set of attributes with a name, written as an element of the
/// class it is made for; without a name it holds for every element of that class. <c>based-on</c> names styles to start from.
/// <code>
/// &lt;Theme&gt;
///   &lt;Color name="accent" value="#57D3FF"/&gt;
///   &lt;Text size="26" color="text"/&gt;
///   &lt;Text name="title" size="34" color="accent"/&gt;
///   &lt;Text name="warning" based-on="title" color="bad"/&gt;
/// &lt;/Theme&gt;
/// </code>
/// </summary>
public static class Theme
{
    private static readonly Dictionary<string, Color> _colors = [];
    private static readonly Dictionary<string, List<Markup>> _styles = [];
    private static readonly List<SceneException> _problems = [];
    private static bool _isLoaded;

    /// <summary>A colour by its name; a missing one is bright and named once in the log.</summary>
    public static Color Color(string name)
    {
        if (FindColor(name) is { } color) return color;
        Log.WarnOnce($"The theme has no colour '{name}'");
        return new(1, 0, 1);
    }

    /// <summary>For names that come from elsewhere: null when the theme has no such colour.</summary>
    public static Color? FindColor(string name)
    {
        EnsureLoaded();
        return _colors.TryGetValue(name, out var color) ? color : null;
    }

    /// <summary>Gives a component that code has made the look of its class and of a style.</summary>
    public static void Apply(Component component, string style = "")
    {
        EnsureLoaded();
        var info = ComponentInfo.Of(component.GetType());
        if (style.Length > 0 && Find(style, info.Type) is null) Log.WarnOnce($"The theme has no style '{style}' for {info.Type.Name}");
        foreach (var attribute in Markup.Merge(Find("", info.Type)?.Attributes ?? [], Find(style, info.Type)?.Attributes ?? []))
        {
            try { info.Attribute(attribute.Name)?.Set(component, Values.Read(info.Attribute(attribute.Name)!.Type, attribute.Value)); }
            catch (FormatException e) { Log.WarnOnce($"{attribute.Where}: {attribute.Name}: {e.Message}"); }
        }
    }

    /// <summary>Replaces the theme. What has been made keeps its look.</summary>
    internal static void Load(string text, string file)
    {
        Reset();
        _isLoaded = true;
        try
        {
            foreach (var element in Markup.Read(text, file).Children)
            {
                if (element.Tag == "Color") ReadNamedColor(element);
                else ReadStyle(element);
            }
        }
        catch (SceneException e) { Report(e); }
    }

    /// <summary>Looks at every style, used or not.</summary>
    internal static void Check(List<SceneException> problems)
    {
        EnsureLoaded();
        problems.AddRange(_problems);
        foreach (var style in _styles.Values.SelectMany(s => s)) problems.AddRange(SceneCompiler.CheckStyle(style));
    }

    internal static void Reset()
    {
        _colors.Clear();
        _styles.Clear();
        _problems.Clear();
        _isLoaded = false;
    }

    /// <summary>Reads "#57D3FF", "accent" or either with an opacity: "accent 60%".</summary>
    internal static Color ReadColor(string text)
    {
        var words = text.Split(' ', 2, StringSplitOptions.TrimEntries);
        EnsureLoaded();
        if (!_colors.TryGetValue(words[0], out var color) && !(words[0].StartsWith('#') && Engine.Color.TryParse(words[0], out color)))
            throw new FormatException($"'{words[0]}' is neither a colour of the theme nor like #57D3FF");
        if (words.Length == 1) return color;
        return words[1].EndsWith('%') && float.TryParse(words[1].AsSpan(0, words[1].Length - 1), CultureInfo.InvariantCulture, out var percent)
            ? color.WithAlpha(percent / 100)
            : throw new FormatException($"'{words[1]}' is no opacity such as '60%'");
    }

    /// <summary>The style of this name for a class or one it stands on.</summary>
    internal static Markup? Find(string name, Type? type)
    {
        EnsureLoaded();
        if (!_styles.TryGetValue(name, out var styles)) return null;
        for (var level = type; level is not null; level = level.BaseType)
            if (styles.Find(s => s.Tag == level.Name) is { } match) return match;
        return null;
    }

    /// <summary>The style of this name, whatever it is for.</summary>
    internal static Markup? Find(string name)
    {
        EnsureLoaded();
        return _styles.GetValueOrDefault(name)?[0];
    }

    private static void EnsureLoaded()
    {
        if (_isLoaded) return;
        _isLoaded = true;
        if (SceneFiles.Read("theme") is { } file) Load(file.Text, file.Name);
        else Log.WarnOnce("There is no theme");
    }

    private static void ReadNamedColor(Markup element)
    {
        if (element["name"] is not { } name || element["value"] is not { } value)
        {
            Report(new(element.Where, "A colour needs a name and a value"));
            return;
        }
        try { _colors[name] = ReadColor(value); }
        catch (FormatException e) { Report(new(element.Where, e.Message)); }
    }

    private static void ReadStyle(Markup element)
    {
        List<MarkupAttribute> attributes = [];
        foreach (var basis in (element["based-on"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (_styles.GetValueOrDefault(basis)?.Find(s => s.Tag == element.Tag) is { } found) attributes = Markup.Merge(attributes, found.Attributes);
            else Report(new(element.Where, $"There is no style '{basis}' for {element.Tag} above this one"));
        }
        attributes = Markup.Merge(attributes, element.Attributes.FindAll(a => a.Name is not ("name" or "based-on")));
        var name = element["name"] ?? "";
        if (!_styles.TryGetValue(name, out var styles)) _styles[name] = styles = [];
        styles.RemoveAll(s => s.Tag == element.Tag);
        styles.Add(element with { Attributes = attributes });
    }

    private static void Report(SceneException problem)
    {
        _problems.Add(problem);
        SceneErrors.Report(problem);
    }
}
