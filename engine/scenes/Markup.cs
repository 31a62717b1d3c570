using System.Xml;

namespace Engine;

/// <summary>A place in a scene file, for messages.</summary>
public readonly record struct Where(string File, int Line)
{
    public override string ToString() => $"{File}({Line})";
}

internal readonly record struct MarkupAttribute(string Name, string Value, Where Where);

/// <summary>An element of a scene file as it was written.</summary>
internal sealed record Markup(string Tag, Where Where, List<MarkupAttribute> Attributes, List<Markup> Children)
{
    public string? this[string name]
    {
        get
        {
            foreach (var attribute in Attributes)
                if (attribute.Name == name) return attribute.Value;
            return null;
        }
    }

    /// <summary>Reads a file. What is not well-formed throws a <see cref="SceneException"/> that names the line.</summary>
    public static Markup Read(string text, string file)
    {
        try
        {
            using var reader = XmlReader.Create(new StringReader(text), new() { IgnoreComments = true, IgnoreWhitespace = true, IgnoreProcessingInstructions = true });
            reader.MoveToContent();
            return ReadElement(reader, file);
        }
        catch (XmlException e)
        {
            throw new SceneException(new(file, e.LineNumber), e.Message);
        }
    }

    /// <summary>
    /// This template as an element uses it: the element's children come last. Its attributes fill the blanks that the template has
    /// for them, and the others go to the template's own element.
    /// </summary>
    public Markup With(Markup use)
    {
        var asked = new HashSet<string>();
        var filled = Fill(use, asked);
        return filled with
        {
            Attributes = Merge(filled.Attributes, asked.Count == 0 ? use.Attributes : use.Attributes.FindAll(a => !asked.Contains(a.Name))),
            Children = [.. filled.Children, .. use.Children],
        };
    }

    /// <summary>This template where nothing is said about its blanks.</summary>
    public Markup Alone() => Fill(this with { Attributes = [], Children = [] }, []);

    /// <summary>Both lists together; where both name an attribute, the second counts.</summary>
    public static List<MarkupAttribute> Merge(List<MarkupAttribute> first, List<MarkupAttribute> second) =>
        [.. first.Where(a => !second.Exists(b => b.Name == a.Name)), .. second];

    /// <summary>Puts values into the blanks, <c>{name}</c> or <c>{name=what holds without it}</c>, and notes which there are. What stays blank is left out.</summary>
    private Markup Fill(Markup use, HashSet<string> asked)
    {
        var attributes = Attributes;
        if (attributes.Exists(a => IsBlank(a.Value)))
        {
            attributes = new(Attributes.Count);
            foreach (var attribute in Attributes)
            {
                if (!IsBlank(attribute.Value))
                {
                    attributes.Add(attribute);
                    continue;
                }
                var (name, usual) = attribute.Value[1..^1].Split('=', 2) is [var n, var u] ? (n, u) : (attribute.Value[1..^1], null);
                asked.Add(name);
                var given = use.Attributes.FindIndex(a => a.Name == name);
                if (given >= 0) attributes.Add(use.Attributes[given] with { Name = attribute.Name });
                else if (usual is not null) attributes.Add(attribute with { Value = usual });
            }
        }
        return this with { Attributes = attributes, Children = Children.ConvertAll(child => child.Fill(use, asked)) };
    }

    // A text such as "{0} of {1}" is none.
    private static bool IsBlank(string value) => value.Length > 2 && value[0] == '{' && char.IsLetter(value[1]) && value.IndexOf('}') == value.Length - 1;

    private static Markup ReadElement(XmlReader reader, string file)
    {
        var lines = (IXmlLineInfo)reader;
        var markup = new Markup(reader.Name, new(file, lines.LineNumber), new(reader.AttributeCount), []);
        while (reader.MoveToNextAttribute()) markup.Attributes.Add(new(reader.Name, reader.Value, new(file, lines.LineNumber)));
        reader.MoveToElement();
        if (reader.IsEmptyElement) return markup;
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType != XmlNodeType.Element)
                throw new SceneException(new(file, lines.LineNumber), $"Text outside of elements: '{reader.Value.Trim()}'");
            markup.Children.Add(ReadElement(reader, file));
        }
        return markup;
    }
}
