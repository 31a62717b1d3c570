using System.Text;

public static class FormatUtil
{
    private static readonly (int Value, string Digits)[] _roman =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>The number with all digits, grouped as in the language of the texts.</summary>
    public static string FormatAmount(long amount) => Amounts.Write(amount);

    /// <summary>"3–7", or one number where both ends are the same.</summary>
    public static string Range(long from, long to) => from == to ? FormatAmount(from) : $"{FormatAmount(from)}–{FormatAmount(to)}";

    /// <summary>A number with the sign as the language writes it: "5%" or "5 %".</summary>
    public static string Percent(object? number) => LanguageManager.Get("Percent", number);

    /// <summary>The number in Roman digits; empty for 0 and below.</summary>
    public static string ConvertToRoman(int value)
    {
        var text = new StringBuilder();
        foreach (var (step, digits) in _roman)
            for (; value >= step; value -= step) text.Append(digits);
        return text.ToString();
    }

    /// <summary>"a_few_words" as "A Few Words".</summary>
    public static string? SnakeToTitleCase(string? text)
    {
        if (text is null) return null;
        var letters = text.Replace('_', ' ').ToCharArray();
        for (var i = 0; i < letters.Length; i++)
            if (i == 0 || letters[i - 1] == ' ') letters[i] = char.ToUpperInvariant(letters[i]);
        return new(letters);
    }
}
