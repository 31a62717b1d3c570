using KelmSpace;
using ShipBattle;

/// <remarks>The fight, frame by frame.</remarks>
public sealed partial class ShipBattlePanel
{
    private const double FadeTime = 0.2;

    private readonly List<ShipBattleActionButton> actionButtons = [];
    private readonly List<ShipBattleActionButton> enemyActions = [];
    private readonly BattleTimer timer = null!;
    private readonly ShipBattleAbilityPopover playerPopover = null!;
    private readonly ShipBattleAbilityPopover enemyPopover = null!;
    private readonly ShipBattleCrewActor playerCrewActor = null!;
    private BattleAdvantage _lastAdvantage;

    /// <summary>A short press on one of the player's buttons.</summary>
    public void OnActionClick(int index) => _fight?.TryStartAction(index);

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < actionButtons.Count; i++)
        {
            var index = i;
            actionButtons[i].Pressed.Add(() => OnActionClick(index));
        }
    }

    protected override void OnFrame()
    {
        if (!isEntered || _fight is not { IsOngoing: true } fight) return;
        fight.Update(Clock.Delta);
        // The last step may have ended it.
        if (!fight.IsOngoing) return;
        timer.Show(fight.SecondsRemaining);
        if (fight.Advantage == _lastAdvantage) return;
        _lastAdvantage = fight.Advantage;
        _scene!.ShowAdvantage(_lastAdvantage);
    }

    private void StartFight()
    {
        if (_fight is not null || _battle is not { } battle || _scene is not { } scene) return;
        _fight = new(battle, Random.Shared, new(scene.PlayerShip, playerDisplay), new(scene.EnemyShip, enemyDisplay));
        _fight.PlayerActs.Add(action => playerDisplay.FreezeStat(action.BonusType));
        _fight.PlayerActed.Add(ShowPlayerAction);
        _fight.EnemyActed.Add(ShowEnemyAction);
        _fight.Completed.Add(Complete);
        attackTexts.SetupDamageText(attackTexts.Object);
        Bind(actionButtons, _fight.Player);
        Bind(enemyActions, _fight.Enemy);
        timer.Start(battle.timeLimit);
        _lastAdvantage = _fight.Advantage;
        _prevShields = _fight.Player.Shields;
        closeBtn.Object.SetActive(Account.Instance.npe_complete);
        skipBtn.Object.SetActive(false);
        fightGroup.SetUsable(true);
        fightGroup.TweenAlpha(1, FadeTime);
    }

    private static void Bind(List<ShipBattleActionButton> buttons, ShipBattleUnit unit)
    {
        for (var i = 0; i < buttons.Count; i++)
        {
            var hasAction = i < unit.actions.Count;
            buttons[i].Object.SetActive(hasAction);
            if (hasAction) buttons[i].Set(unit.actions[i], unit);
        }
    }

    private void ShowPlayerAction(ActionState action)
    {
        // The number changes when the bonus has flown there.
        var goal = playerDisplay.DisplayForStat(action.BonusType);
        var button = actionButtons.ElementAtOrDefault(action.Index);
        if (goal is null || button is null) playerDisplay.ThawStat(action.BonusType);
        else button.AnimateStats(goal.Transform.Position, () => playerDisplay.ThawStat(action.BonusType));

        playerPopover.Show(action.Action);
        if (Character.Get.FindCrew(action.Action.crewId) is { } crew)
        {
            playerCrewActor.PlayCrewAction(crew.FullBody, LanguageManager.Get("FiringEscapePods"));
            crew.PlayVOClip("action");
        }
        if (action.ShouldCutCamera && !_battle!.bossBattle) _scene!.StartCombatShot(_fight!.Advantage);
        TutorialStateMachineManager.Instance.FireEvent("ShipBattleAction", ("id", $"{_battle!.questId}"), ("index", $"{action.Index}"));
    }

    private void ShowEnemyAction(ActionState action)
    {
        enemyActions.ElementAtOrDefault(action.Index)?.AnimateEnemyAction();
        enemyPopover.Show(action.Action);
    }
}
