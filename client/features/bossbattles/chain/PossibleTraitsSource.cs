/*
 * Lists each distinct possible trait once and picks its row template by whether a copy of it is
 * still to be found. The constructor counts the copies, takes one off for each hidden trait of an
 * activated node, and fills the items and _available in step, since both are read by the same
 * index.
 */
using Game.CaptainsBridge.UI.Sources;
using VirtualList;

namespace Game.FleetBossBattles.UI.Sources;

/// <summary>The traits that links may hide, with those that have been found all made faint.</summary>
public sealed class PossibleTraitsSource : ListSource<string>, IPrefabSource
{
    private readonly List<bool> _available = [];
    private readonly string _active, _inactive;

    public PossibleTraitsSource(IEnumerable<FleetBossBattlesComboNode> nodes, IReadOnlyList<string> possibleTraits, string activeTemplate, string inactiveTemplate)
    {
        (_active, _inactive) = (activeTemplate, inactiveTemplate);
        // With A, A, B possible and one A and one B found, A keeps 1 and stays active, while B
        // drops to 0.
        var counts = possibleTraits.CountBy(trait => trait).ToDictionary();
        foreach (var trait in nodes.Where(node => node.IsActivated).SelectMany(node => node.HiddenTraits))
            if (counts.TryGetValue(trait, out var count)) counts[trait] = count - 1;
        foreach (var trait in possibleTraits.Distinct())
        {
            Add(trait);
            _available.Add(counts[trait] > 0);
        }
    }

    public string PrefabAt(int index) => _available[index] ? _active : _inactive;

    public override void SetItem(SceneObject view, int index) => view.GetInChildren<Text>()!.Value = ConfigFromServer.Instance.NameForTrait(data[index]);
}
