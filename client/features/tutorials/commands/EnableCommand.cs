/// <summary>
/// Makes its targets usable by giving InteractionCommand true for Interactable.
/// </summary>
[TutorialCommandType("enable")]
public sealed class EnableCommand() : InteractionCommand("Enable", true);
