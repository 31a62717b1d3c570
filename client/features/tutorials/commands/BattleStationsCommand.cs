/// <summary>Puts a crew that the tutorial has chosen at the battle stations, and leads into a ship battle.</summary>
[TutorialCommandType("battle_stations")]
public sealed class BattleStationsCommand : TutorialCommand
{
    private string quest_symbol = "";
    private List<string> crew_symbols = [];

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("quest_symbol", ref quest_symbol);
        s.SerializeList("crew_symbols", ref crew_symbols);
    }

    public override void Execute(Action onComplete)
    {
        // The place in the list is the station number, also when a symbol has no crew member: if
        // the second of three is missing, stations 0 and 2 are filled. Nothing waits for these
        // requests.
        foreach (var (station, symbol) in crew_symbols.Index())
            if (Character.Get.TryToFindFirstCrewWithSymbol(symbol) is { } member) TutorialRequest.Send(() => BattleStationsMessages.AddCrew(member.id, station), () => { });
        TutorialManager.instance.StartRoutine(Character.Get.WaitForQuest(quest_symbol, requireStarted: true, quest =>
        {
            // Any other kind of quest opens no panel, but the command still completes, so the
            // tutorial goes on.
            if (quest is Quest.ShipBattleQuest battle)
                ShipBattleStartPanel.OpenForQuest(battle, MissionQuestContext.ForQuest(quest), autostart: true, Quest.MasteryLevel.Standard);
            onComplete();
        }));
    }
}
