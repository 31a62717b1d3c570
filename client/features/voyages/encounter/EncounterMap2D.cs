using ServerState.Voyage;

namespace Voyages;

/// <summary>The contests of an encounter in a row, from the first to the one with the leader.</summary>
public sealed class EncounterMap2D : Component
{
    private readonly Row nodeRoot = null!;

    private readonly List<EncounterNode2D> _nodes = [];

    /// <summary>Tells which contest, and whether it was highlighted.</summary>
    public Signal<(int Index, bool WasHighlighted)> OnClicked { get; } = new();

    public void SetUp(IReadOnlyList<EncounterContestData> contests)
    {
        nodeRoot.Object.ClearChildren();
        _nodes.Clear();
        foreach (var (i, contest) in contests.Index())
        {
            var node = Templates.Create<EncounterNode2D>("EncounterNode", nodeRoot.Object);
            node.SetupNode(contest.skills.primary_skill, contest.skills.secondary_skill, contest.IsBoss);
            node.isLast = i == contests.Count - 1;
            node.OnClicked.Add(wasHighlighted => OnClicked.Raise((i, wasHighlighted)));
            _nodes.Add(node);
        }
    }

    public void SetNodeState(int index, EncounterNode2D.State state) => _nodes[index].SetState(state);

    public void SetCurrentNode(int index)
    {
        foreach (var (i, node) in _nodes.Index()) node.SetCurrent(i == index);
    }
}
