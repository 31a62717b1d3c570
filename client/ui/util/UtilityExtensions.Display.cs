namespace Utility.Extensions;

public static partial class UtilityExtensions
{
    /// <summary>The text of a key in the player's language; null when there is none.</summary>
    public static string? Translate(this string? key, params object?[] arguments) =>
        LanguageManager.instance.KeyExists(key) ? LanguageManager.Get(key, arguments) : null;

    /// <summary>The skill of this name, which has to be one.</summary>
    public static Skill ToSkill(this string name) => Enum.Parse<Skill>(name);

    public static Currency ToCurrency(this string? symbol) => CurrencyUtils.FromString(symbol);

    public static Color ToRarityColor(this int rarity) => UIConfig.UIColor.RarityColors[rarity - 1];
}
