namespace LocalServer;

/// <summary>One value that the client sent. Those of lists and maps share a name, such as "ids[]", and differ in their index.</summary>
internal sealed record Parameter(string Name, string Index, string Value)
{
    public Parameter(string key, string value) : this(WithoutIndex(key), IndexOf(key), value) { }

    private static string WithoutIndex(string key) => key.IndexOf('[') is >= 0 and var bracket ? key[..bracket] + "[]" : key;

    private static string IndexOf(string key) => key.IndexOf('[') is >= 0 and var bracket ? key[(bracket + 1)..].TrimEnd(']') : "";
}
