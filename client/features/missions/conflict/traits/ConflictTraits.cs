/*
 * Fills a row of prepared items with a challenge's trait bonuses and marks those that somebody in
 * the team has. ShowTraits resets the row and fills it at once; in the continuum style FetchIcons
 * then waits for the keystones and fills it again with pictures. The Subject set on the items
 * tells that late pass whether the row still shows the same challenge.
 */
using Game;
using Game.Archetype;
using Game.CrewCrafting;

namespace Conflict;

/// <summary>Shows the traits that help at a challenge, those that the team has first.</summary>
public static class ConflictTraits
{
    public static void ShowTraits(this IReadOnlyList<ConflictTraitItem> items, Challenge challenge, Quest.MasteryLevel level, IReadOnlyList<Crew?> team, UIPanelStyle.PanelStyle style)
    {
        foreach (var item in items)
        {
            item.Subject = challenge;
            // Set switches an item on again, so whatever gets no bonus below stays hidden.
            item.Object.SetActive(false);
        }
        if (challenge.trait_bonuses.Count == 0)
        {
            // Where a trait opens the challenge, that would contradict what it needs.
            if (challenge.locks.TrueForAll(condition => condition.trait is null)) items[0].Set(LanguageManager.Get("NoBonusTraits"), null, match: false, style);
            return;
        }
        Fill(items, challenge, level, team, style, []);
        if (style == UIPanelStyle.PanelStyle.Continuum) FetchIcons(items, challenge, level, team).Forget();
    }

    /// <summary>
    /// An empty place in the team is null and counts as not having the trait.
    /// </summary>
    public static bool Have(this IEnumerable<Crew?> team, string trait, bool includeHidden) => team.Any(member => member?.HasTrait(trait, includeHidden) == true);

    private static void Fill(IReadOnlyList<ConflictTraitItem> items, Challenge challenge, Quest.MasteryLevel level, IReadOnlyList<Crew?> team, UIPanelStyle.PanelStyle style, List<KeystoneArchetype> keystones)
    {
        // True sorts before false and equals keep their order: of A, B and C, with only C in the
        // team, the row shows C, A, B.
        var bonuses = challenge.trait_bonuses.Where(bonus => bonus.trait is not null).OrderByDescending(bonus => team.Have(bonus.trait!, includeHidden: false));
        // Zip ends with the shorter list, so surplus bonuses are dropped from the end, where those
        // that the team lacks stand.
        foreach (var (item, bonus) in items.Zip(bonuses))
        {
            var icon = keystones.Find(keystone => keystone.Filter is KeystoneArchetype.TraitFilter filter && filter.Trait == bonus.trait)?.Icon;
            item.Set($"{ConfigFromServer.Instance.NameForTrait(bonus.trait!)} +{bonus.GetTraitBonusForMastery(level)}", icon, team.Have(bonus.trait!, includeHidden: false), style);
        }
    }

    /// <summary>In the mission without end traits have the pictures of their keystones.</summary>
    private static async Task FetchIcons(IReadOnlyList<ConflictTraitItem> items, Challenge challenge, Quest.MasteryLevel level, IReadOnlyList<Crew?> team)
    {
        var keystones = await CrewCraftingMessages.CurrentKeystoneArchetypes();
        // They may show another challenge by now.
        if (!items[0].IsDestroyed && items[0].Subject == challenge) Fill(items, challenge, level, team, UIPanelStyle.PanelStyle.Continuum, keystones);
    }
}
