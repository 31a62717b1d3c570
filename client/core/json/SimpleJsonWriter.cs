using System.Globalization;
using System.Text;

/// <summary>Writes long lists of small flat objects of numbers, such as the log of a battle, straight into one text.</summary>
public class SimpleJsonWriter(int capacity = 256)
{
    private static readonly CultureInfo ci = CultureInfo.InvariantCulture;

    private readonly StringBuilder _builder = new(capacity);
    private bool _needComma;
    private int _lastObjectStart;
    private int _lastObjectEnd;

    /// <summary>Forgets all, to write another text in the same room.</summary>
    public void Clear()
    {
        _builder.Clear();
        (_needComma, _lastObjectStart, _lastObjectEnd) = (false, 0, 0);
    }

    /// <summary>The text of the object written last.</summary>
    public string LastObjectString => _builder.ToString(_lastObjectStart, _lastObjectEnd - _lastObjectStart);

    public void StartObject()
    {
        WriteComma();
        _lastObjectStart = _builder.Length;
        _builder.Append('{');
        _needComma = false;
    }

    public void EndObject()
    {
        _builder.Append('}');
        _lastObjectEnd = _builder.Length;
        _needComma = true;
    }

    public void StartArray()
    {
        WriteComma();
        _builder.Append('[');
        _needComma = false;
    }

    public void EndArray()
    {
        _builder.Append(']');
        _needComma = true;
    }

    public void WriteInt(string key, int value) => WriteLong(key, value);

    public void WriteLong(string key, long value) => WriteNumber(key, value, "");

    public void WriteFloat(string key, float value) => WriteNumber(key, value, "G7");

    public void WriteKey(string key)
    {
        WriteComma();
        _builder.Append('"').Append(key).Append("\":");
    }

    public void WriteComma()
    {
        if (_needComma) _builder.Append(',');
    }

    public override string ToString() => _builder.ToString();

    public byte[] ToBytes() => Encoding.ASCII.GetBytes(ToString());

    /// <summary>Needs no memory, other than a text that is put together.</summary>
    private void WriteNumber<T>(string key, T value, string format) where T : ISpanFormattable
    {
        WriteKey(key);
        Span<char> digits = stackalloc char[32];
        value.TryFormat(digits, out var length, format, ci);
        _builder.Append(digits[..length]);
        _needComma = true;
    }
}
