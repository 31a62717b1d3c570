/// <summary>
/// Runs VisibilityCommand with false and adds no behaviour of its own.
/// </summary>
[TutorialCommandType("hide")]
public sealed class HideCommand() : VisibilityCommand(false);
