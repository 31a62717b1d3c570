/// <summary>
/// Marks each printed line with its kind; Answer, being first, is the default.
/// </summary>
public enum ConsoleLineKind { Answer, Typed, Trouble }

public readonly record struct ConsoleLine(string Text, ConsoleLineKind Kind);
