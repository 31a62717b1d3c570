using KelmSpace;
using ShipBattle;

/// <remarks>The fight, frame by frame.</remarks>
public sealed partial class ShipBattlePanel
{
    private const double FadeTime = 0.2;
    private const int CryCount = 4;

    private readonly BattleTimer timer = null!;
    private readonly ShipBattleCrewActor playerCrewActor = null!;
    private BattleAdvantage _lastAdvantage;
    private bool _hasUsedAbilities;

    /// <summary>Whoever is told what an ability is for reads in peace; with the first that he uses the fight goes on.</summary>
    private bool IsTaught => !_hasUsedAbilities && _fight is { IsAutomatic: false } && TutorialOverlay.IsSeen;

    protected override void OnFrame()
    {
        if (!isEntered || _fight is not { IsOngoing: true } fight) return;
        // Nobody waits at the other end while the player thinks.
        if (UIMgr.Instance.IsAsking || IsTaught) return;
        fight.Update(Clock.Delta);
        // The last step may have ended it.
        if (!fight.IsOngoing) return;
        timer.Show(fight.SecondsRemaining);
        _scene!.ShowShields(fight);
        if (fight.Advantage == _lastAdvantage) return;
        _lastAdvantage = fight.Advantage;
        _scene!.ShowAdvantage(_lastAdvantage);
    }

    protected override void ShowPlayerAction(ActionState action)
    {
        base.ShowPlayerAction(action);
        _hasUsedAbilities = true;
        var speaker = Character.Get.FindCrew(action.Action.crewId);
        playerAbilityConfirm.HasSpeech = speaker is not null;
        if (speaker is not null) playerCrewActor.PlayCrewAction(speaker.FullBody, CryOf(action));
        else playerCrewActor.ResetCrewAction();
        if (action.ShouldCutCamera && !_battle!.bossBattle) _scene!.StartCombatShot(_fight!.Advantage);
        TutorialStateMachineManager.Instance.FireEvent("ShipBattleAction", ("id", $"{_battle!.questId}"), ("index", $"{action.Index}"));
    }

    private void StartFight()
    {
        if (_fight is not null || _battle is not { } battle || _scene is not { } scene) return;
        var fight = Begin(battle, scene);
        timer.Start(battle.timeLimit);
        (_lastAdvantage, _hasUsedAbilities) = (fight.Advantage, false);
        _prevShields = fight.Player.Shields;
        closeBtn.Object.SetActive(Account.Instance.npe_complete);
        skipBtn.Object.SetActive(false);
        fightGroup.SetUsable(true);
        fightGroup.TweenAlpha(1, FadeTime);
    }

    /// <summary>It suits what is done, and no two of the crew say the same.</summary>
    private string CryOf(ActionState action)
    {
        var before = _fight!.Player.actions.Count(other => other.Index < action.Index && other.Action.isCrew && other.BonusType == action.BonusType);
        return LanguageManager.Get($"BattleCry{action.BonusType}{before % CryCount + 1}");
    }
}
