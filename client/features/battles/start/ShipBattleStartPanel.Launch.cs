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
    private Sequence? _launch;

    public Sound? redAlertSound { get; set; }

    /// <summary>Every station of the ship has somebody.</summary>
    public bool HasFullBattleStations() => Character.Get.battleStations.CrewCount >= _ship?.battleStations.Length;

    /// <summary>Asks for the price first, and then about empty stations.</summary>
    public void OnOpponentClick() => PurchasePopupPanel.Build().Cost(ExpectedCost).OnCompletion(() =>
    {
        if (HasFullBattleStations()) StartBattle();
        else BattleStationsDisplay.ConfirmEmptyStation(StartBattle);
    }).Show();

    public async void StartBattle()
    {
        if (_quest is not { } quest) return;
        var (context, ship, level) = (_context, _ship, _currentMasteryLevel);
        // Nothing can be pressed until the battle opens or an error comes.
        using var scope = UIMgr.Instance.MakeLockScope(this, false);
        ShowLaunch();
        var reply = await ShipBattleMessages.StartForQuest(quest.id, (int)level, battleStations.Roster?.IdStringFromRoster()).SendAsync(lockUI: false);
        if (reply.IsError)
        {
            ResetLaunch();
            UISoundMgr.StopMusic(fade: true);
            ErrorPanel.DoStandardErrorUnlockUI(reply);
            return;
        }
        var battle = new Battle();
        reply.DeserializeInto("ship_battle", battle);
        var (mission, own, opponent) = (quest.symbol ?? "", ship?.symbol ?? "", quest.mastery_levels?.ElementAtOrDefault((int)level)?.opponent?.symbol ?? "");
        FirebaseDelegate.TrackShipBattleStart(mission, own, opponent);
        AppsFlyerDelegate.TrackShipBattleStart(mission, own, opponent);

        loadingBar.SetActive(true);
        if (!await ShipBattlePanel.PrepareAsync(this, battle, () => _launch is { IsDone: false })) return;
        scope.Unlock();
        ShipBattlePanel.Open(battle, context, quest);
        Close();
    }

    private void ShowLaunch()
    {
        battleStations.CloseCrewSelect();
        BattleMusic.Play(() => _launch is not null);
        UISoundMgr.PlayClip(redAlertSound);
        _launch?.Kill();
        _launch = new Sequence()
            .Append(statsGroup.TweenAlpha(0, FadeTime))
            .Join(energyGroup.TweenAlpha(0, FadeTime))
            .Join(Tween.To(() => duelView.Approach, value => duelView.Approach = value, 1, LaunchTime).Ease(Ease.InOutSine))
            .For(Object);
    }

    /// <summary>Everything is in its place, as before the press.</summary>
    private void ResetLaunch()
    {
        _launch?.Kill();
        _launch = null;
        statsGroup.SetVisible(true);
        energyGroup.SetVisible(true);
        duelView.Approach = 0;
        redAlert.SetActive(true);
        loadingBar.SetActive(false);
    }
}
