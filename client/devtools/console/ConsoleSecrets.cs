using System.Text;
using System.Text.RegularExpressions;

/// <summary>Keeps tokens and passwords out of all that the console shows.</summary>
public static partial class ConsoleSecrets
{
    public const string Hidden = "•••";

    private const int ShortestToken = 8;

    /// <summary>Whether a setting or preference of this name is nobody's business.</summary>
    public static bool IsSecretName(string name) => SecretName().IsMatch(name);

    /// <summary>The value of a setting or preference, as it may be shown.</summary>
    public static string Show(string name, string value) => value.Length > 0 && IsSecretName(name) ? Hidden : value;

    public static string Hide(string text)
    {
        text = SecretMember().Replace(text, $"$1{Hidden}");
        text = SignIn().Replace(text, $"$1{Hidden}");
        text = SecretSetting().Replace(text, $"$1{Hidden}");
        foreach (var token in Tokens())
            if (token.Length >= ShortestToken) text = text.Replace(token, Hidden, StringComparison.Ordinal);
        return EncodedWord().Replace(text, word => HoldsSecret(word.Value) ? Hidden : word.Value);
    }

    private static IEnumerable<string> Tokens() => CorvaneEngine.AccessToken.TokenInstance is { } token ? [token.Token, token.RefreshToken] : [];

    // Saves in the cloud are written in Base64.
    private static bool HoldsSecret(string word)
    {
        var bytes = new byte[word.Length];
        return Convert.TryFromBase64String(word, bytes, out var length)
            && (SecretMember().IsMatch(Encoding.UTF8.GetString(bytes, 0, length)) || SecretMember().IsMatch(Encoding.Unicode.GetString(bytes, 0, length)));
    }

    [GeneratedRegex("token|password|secret|(api|dev)_key", RegexOptions.IgnoreCase)]
    private static partial Regex SecretName();

    /// <summary>The value of a member of JSON.</summary>
    [GeneratedRegex("""("[^"]*(?:token|password|secret)[^"]*"\s*:\s*\\*)"[^"]+("|$)""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretMember();

    /// <summary>A value in a typed line that sets it.</summary>
    [GeneratedRegex(@"(\bset(?:_int)?\s+\S*(?:token|password|secret|(?:api|dev)_key)\S*\s+)\S.*", RegexOptions.IgnoreCase)]
    private static partial Regex SecretSetting();

    /// <summary>What follows the address in a typed line that signs in.</summary>
    [GeneratedRegex(@"(\b(?:login|register)[\s,]+email[\s,]+[^\s,]+[\s,]+)[^\s,].*", RegexOptions.IgnoreCase)]
    private static partial Regex SignIn();

    [GeneratedRegex("[A-Za-z0-9+/]{24,}={0,2}")]
    private static partial Regex EncodedWord();
}
