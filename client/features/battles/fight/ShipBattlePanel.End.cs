using System.Collections;
using CorvaneEngine;
using ShipBattle;

/// <remarks>The end: the last film, the report to the server, and what it has brought.</remarks>
public sealed partial class ShipBattlePanel
{
    private const double DialogueDelay = 3.5;
    private const double PostDelay = 5.5;
    private const int Refused = 403;
    private const int LineCount = 4;

    private readonly ShipBattleCrewActor opponentActor = null!;
    private Routine? _pendingPost;

    /// <summary>Closing is giving up, and asks first.</summary>
    public void OnCloseClick()
    {
        if (!Account.Instance.npe_complete || _battle is null) return;
        ConfirmationPopupPanel.Build().TTitle("Resign").TMessage(_context.ResignMessage)
            .CancelText(LanguageManager.Get("ShipBattleFightOn")).ConfirmText(LanguageManager.Get("ShipBattleResign")).Warn()
            .While(IsOngoing).OnConfirm(Resign).Show();
    }

    /// <summary>Whoever closes the game in the middle of a battle gives it up. Only one that was cut off gives back what it has cost.</summary>
    protected override void OnQuit()
    {
        if (IsOngoing() && _battle is { type: not BattleType.ClientTest }) ShipBattleMessages.Resign().Send();
    }

    protected override void Complete()
    {
        ResetControls();
        fightGroup.SetUsable(false);
        fightGroup.TweenAlpha(0, FadeTime);
        foreach (var button in actionButtons.Concat(enemyActions)) button.Clear();
        if (_fight!.State == BattleState.Timeout) _scene!.ShowTimeout();
        StartRoutine(SayLastWords());
        _pendingPost = StartRoutine(PostLater());
    }

    private async void Resign()
    {
        // It may have ended in the very moment of the answer.
        if (_battle is not { } battle || !IsOngoing()) return;
        var context = _context;
        Close();
        if (battle.type != BattleType.ClientTest && !ErrorPanel.TryHandleError(await ShipBattleMessages.Resign().SendAsync(lockUI: true))) context.OnCancel();
    }

    /// <summary>The opponent has something to say, whoever has won.</summary>
    private IEnumerator SayLastWords()
    {
        var state = _fight!.State;
        yield return Wait.Seconds(DialogueDelay);
        if (state == BattleState.Timeout) yield break;
        opponentActor.PlayCrewAction(_battle!.opponentIcon, LanguageManager.Get($"{(state == BattleState.PlayerWon ? "BattleLostLine" : "BattleWonLine")}{Chance.Range(1, LineCount + 1)}"));
    }

    private IEnumerator PostLater()
    {
        skipBtn.Object.SetActive(PlayerEnvironment.Get().EligibleForShipBattleAssist);
        yield return Wait.Seconds(PostDelay);
        _pendingPost = null;
        SendComplete();
    }

    private void PostNow()
    {
        _pendingPost?.Stop();
        _pendingPost = null;
        SendComplete();
    }

    /// <summary>Runs again with the same report until the server has answered: it pays once.</summary>
    private async void SendComplete(NetMsg.Builder? report = null)
    {
        if (_fight is not { } fight || _battle is not { } battle) return;
        if (battle.type == BattleType.ClientTest)
        {
            Close();
            return;
        }
        skipBtn.Object.SetActive(false);
        var context = _context;
        var advice = BattleAdvice.For(_hasUsedAbilities, fight.Idleness, battle.type == BattleType.Quest);
        report ??= ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds);
        var reply = await report.SendAsync(lockUI: true);
        if (!reply.IsError)
        {
            Close();
            context.ShowEnd(new(battle, fight.State == BattleState.PlayerWon, fight.CollectStatistics(), reply, advice));
        }
        else if (reply.StatusCode == Refused)
        {
            Close();
            context.ShowRefusal(reply);
        }
        else ErrorPanel.DoStandardErrorUnlockUI(reply, () => SendComplete(report));
    }
}
