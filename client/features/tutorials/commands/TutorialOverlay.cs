/// <summary>The mask and the words that a command has put over the screen. They stay until it takes them away, or another brings its own.</summary>
internal static class TutorialOverlay
{
    private static TutorialCommand? _owner;

    /// <summary>Whether the player is told something now, or kept from all but one thing.</summary>
    public static bool IsSeen => UIMgr.Instance.FindPanel<TutorialTooltipPanel>() is { isEntered: true, IsTelling: true } || UIMgr.Instance.FindPanel<TutorialMaskPanel>() is { isEntered: true, IsHolding: true };

    public static void Claim(TutorialCommand command)
    {
        if (_owner is not null && _owner != command) Close(_owner);
        _owner = command;
        LessonTimes.Note(command.Tutorial, command.Invites);
    }

    public static void Close(TutorialCommand command)
    {
        if (_owner != command) return;
        _owner = null;
        UIMgr.Instance.ClosePanel<TutorialMaskPanel>();
        UIMgr.Instance.ClosePanel<TutorialTooltipPanel>();
    }

    /// <summary>Whether somebody else has closed what the command had put there.</summary>
    public static bool IsLost(TutorialCommand command) => _owner == command && !UIMgr.Instance.IsAnyUILocked
        && !UIMgr.Instance.IsPanelOpen<TutorialMaskPanel>() && !UIMgr.Instance.IsPanelOpen<TutorialTooltipPanel>();

    public static void Reset() => _owner = null;
}
