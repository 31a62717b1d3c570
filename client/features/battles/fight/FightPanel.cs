/*
 * Holds what fight screens share: the battle, its scene and its simulation, which OnExit drops
 * together. A derived panel sets _battle before it opens, since OnEnter reads it at once, and
 * later calls Begin with a loaded scene. Begin creates the simulation, connects its events to the
 * displays and binds the buttons. From then on button presses reach the simulation by index, and
 * its end arrives in the derived panel's Complete.
 */
using KelmSpace;
using ShipBattle;

/// <summary>A screen on which two ships fight: their bars, what both can do, and the numbers of shots that arrive.</summary>
public abstract class FightPanel : UIPanel
{
    protected readonly NewShipBattleUnitDisplay playerDisplay = null!;
    protected readonly NewShipBattleUnitDisplay enemyDisplay = null!;
    protected readonly CrewAvatarDisplay playerAvatar = null!;
    protected readonly List<ShipBattleActionButton> actionButtons = [];
    protected readonly List<ShipBattleActionButton> enemyActions = [];
    protected readonly ShipBattleAbilityPopover playerAbilityConfirm = null!;
    protected readonly ShipBattleAbilityPopover opponentAbilityConfirm = null!;
    protected readonly ShipBattleAttackTextManager attackTextManager = null!;

    protected Battle? _battle;
    protected BattleScene? _scene;
    /// <summary>
    /// Null until Begin has run, so a press before the fight does nothing.
    /// </summary>
    protected BattleSimulation? _fight;

    /// <summary>A short press on one of the player's buttons.</summary>
    public void OnActionClick(int index) => _fight?.TryStartAction(index);

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (index, button) in actionButtons.Index()) button.Pressed.Add(() => OnActionClick(index));
    }

    protected override void OnEnter()
    {
        var (battle, captain) = (_battle!, Character.Get);
        // It is fought in the space that lies below the map.
        SectorMapPanel.instance?.open = false;
        // The captured battle is compared with the field once the piece has loaded; after OnExit
        // the field is null or holds another battle, and the music isn't started.
        if (!UISoundMgr.IsMusicPlaying()) BattleMusic.Play(() => _battle == battle);
        playerAvatar.CrewAvatar = captain.crewAvatar;
        playerDisplay.SetName(captain.display_name);
        enemyDisplay.SetName(battle.opponentName);
        ShowUnits(battle);
        ClearActions();
    }

    protected override void OnExit()
    {
        StopRoutines();
        UISoundMgr.StopMusic(fade: true);
        ClearActions();
        if (_fight is not null) attackTextManager.RemoveDamageText();
        // Has to run before the fields are cleared below, since it needs both the scene and the
        // battle.
        _scene?.End(_battle!);
        playerDisplay.Clear();
        enemyDisplay.Clear();
        playerAvatar.Reset();
        (_scene, _fight, _battle) = (null, null, null);
    }

    /// <summary>Has both ships fight from now on.</summary>
    /// <param name="isEndless">Whether nobody looks at the clock.</param>
    protected BattleSimulation Begin(Battle battle, BattleScene scene, bool isEndless = false)
    {
        // Each call makes a new simulation, and the handlers below hang on it, so a second fight
        // in the same visit doesn't run them twice.
        var fight = new BattleSimulation(battle, Random.Shared, new(scene.PlayerShip, playerDisplay), new(scene.EnemyShip, enemyDisplay)) { IsEndless = isEndless };
        _fight = fight;
        // Each freeze needs its thaw, which SendBonus brings after the action.
        fight.PlayerActs.Add(action => playerDisplay.FreezeStat(action.BonusType));
        fight.PlayerActed.Add(ShowPlayerAction);
        fight.EnemyActed.Add(ShowEnemyAction);
        fight.Completed.Add(Complete);
        scene.Follow(fight);
        // Reads the field at each call instead of capturing the scene, so it gives null after
        // OnExit.
        attackTextManager.PlaceOf = player => _scene?.PlaceOf(player);
        attackTextManager.SetupDamageText(attackTextManager.Object);
        Bind(actionButtons, fight.Player);
        Bind(enemyActions, fight.Enemy);
        return fight;
    }

    /// <summary>One of the ships has won, or the time is over.</summary>
    protected abstract void Complete();

    protected virtual void ShowPlayerAction(ActionState action)
    {
        SendBonus(action);
        playerAbilityConfirm.Show(action, _fight!.Player);
        if (action.Action.isCrew) Character.Get.FindCrew(action.Action.crewId)?.PlayVOClip("action");
    }

    protected void ShowUnits(Battle battle)
    {
        playerDisplay.Set(battle.player!, battle.config!);
        enemyDisplay.Set(battle.enemy!, battle.config!);
    }

    protected void ClearActions()
    {
        foreach (var button in actionButtons.Concat(enemyActions))
        {
            button.Clear();
            button.Object.SetActive(false);
        }
        playerAbilityConfirm.Hide();
        opponentAbilityConfirm.Hide();
    }

    /// <summary>
    /// Button i stands for action i, which OnActionClick relies on. With five buttons and three
    /// actions the last two are hidden; actions beyond the last button get none.
    /// </summary>
    private static void Bind(List<ShipBattleActionButton> buttons, ShipBattleUnit unit)
    {
        for (var i = 0; i < buttons.Count; i++)
        {
            var hasAction = i < unit.actions.Count;
            buttons[i].Object.SetActive(hasAction);
            if (hasAction) buttons[i].Set(unit.actions[i], unit);
        }
    }

    private void ShowEnemyAction(ActionState action)
    {
        // An index beyond the buttons gives null, so only the button's animation is left out and
        // the popover still appears.
        enemyActions.ElementAtOrDefault(action.Index)?.AnimateEnemyAction();
        opponentAbilityConfirm.Show(action, _fight!.Enemy);
    }

    /// <summary>The number changes when the bonus has flown there.</summary>
    private void SendBonus(ActionState action)
    {
        var goal = playerDisplay.DisplayForStat(action.BonusType);
        var button = actionButtons.ElementAtOrDefault(action.Index);
        // Without a goal or a button no flight will end and call back, so the number is thawed at
        // once; otherwise it would stay frozen.
        if (goal is null || button is null) playerDisplay.ThawStat(action.BonusType);
        else button.AnimateStats(goal.Transform.Position, () => playerDisplay.ThawStat(action.BonusType));
    }
}
