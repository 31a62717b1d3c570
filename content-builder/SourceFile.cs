using System.Xml;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>A file of the content folder, read once. <see cref="Path"/> is relative to that folder, with "/".</summary>
sealed class SourceFile(string folder, string path)
{
    readonly Lazy<byte[]> _bytes = new(() => File.ReadAllBytes(System.IO.Path.Combine(folder, path)));

    public string Path { get; } = path;

    public string FullPath { get; } = System.IO.Path.GetFullPath(System.IO.Path.Combine(folder, path));

    public string FileName => System.IO.Path.GetFileName(Path);

    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);

    public string Extension => System.IO.Path.GetExtension(Path);

    public byte[] Bytes => _bytes.Value;

    public ContentException Fault(int line, string message) => new(FullPath, line, message);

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
