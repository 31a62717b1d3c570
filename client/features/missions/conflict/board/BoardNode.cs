namespace Conflict;

public enum NodeState { Future, Open, Chosen, Locked, Passed, Critical, Failed, Closed, Reachable, Risky, Hard }

/// <summary>A place on the board: its column and row, and the rows of the next column that ways lead to.</summary>
public sealed record BoardNode(int X, int Y, NodeState State, IReadOnlyList<(int X, int Y)> Next)
{
    public bool IsDone => State is NodeState.Passed or NodeState.Critical or NodeState.Failed;
    public bool IsOffered => State is NodeState.Open or NodeState.Chosen or NodeState.Locked;
}
