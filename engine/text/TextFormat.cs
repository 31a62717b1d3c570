namespace Engine;

/// <summary>Writes the values in translated texts as the language of the texts has them, and names as they stand.</summary>
internal sealed class TextFormat : IFormatProvider, ICustomFormatter
{
    public static readonly TextFormat Instance = new();

    private const string InSentence = "low";

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : Text.Language.GetFormat(formatType);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider) => arg switch
    {
        string text => Text.Escape(Begin(text, format)),
        int or long or uint or ulong when string.IsNullOrEmpty(format) => Amounts.Write(Convert.ToDecimal(arg, Text.Language)),
        IFormattable value => value.ToString(format, Text.Language),
        _ => Begin(arg?.ToString() ?? "", format),
    };

    private static string Begin(string name, string? format) =>
        format == InSentence && name.Length > 0 ? char.ToLower(name[0], Text.Language) + name[1..] : name;
}
