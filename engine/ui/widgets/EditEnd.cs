namespace Engine;

/// <summary>The player is done with a text: by Enter, or by turning to something else.</summary>
public readonly record struct EditEnd(string Text, bool ByEnter);
