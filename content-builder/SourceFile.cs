/*
 * Hands a content file to its readers as raw bytes, as "key = text" pairs or as parsed XML. The
 * disk is read when the bytes are first asked for, and both the pairs and the XML come from those
 * same bytes. Malformed pairs are collected in a list so that reading goes on, while malformed XML
 * throws at once.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>A file of the content folder, read once. <see cref="Path"/> is relative to that folder, with "/".</summary>
internal sealed class SourceFile(string folder, string path)
{
    private readonly Lazy<byte[]> _bytes = new(() => File.ReadAllBytes(System.IO.Path.Combine(folder, path)));

    public string Path { get; } = path;

    public string FullPath { get; } = System.IO.Path.GetFullPath(System.IO.Path.Combine(folder, path));

    public string FileName => System.IO.Path.GetFileName(Path);

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public string Extension => System.IO.Path.GetExtension(Path);

    public byte[] Bytes => _bytes.Value;

    public ContentException Fault(int line, string message) => new(FullPath, line, message);

    /// <summary>The lines "key = text", without blank ones and those that begin with "#". Other lines are faults.</summary>
    public IEnumerable<(int Line, string Key, string Text)> Pairs(ICollection<string> errors)
    {
        // This runs while the caller enumerates, so faults reach the list during that walk and not
        // at the call.
        foreach (var (index, raw) in Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF').Split('\n').Index())
        {
            var line = raw.Trim();
            if (line is "" or ['#', ..])
                continue;
            var equals = line.IndexOf('=');
            // The first "=" splits the line: "a = b = c" gives "a" and "b = c". With "= b" the key
            // would be empty, so that is a fault.
            if (equals > 0)
                yield return (index + 1, line[..equals].TrimEnd(), line[(equals + 1)..].TrimStart());
            else
                errors.Add(Fault(index + 1, "expected \"key = text\"").Message);
        }
    }

    public XDocument Xml()
    {
        try
        {
            return XDocument.Load(new MemoryStream(Bytes), LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw Fault(error.LineNumber, error.Message);
        }
    }
}
