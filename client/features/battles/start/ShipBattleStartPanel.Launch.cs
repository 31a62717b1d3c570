/*
 * Takes the player from the price, through the question about empty stations, to the request that
 * starts the battle. StartBattle hands that request to _launch, together with what to do on
 * success and on an error. ShowLaunch and PutBack are the two looks of the panel that OnCreated
 * gives to _launch.
 */
using BattleStations;
using Core.Extensions;
using ShipBattle;

/// <remarks>From the press on the main button to the battle, or back when the server refuses.</remarks>
public sealed partial class ShipBattleStartPanel
{
    private const double FadeTime = 1;
    private const double LaunchTime = 1.4;

    private readonly SceneObject redAlert = null!;
    private readonly SceneObject loadingBar = null!;
    private BattleLaunch _launch = null!;

    public Sound? redAlertSound { get; set; }

    /// <summary>Every station of the ship has somebody.</summary>
    public bool HasFullBattleStations() => Character.Get.battleStations.CrewCount >= _ship?.battleStations.Length;

    /// <summary>Asks for the price first, and then about empty stations.</summary>
    public void OnOpponentClick() => PurchasePopupPanel.Build().Cost(ExpectedCost).OnCompletion(() =>
    {
        // Without a ship the count is compared with null, which is false, so the question comes
        // then, too.
        if (HasFullBattleStations()) StartBattle();
        else BattleStationsDisplay.ConfirmEmptyStation(StartBattle);
    }).Show();

    /// <summary>
    /// OnEnter calls this directly for an autostart, which passes by both the price and the
    /// question.
    /// </summary>
    public void StartBattle()
    {
        if (_quest is not { } quest) return;
        // Kept in locals because the callback below runs later, when the fields may belong to
        // another visit.
        var (context, level) = (_context, _currentMasteryLevel);
        Character.Get.accepted_missions.Find(mission => mission.quests?.Exists(other => other.id == quest.id) == true)?.LastLevel = level;
        _launch.Begin(ShipBattleMessages.StartForQuest(quest.id, (int)level, battleStations.Roster?.IdStringFromRoster()), redAlertSound,
            (quest.symbol ?? "", _ship?.symbol ?? "", quest.mastery_levels?.ElementAtOrDefault((int)level)?.opponent?.symbol ?? ""),
            battle => ShipBattlePanel.Open(battle, new QuestBattleContext(context, quest)), ErrorPanel.DoStandardErrorUnlockUI);
    }

    private Sequence ShowLaunch()
    {
        battleStations.CloseCrewSelect();
        // All three begin together, so the groups are gone after 1 second while the ships still
        // approach until 1.4.
        return new Sequence()
            .Append(statsGroup.TweenAlpha(0, FadeTime))
            .Join(energyGroup.TweenAlpha(0, FadeTime))
            .Join(Tween.To(() => duelView.Approach, value => duelView.Approach = value, 1, LaunchTime).Ease(Ease.InOutSine))
            .For(Object);
    }

    private void PutBack()
    {
        statsGroup.SetVisible(true);
        energyGroup.SetVisible(true);
        duelView.Approach = 0;
        redAlert.SetActive(true);
    }
}
