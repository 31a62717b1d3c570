/// <summary>Nodes with values, and edges that lead one way.</summary>
public sealed class Graph<T> : List<GraphNode<T>>
{
    public void AddEdge(GraphNode<T> origin, GraphNode<T> destination) => origin.AdjacentNodes.Add(destination);

    public GraphNode<T>? FindByValue(T value) => Find(node => EqualityComparer<T>.Default.Equals(node.Value, value));
}

public sealed class GraphNode<T>(T? value = default, List<GraphNode<T>>? adjacentNodes = null)
{
    public T? Value { get; } = value;

    /// <summary>The nodes to which edges lead from this one.</summary>
    public List<GraphNode<T>> AdjacentNodes { get; } = adjacentNodes ?? [];
}
