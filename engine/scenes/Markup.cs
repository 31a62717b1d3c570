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

    /// <summary>This element with others' attributes and children on top: how a template is used.</summary>
    public Markup With(Markup use) =>
        this with { Attributes = Merge(Attributes, use.Attributes), Children = [.. Children, .. use.Children] };

    /// <summary>Both lists together; where both name an attribute, the second counts.</summary>
    public static List<MarkupAttribute> Merge(List<MarkupAttribute> first, List<MarkupAttribute> second) =>
        [.. first.Where(a => !second.Exists(b => b.Name == a.Name)), .. second];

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
