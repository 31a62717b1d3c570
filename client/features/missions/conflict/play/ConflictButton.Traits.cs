/*
 * Fills the rows for the traits that give a bonus, or a single row saying that there are none. In
 * the Continuum style this happens twice: at once without pictures, then again when the keystones
 * have been fetched, so the card needn't wait for them.
 */
using Game;
using Game.Archetype;
using Game.CrewCrafting;

namespace Conflict;

/// <remarks>The traits that help, those that the team has first.</remarks>
public sealed partial class ConflictButton
{
    private readonly List<ConflictTraitItem> traits = null!;

    private void ShowTraits(UIPanelStyle.PanelStyle style)
    {
        // Rows beyond the number of bonuses would otherwise keep the traits of an earlier
        // challenge.
        foreach (var item in traits) item.Object.SetActive(false);
        if (challenge.trait_bonuses.Count == 0) traits[0].Set(LanguageManager.Get("NoBonusTraits"), null, match: false, style);
        else ShowTraits([], style);
        // In the mission without end traits have the pictures of their keystones.
        if (challenge.trait_bonuses.Count > 0 && style == UIPanelStyle.PanelStyle.Continuum) FetchTraitIcons(challenge).Forget();
    }

    private void ShowTraits(List<KeystoneArchetype> keystones, UIPanelStyle.PanelStyle style)
    {
        // True sorts before false in descending order, and the sort is stable, so each group keeps
        // the challenge's own order.
        var bonuses = challenge.trait_bonuses.Where(bonus => bonus.trait is not null).OrderByDescending(bonus => TeamHas(bonus.trait!));
        // Zip ends with the shorter side: bonuses for which there is no row are left out.
        foreach (var (item, bonus) in traits.Zip(bonuses))
        {
            var icon = keystones.Find(keystone => keystone.Filter is KeystoneArchetype.TraitFilter filter && filter.Trait == bonus.trait)?.Icon;
            item.Set($"{ConfigFromServer.Instance.NameForTrait(bonus.trait!)} +{bonus.GetTraitBonusForMastery(_conflict.mastery_level)}", icon, TeamHas(bonus.trait!), style);
        }
    }

    /// <summary>
    /// An empty place in the team counts as lacking the trait, and so does a trait that is hidden.
    /// </summary>
    private bool TeamHas(string trait) => _conflict.crew.Any(member => member?.HasTrait(trait, includeHidden: false) == true);

    private async Task FetchTraitIcons(Challenge shown)
    {
        var keystones = await CrewCraftingMessages.CurrentKeystoneArchetypes();
        // The card may have been destroyed or given another challenge during the wait; the
        // pictures are then dropped.
        if (!IsDestroyed && challenge == shown) ShowTraits(keystones, UIPanelStyle.PanelStyle.Continuum);
    }
}
