/// <summary>
/// Passes true to VisibilityCommand and adds nothing of its own.
/// </summary>
[TutorialCommandType("show")]
public sealed class ShowCommand() : VisibilityCommand(true);
