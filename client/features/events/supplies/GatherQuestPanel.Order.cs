/// <remarks>The places of the orders.</remarks>
public sealed partial class GatherQuestPanel
{
    private const int Free = -1;

    /// <summary>Whoever waits keeps the place, a new order takes that of one that has gone, and one that pays better comes first.</summary>
    /// <param name="order">The ids as they were shown last.</param>
    internal static void BuildAdventureSortOrder(List<int> order, IReadOnlyList<GatherAdventure> adventures)
    {
        for (var i = 0; i < order.Count; i++)
            if (!adventures.Any(adventure => adventure.id == order[i])) order[i] = Free;
        foreach (var adventure in adventures)
        {
            if (order.Contains(adventure.id)) continue;
            if (order.IndexOf(Free) is >= 0 and var free) order[free] = adventure.id;
            else order.Add(adventure.id);
        }
        // Fewer orders than before need fewer places.
        order.RemoveAll(static id => id == Free);
        if (adventures.LastOrDefault(static adventure => adventure.golden_octopus) is not { } golden) return;
        order.Remove(golden.id);
        order.Insert(0, golden.id);
    }
}
