/*
 * Keeps a registry from string ids to scene objects and resolves parsed references against it, as
 * a direct id, a child by index or an id prefix. Lookups and delayed actions share the same Find,
 * which leaves out objects that are no longer live. An action whose target is missing waits in a
 * list. Each successful registration raises a signal and, if actions wait, makes sure that a
 * search is running, which tries them again at the end of the frame.
 */
using System.Collections;
using static ParsedTutorialRef;

/// <summary>Knows what tutorials can point at: screens register their elements, mostly by a <see cref="TutorialID"/>.</summary>
public sealed partial class TutorialManager : SceneSingleton<TutorialManager, CreateOnRequest>
{
    // What was registered first is found first.
    private readonly OrderedDictionary<string, SceneObject> tutorialIds = [];
    private readonly List<(ParsedTutorialRef Target, Action<List<SceneObject>> Action)> _waiting = [];
    private Routine? _search;

    public Signal<(string Id, SceneObject Target)> OnTutorialIDRegistered { get; } = new();
    public Signal<string> OnTutorialIDDeregistered { get; } = new();

    [ForgetsPlayer]
    internal static void Reset() => EnsureDestroyed();

    public static SceneObject? GetChildAtIndex(SceneObject parent, int index) =>
        parent.Get<VirtualList.AbstractVirtualList>() is { } list ? list.GetCell(index) : parent.Children.ElementAtOrDefault(index);

    /// <summary>As long as a target is there, no other takes its id.</summary>
    public void RegisterTutorialID(string id, SceneObject target)
    {
        // An id whose object is no longer live counts as free.
        if (tutorialIds.GetValueOrDefault(id).Live() is not null) return;
        tutorialIds[id] = target;
        OnTutorialIDRegistered.Raise((id, target));
        // Several registrations in one frame share one search, as a new one starts only when none
        // is unfinished.
        if (_waiting.Count > 0 && _search is not { IsDone: false }) _search = StartRoutine(Search());
    }

    public void DeregisterTutorialID(string id)
    {
        tutorialIds.Remove(id);
        OnTutorialIDDeregistered.Raise(id);
    }

    public SceneObject? GetTutorialObject(string reference) => GetTutorialObject(Parse(reference));

    public SceneObject? GetTutorialObject(ParsedTutorialRef reference) => Find(reference).FirstOrDefault();

    public List<SceneObject> GetTutorialObjects(string reference) => Find(Parse(reference));

    /// <summary>Does something with a target now, or as soon as it is on the screen.</summary>
    public void ExecuteCommandOnRegister(string reference, Action<List<SceneObject>> action)
    {
        var target = Parse(reference);
        // With a target present the action runs before this method returns. An invalid reference
        // is dropped, since it could never be found.
        if (Find(target) is { Count: > 0 } found) action(found);
        else if (target.type != RefType.Invalid) _waiting.Add((target, action));
    }

    private List<SceneObject> Find(ParsedTutorialRef target)
    {
        // For a prefix, num is the number of leading characters of id to compare: "crew_x" with 5
        // matches every key that begins with "crew_".
        IEnumerable<SceneObject?> found = target.type switch
        {
            RefType.Direct => [Find(target.id!)],
            RefType.Index => [Find(target.id!) is { } parent ? GetChildAtIndex(parent, target.num) : null],
            RefType.Prefix => tutorialIds.Where(entry => entry.Key.AsSpan().StartsWith(target.id.AsSpan(0, target.num), StringComparison.Ordinal)).Select(entry => entry.Value.Live()),
            _ => [],
        };
        return [.. found.OfType<SceneObject>()];
    }

    private SceneObject? Find(string id) => tutorialIds.GetValueOrDefault(id).Live();

    private IEnumerator Search()
    {
        // The screen is complete then.
        yield return Wait.EndOfFrame;
        // Goes through a copy, because the loop removes entries and an action may add new ones.
        foreach (var item in _waiting.ToArray())
        {
            if (Find(item.Target) is not { Count: > 0 } found) continue;
            // Removed before it runs, so that an action that throws isn't tried again.
            _waiting.Remove(item);
            item.Action(found);
        }
    }
}
