using Game;

/// <summary>Where the player is among the errands of an event, and the way back there from other screens.</summary>
public sealed class GalaxyMainPanelContext : QuestContext
{
    public int eventInstanceId;
    /// <summary>The phase for which the errands are run.</summary>
    public int phaseIndex;
    /// <summary>Which of the pickers was open when the player left.</summary>
    public bool itemPanelOpened;
    /// <inheritdoc cref="itemPanelOpened"/>
    public bool crewSelectPanelOpened;
    /// <summary>The errand for which somebody is sought.</summary>
    public GalaxyMission? mission;
    public Crew? crew;
    public Item? item;
    /// <summary>The place of the faction for which the player works; null until one is chosen.</summary>
    public int? goalIndex;

    public GameEvent? GameEvent => GameEvent.FindByInstanceId(eventInstanceId);

    public bool IsOpen => GameEvent is { HasEnded: false, CurrentPhase: { } phase } && phase.index == phaseIndex;

    public void Resume()
    {
        if (CheckOpen()) GalaxyMainPanel.Open(this);
    }

    public void OnCancel() => Resume();

    /// <summary>For the screen that is just being opened. Without errands to come back to, the player gets home, and is told why.</summary>
    public bool ResumeWithoutEntering() => CheckOpen();

    /// <summary>Forgets whom and what the player had chosen.</summary>
    public void Clear() => (mission, crew, item, itemPanelOpened, crewSelectPanelOpened) = (null, null, null, false, false);

    private bool CheckOpen()
    {
        if (IsOpen) return true;
        ErrorPanel.DoStandardError(LanguageManager.Get("GalaxyEventErrorText"), LanguageManager.Get(GameEvent is { HasEnded: false } ? "GalaxyPhaseEndedText" : "GalaxyEventEndedText"),
            UIMgr.Instance.ReturnToHUD);
        return false;
    }
}
