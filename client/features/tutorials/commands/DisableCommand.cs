/// <summary>
/// Makes its targets unusable by giving InteractionCommand false for Interactable.
/// </summary>
[TutorialCommandType("disable")]
public sealed class DisableCommand() : InteractionCommand("Disable", false);
