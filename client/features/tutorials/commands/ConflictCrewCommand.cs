/// <summary>Begins a conflict with a crew that the tutorial has chosen.</summary>
[TutorialCommandType("conflict_crew")]
public sealed class ConflictCrewCommand : TutorialCommand
{
    private string quest_symbol = "";
    private List<string> crew_symbols = [];

    public override string Info => $"{base.Info} {quest_symbol}";

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("quest_symbol", ref quest_symbol);
        s.SerializeList("crew_symbols", ref crew_symbols);
    }

    public override void Execute(Action onComplete)
    {
        // Symbols without a crew member are left out, so the list may be shorter than the one from
        // the server.
        var crew = crew_symbols.Select(Character.Get.TryToFindFirstCrewWithSymbol).OfType<OwnedCrew>().Select(member => member.id).ToList();
        // The steps are chained: the quest has to be started, then the request is sent, and its
        // callback opens the panel.
        TutorialManager.instance.StartRoutine(Character.Get.WaitForQuest(quest_symbol, requireStarted: true, quest => TutorialRequest.Send(
            () => MissionMessages.StartConflict(quest.id, crew, Quest.MasteryLevel.Standard, isContinuum: false),
            () => Open(quest, onComplete))));
    }

    private static async void Open(Quest quest, Action onComplete)
    {
        await quest.ShowIntroAsync(force: true);
        // Read only after the intro. Without an active conflict no panel opens, yet the command
        // completes.
        if (Character.Get.activeConflict is { } run) ConflictPanel.Open(run, MissionQuestContext.ForQuest(quest));
        onComplete();
    }
}
