/*
 * Keeps one button per running event that has a voyage. Rows are created when needed and reused by
 * position afterwards, never removed.
 */
using Voyages;

/// <summary>A row for the voyage of each event that runs.</summary>
[HomePart(HomeArea.Rows, 11)]
public sealed class EventVoyageRows : Component, IHomePart
{
    private readonly List<EventVoyageBtn> _made = [];

    public ISignal?[] Changes => [Character.Get.EventsChanged, VoyageService.Instance.Changed, Seconds.Passed];

    public bool Show()
    {
        var voyages = (Character.Get.Events ?? []).Select(VoyageService.Instance.FindEventVoyage).Where(static voyage => voyage is not null).ToList();
        while (_made.Count < voyages.Count) _made.Add(Templates.Create<EventVoyageBtn>(nameof(EventVoyageBtn), Object));
        var isAny = false;
        foreach (var (i, row) in _made.Index())
        {
            // Rows beyond the last voyage get null, which counts as Ready, so Show returns false
            // and the row is hidden.
            var isShown = row.Show(voyages.ElementAtOrDefault(i));
            row.Object.SetActive(isShown);
            isAny |= isShown;
        }
        // False when no row is visible, so that the home screen can leave the part out.
        return isAny;
    }
}
