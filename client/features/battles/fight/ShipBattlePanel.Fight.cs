using KelmSpace;
using ShipBattle;

/// <remarks>The fight, frame by frame.</remarks>
public sealed partial class ShipBattlePanel
{
    private const double FadeTime = 0.2;
    private const int CryCount = 4;

    private readonly List<ShipBattleActionButton> actionButtons = [];
    private readonly List<ShipBattleActionButton> enemyActions = [];
    private readonly BattleTimer timer = null!;
    private readonly ShipBattleAbilityPopover playerPopover = null!;
    private readonly ShipBattleAbilityPopover enemyPopover = null!;
    private readonly ShipBattleCrewActor playerCrewActor = null!;
    private BattleAdvantage _lastAdvantage;
    private bool _hasUsedAbilities;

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
        // Nobody waits at the other end while the player thinks.
        if (UIMgr.Instance.IsAsking) return;
        fight.Update(Clock.Delta);
        // The last step may have ended it.
        if (!fight.IsOngoing) return;
        timer.Show(fight.SecondsRemaining);
        _scene!.ShowShields(fight);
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
        scene.Follow(_fight);
        attackTexts.PlaceOf = player => _scene?.PlaceOf(player);
        attackTexts.SetupDamageText(attackTexts.Object);
        Bind(actionButtons, _fight.Player);
        Bind(enemyActions, _fight.Enemy);
        timer.Start(battle.timeLimit);
        (_lastAdvantage, _hasUsedAbilities) = (_fight.Advantage, false);
        _prevShields = _fight.Player.Shields;
        closeBtn.Object.SetActive(Account.Instance.npe_complete);
        skipBtn.Object.SetActive(false);
        fightGroup.SetUsable(true);
        fightGroup.TweenAlpha(1, FadeTime);
    }

    internal static void Bind(List<ShipBattleActionButton> buttons, ShipBattleUnit unit)
    {
        for (var i = 0; i < buttons.Count; i++)
        {
            var hasAction = i < unit.actions.Count;
            buttons[i].Object.SetActive(hasAction);
            if (hasAction) buttons[i].Set(unit.actions[i], unit);
        }
    }

    /// <summary>The number changes when the bonus has flown there.</summary>
    internal static void SendBonus(ActionState action, List<ShipBattleActionButton> buttons, NewShipBattleUnitDisplay display)
    {
        var goal = display.DisplayForStat(action.BonusType);
        var button = buttons.ElementAtOrDefault(action.Index);
        if (goal is null || button is null) display.ThawStat(action.BonusType);
        else button.AnimateStats(goal.Transform.Position, () => display.ThawStat(action.BonusType));
    }

    private void ShowPlayerAction(ActionState action)
    {
        _hasUsedAbilities = true;
        SendBonus(action, actionButtons, playerDisplay);
        playerPopover.Show(action, _fight!.Player);
        if (Character.Get.FindCrew(action.Action.crewId) is { } crew)
        {
            playerCrewActor.PlayCrewAction(crew.FullBody, CryOf(action));
            crew.PlayVOClip("action");
        }
        else playerCrewActor.ResetCrewAction();
        if (action.ShouldCutCamera && !_battle!.bossBattle) _scene!.StartCombatShot(_fight!.Advantage);
        TutorialStateMachineManager.Instance.FireEvent("ShipBattleAction", ("id", $"{_battle!.questId}"), ("index", $"{action.Index}"));
    }

    /// <summary>It suits what is done, and no two of the crew say the same.</summary>
    private string CryOf(ActionState action)
    {
        var before = _fight!.Player.actions.Count(other => other.Index < action.Index && other.Action.isCrew && other.BonusType == action.BonusType);
        return LanguageManager.Get($"BattleCry{action.BonusType}{before % CryCount + 1}");
    }

    private void ShowEnemyAction(ActionState action)
    {
        enemyActions.ElementAtOrDefault(action.Index)?.AnimateEnemyAction();
        enemyPopover.Show(action, _fight!.Enemy);
    }
}
