/// <summary>Where the player goes after a quest.</summary>
public sealed partial class Mission
{
    private Action? _afterCurrentQuestComplete;
    private string? _chosenQuest;
    private Quest.MasteryLevel _chosenLevel;

    /// <summary>The level at which the player has looked at its quests last, or played one; null before that.</summary>
    public Quest.MasteryLevel? LastLevel { get; set; }

    /// <summary>Begins with the quest that the player has chosen, by symbol. A story that comes before it is told first, and leads on to it.</summary>
    public void BeginWith(string? chosen, Quest.MasteryLevel level)
    {
        (_chosenQuest, _chosenLevel) = (chosen, level);
        current_quest?.TravelAndResumeNoConfirmAsync().Forget();
    }

    /// <summary>The level at which the player has chosen a quest. It holds once.</summary>
    public Quest.MasteryLevel TakeLevel(Quest quest)
    {
        if (!quest.isReplayableType) return Quest.MasteryLevel.Standard;
        var level = _chosenLevel;
        _chosenLevel = Quest.MasteryLevel.Standard;
        return level;
    }

    /// <summary>Runs once after the reply that brings the next quest, or the end of the mission. The latest action counts.</summary>
    public void CallAfterQuestComplete(Action action) => _afterCurrentQuestComplete = action;

    /// <summary>Goes on with the mission after a quest. While that is still the current one, this waits for the next.</summary>
    public void Continue(Quest? after)
    {
        if (after is not null && after == current_quest)
        {
            CallAfterQuestComplete(() => Continue(after));
            return;
        }
        // A story has no results that would tell of a new level.
        if (after is null) ResumeCurrentQuest();
        else RewardsPanel.ShowLevelUpOrNext(null, ResumeCurrentQuest);
    }

    private void ResumeCurrentQuest()
    {
        // Quests that can be played again don't open by themselves: the player chooses them on the star map.
        if (current_quest is { } quest && (!quest.isReplayableType || quest.symbol == _chosenQuest))
        {
            if (quest.isReplayableType) _chosenQuest = null;
            // One tale follows another when the captain likes: the home screen names it, and nobody sets out without him.
            var isTaleElsewhere = this is { main_story: false, dispute_id: 0, IsStandard: true } && !quest.IsHere;
            if (!isTaleElsewhere && quest.CanOpenUI(Quest.MasteryLevel.Standard)) quest.TravelAndResumeNoConfirmAsync().Forget();
            else UIMgr.Instance.GoBack();
        }
        // An expedition is on no map: it goes on with what is left of the attempt, or with the next one.
        else if (IsExpedition) Character.Get.FindEvent(event_id)?.OpenContentUI();
        else if (IsContinuum) UIMgr.Instance.GotoPanel<ContinuumMissionPanel>();
        else UIMgr.Instance.GoBack();
    }

    private void FireAfterQuestComplete()
    {
        if (_afterCurrentQuestComplete is not { } action) return;
        _afterCurrentQuestComplete = null;
        if (!NetMsg.AfterDeserialize(_ => action())) action();
    }
}
