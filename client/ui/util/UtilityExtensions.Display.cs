namespace Utility.Extensions;

public static partial class UtilityExtensions
{
    /// <summary>The text of a key in the player's language; null when there is none.</summary>
    public static string? Translate(this string? key, params object?[] arguments) =>
        LanguageManager.instance.KeyExists(key) ? LanguageManager.Get(key, arguments) : null;

    /// <summary>The skill of this name, which has to be one.</summary>
    public static Skill ToSkill(this string name) => default(Skill).FromString(name);

    public static Currency ToCurrency(this string? symbol) => CurrencyUtils.FromString(symbol);

    public static Color ToRarityColor(this int rarity) => UIConfig.UIColor.RarityColors[Math.Clamp(rarity, 1, UIConfig.UIColor.RarityColors.Length) - 1];

    public static string ToLocalizedTrait(this string trait) => ConfigFromServer.Instance.NameForTrait(trait);

    public static string ToLocalizedTraitsArray(this IEnumerable<string> traits) => string.Join(", ", traits.Select(ToLocalizedTrait));

    /// <summary>The traits with some of them in a colour, or only those.</summary>
    public static string ToLocalizedTraitsArray(this IEnumerable<string> traits, IReadOnlyCollection<string> traitsToHighlight, Color highlight, bool onlyHighlighted)
    {
        var code = highlight.ToString()[..7];
        return string.Join(", ", traits
            .Where(trait => !onlyHighlighted || traitsToHighlight.Contains(trait))
            .Select(trait => traitsToHighlight.Contains(trait) ? $"<{code}>{trait.ToLocalizedTrait()}</color>" : trait.ToLocalizedTrait()));
    }

    public static string ToLocalizedShipTrait(this string trait) => ConfigFromServer.Instance.NameForShipTrait(trait);

    public static string ToLocalizedShipTraitsArray(this IEnumerable<string> traits) => string.Join(", ", traits.Select(ToLocalizedShipTrait));
}
