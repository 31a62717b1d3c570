/*
 * Builds a request address by appending query parameters. AddParam writes the separators and
 * passes key and value through Append for escaping; the starting address goes in as it is.
 */
using System.Text;

public sealed partial class NetMsg
{
    /// <summary>An address that grows by its parameters.</summary>
    private sealed class UrlBuilder(string address)
    {
        private const string Escaped = "@&;:<=>?\"'/\\!#%+$,{}|^[]`";

        private readonly StringBuilder _builder = new(address);
        private bool _hasParams;

        public void AddParam(string key, string? value)
        {
            // The first parameter brings the '?', so the starting address must not hold a query
            // yet.
            _builder.Append(_hasParams ? '&' : '?');
            _hasParams = true;
            Append(key);
            _builder.Append('=');
            Append(value ?? "");
        }

        public override string ToString() => _builder.ToString();

        private void Append(string text)
        {
            foreach (var b in Encoding.UTF8.GetBytes(text))
            {
                var character = (char)b;
                // A space becomes '+', so a real plus must be escaped, as %2b; "é" gives its two
                // UTF-8 bytes, %c3%a9.
                if (character == ' ') _builder.Append('+');
                else if (b is < 0x20 or > 0x7E || Escaped.Contains(character)) _builder.Append($"%{b:x2}");
                else _builder.Append(character);
            }
        }
    }
}
