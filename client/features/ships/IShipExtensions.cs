/*
 * Lets any IShipTraitOwner be asked for its localized traits or for a single one.
 */
namespace Game;

public static class IShipExtensions
{
    public static string LocalizedTraitsArray(this IShipTraitOwner owner) => owner.Traits.ToLocalizedShipTraitsArray();

    /// <summary>
    /// &amp;&amp; binds tighter than ||, so hidden traits are searched only when includeHidden is
    /// true and no shown trait matches.
    /// </summary>
    public static bool HasTrait(this IShipTraitOwner owner, string trait, bool includeHidden) =>
        owner.Traits.Contains(trait) || includeHidden && owner.TraitsHidden.Contains(trait);
}
