namespace VirtualList;

/// <summary>Which way a grid scrolls.</summary>
public enum Axis { Horizontal, Vertical }
