/*
 * Parses in one forward pass over the bytes, with _pos as the shared cursor. Parse hands the first
 * token to ReadValue, which picks a reader by token; objects and arrays come back to ReadValue for
 * their children. Finished children wait on two stacks, _keys and _values, which all levels share,
 * until their container closes and copies out its own part. Nothing sets _pos back to the start,
 * so an instance reads one text.
 */
using System.Buffers;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Core.Serialization.SmallerJSON;

/// <summary>
/// Reads UTF-8 JSON into plain values: <see cref="ArrayDict"/>, List&lt;object?&gt;, string, long, double, bool and null.
/// It is lenient and never throws: a broken object or array reads as null, spare commas are skipped, and nothing after
/// the first value is looked at.
/// </summary>
internal sealed class JsonParser(byte[] bytes)
{
    /// <summary>Far deeper than any reply, and shallow enough for the records that are read from it.</summary>
    private const int MaxDepth = 500;

    private const int SharedNames = 1024;
    /// <summary>
    /// Booleans and the whole numbers 0 to 1023 are boxed once and shared, so reading them
    /// allocates nothing.
    /// </summary>
    private static readonly object True = true, False = false;
    private static readonly object[] SmallNumbers = [.. Enumerable.Range(0, 1024).Select(n => (object)(long)n)];

    private readonly string?[] _names = new string?[SharedNames];
    private readonly List<string> _keys = [];
    private readonly List<object?> _values = [];
    private readonly ArrayBufferWriter<char> _text = new();
    private int _pos;
    private int _depth;

    private enum Token { None, CurlyOpen, CurlyClose, SquaredOpen, SquaredClose, Colon, Comma, String, Number, True, False, Null }

    public object? Parse() => ReadValue(NextToken());

    /// <summary>Finds the next token, and steps over it when it is complete in itself.</summary>
    private Token NextToken()
    {
        // Strings, numbers, colons and opening brackets leave _pos on their first byte, because
        // their readers start there; commas, closing brackets and literals are already behind it.
        // An unknown byte gives None without moving, so the enclosing levels meet it again and
        // give up too.
        while (_pos < bytes.Length)
        {
            switch (bytes[_pos])
            {
                case (byte)' ' or (byte)'\n' or (byte)'\r' or (byte)'\t': _pos++; continue;
                case (byte)'"': return Token.String;
                case (byte)':': return Token.Colon;
                case (byte)',': _pos++; return Token.Comma;
                case (byte)'{': return Token.CurlyOpen;
                case (byte)'}': _pos++; return Token.CurlyClose;
                case (byte)'[': return Token.SquaredOpen;
                case (byte)']': _pos++; return Token.SquaredClose;
                case (byte)'-' or (>= (byte)'0' and <= (byte)'9'): return Token.Number;
                case (byte)'t': return Literal("true"u8, Token.True);
                case (byte)'f': return Literal("false"u8, Token.False);
                case (byte)'n': return Literal("null"u8, Token.Null);
                default: return Token.None;
            }
        }
        return Token.None;
    }

    private Token Literal(ReadOnlySpan<byte> word, Token token)
    {
        if (!bytes.AsSpan(_pos).StartsWith(word)) return Token.None;
        _pos += word.Length;
        return token;
    }

    private object? ReadValue(Token token) => token switch
    {
        Token.String => ReadString(isName: false),
        Token.Number => ReadNumber(),
        Token.CurlyOpen => ReadNested(isObject: true),
        Token.SquaredOpen => ReadNested(isObject: false),
        Token.True => True,
        Token.False => False,
        _ => null,
    };

    private object? ReadNested(bool isObject)
    {
        if (_depth == MaxDepth)
        {
            // At the end of the text every enclosing level finds itself cut off, so the whole text reads as null.
            _pos = bytes.Length;
            return null;
        }
        // Remembers how high the stacks stood, so that afterwards they can be cut back to that
        // height. This also drops the children of a container that broke off halfway and returned
        // null.
        var (names, values) = (_keys.Count, _values.Count);
        _pos++;
        _depth++;
        object? result = isObject ? ReadObject(names, values) : ReadArray(values);
        _depth--;
        CollectionsMarshal.SetCount(_keys, names);
        CollectionsMarshal.SetCount(_values, values);
        return result;
    }

    /// <summary>
    /// The two start indexes can differ, since array elements push values without names: in
    /// [7,{"b":1}] the inner object starts at name 0 but value 1. A name is pushed only after its
    /// value is read, so both stacks grow by one together.
    /// </summary>
    private ArrayDict? ReadObject(int firstName, int firstValue)
    {
        while (true)
        {
            var token = NextToken();
            if (token == Token.Comma) continue;
            if (token == Token.None) return null;
            if (token == Token.CurlyClose) break;

            var name = ReadString(isName: true);
            if (NextToken() != Token.Colon) return null;
            _pos++;
            var value = ReadValue(NextToken());
            _keys.Add(name);
            _values.Add(value);
        }
        // The spans are taken only now, when nothing more is pushed: a list that grows moves to a
        // new array and would leave an earlier span on the old one.
        var keys = CollectionsMarshal.AsSpan(_keys)[firstName..].ToArray();
        return new(keys, CollectionsMarshal.AsSpan(_values)[firstValue..].ToArray(), keys.Length);
    }

    private List<object?>? ReadArray(int firstValue)
    {
        while (true)
        {
            var token = NextToken();
            if (token == Token.Comma) continue;
            // A colon has to end the array here: ReadValue would return null for it without moving
            // _pos, and the loop would add nulls forever.
            if (token is Token.None or Token.Colon) return null;
            if (token == Token.SquaredClose) break;
            _values.Add(ReadValue(token));
        }
        return _values.GetRange(firstValue, _values.Count - firstValue);
    }

    private string ReadString(bool isName)
    {
        // Steps over the opening quote. The clamp matters when a stray "]" stands where a name
        // should be: NextToken has already passed it, so _pos may be at the end.
        var rest = bytes.AsSpan(_pos = Math.Min(_pos + 1, bytes.Length));
        var length = rest.IndexOfAny((byte)'"', (byte)'\\');
        // Without a backslash before the closing quote the bytes are decoded in one go. Otherwise
        // ReadEscaped starts over from the same _pos, and such a name is not shared.
        if (length >= 0 && rest[length] == '\\') return ReadEscaped();

        // An unclosed string takes the rest of the text. For "ab" at position 0, the text starts
        // at 1, has length 2, and _pos ends at 4, behind the closing quote.
        var text = length < 0 ? rest : rest[..length];
        _pos = Math.Min(_pos + text.Length + 1, bytes.Length);
        return text.IsEmpty ? "" : isName ? SharedName(text) : Encoding.UTF8.GetString(text);
    }

    /// <summary>Escapes are decoded beside the text, because others read the same bytes after us.</summary>
    private string ReadEscaped()
    {
        _text.ResetWrittenCount();
        while (_pos < bytes.Length)
        {
            // Copies the run up to the next quote or backslash, then decodes one escape, and
            // repeats. Cutting there can't split a character, because all bytes of a multi-byte
            // UTF-8 sequence lie above the ASCII range.
            var rest = bytes.AsSpan(_pos);
            var length = rest.IndexOfAny((byte)'"', (byte)'\\');
            if (length < 0) length = rest.Length;
            Encoding.UTF8.GetChars(rest[..length], _text);
            _pos += length + 1;
            if (length == rest.Length || rest[length] == '"') break;
            ReadEscape();
        }
        _pos = Math.Min(_pos, bytes.Length);
        return _text.WrittenSpan.ToString();
    }

    private void ReadEscape()
    {
        if (_pos >= bytes.Length) return;
        switch (bytes[_pos++])
        {
            case (byte)'"': Write('"'); break;
            case (byte)'\\': Write('\\'); break;
            case (byte)'/': Write('/'); break;
            case (byte)'b': Write('\b'); break;
            case (byte)'f': Write('\f'); break;
            case (byte)'n': Write('\n'); break;
            case (byte)'r': Write('\r'); break;
            case (byte)'t': Write('\t'); break;
            case (byte)'u' when _pos + 4 > bytes.Length: _pos = bytes.Length; break;
            case (byte)'u':
                // Each digit shifts the code by four bits: 00e9 gives 0, 0, 14, then 14 * 16 + 9 =
                // 233. The result is one UTF-16 unit, so a surrogate pair comes from two escapes
                // in a row.
                var code = 0;
                for (var end = _pos + 4; _pos < end; _pos++) code = code << 4 | HexDigit(bytes[_pos]);
                Write((char)code);
                break;
        }
    }

    private static int HexDigit(byte digit) => (char)digit switch
    {
        >= '0' and <= '9' => digit - '0',
        >= 'a' and <= 'f' => digit - 'a' + 10,
        >= 'A' and <= 'F' => digit - 'A' + 10,
        _ => 0,
    };

    private void Write(char character)
    {
        _text.GetSpan(1)[0] = character;
        _text.Advance(1);
    }

    /// <summary>One string for a name that returns in every element of a list.</summary>
    private string SharedName(ReadOnlySpan<byte> text)
    {
        // Each slot holds one name, and a clash replaces it, so the hash only picks the slot and
        // the comparison decides. "id" gives (2 * 31 + 105) * 31 + 100 = 5277, slot 157.
        // Ascii.Equals is false for non-ASCII bytes, so such names are decoded each time.
        var hash = (uint)text.Length;
        foreach (var b in text) hash = hash * 31 + b;
        ref var name = ref _names[hash % SharedNames];
        if (name is null || !Ascii.Equals(text, name)) name = Encoding.UTF8.GetString(text);
        return name;
    }

    private object ReadNumber()
    {
        var negative = bytes[_pos] == '-';
        if (negative) _pos++;
        var start = _pos;
        var whole = 0L;
        var isWhole = true;
        // Takes every byte that can belong to a number. After a point, exponent or inner sign, the
        // sum in whole is no longer used, and the text from start is parsed again as a double.
        for (; _pos < bytes.Length; _pos++)
        {
            var b = bytes[_pos];
            if (b is >= (byte)'0' and <= (byte)'9') whole = whole * 10 + (b - '0');
            else if (b is (byte)'.' or (byte)'e' or (byte)'E' or (byte)'+' or (byte)'-') isWhole = false;
            else break;
        }
        if (isWhole)
        {
            if (negative) whole = -whole;
            // Cast to ulong, a negative number becomes huge, so one comparison checks both ends of
            // the table: 5 is taken from it, -5 is boxed anew.
            return (ulong)whole < (ulong)SmallNumbers.Length ? SmallNumbers[whole] : whole;
        }
        // The sign was left out of the parsed part: -1.5e3 parses 1500 and returns -1500. Text
        // that is no number, such as 1-2, gives 0 instead of throwing.
        double.TryParse(bytes.AsSpan(start, _pos - start), NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
        return negative ? -number : number;
    }
}
