using System.Collections;
using CorvaneEngine;
using Game.FleetBossBattles;
using Game.FleetBossBattles.UI;
using Game.FleetBossBattles.UI.Announcements;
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
        if (!Account.Instance.npe_complete || _battle is not { } battle) return;
        var message = battle.type switch
        {
            BattleType.Skirmish => "ResignSkirmishShipBattle",
            BattleType.Pvp => "ResignArenaShipBattle",
            BattleType.AttackOnFleetBoss => "ResignBossShipBattle",
            _ => "ResignShipBattle",
        };
        ConfirmationPopupPanel.Build().TTitle("Resign").TMessage(message)
            .CancelText(LanguageManager.Get("ShipBattleFightOn")).ConfirmText(LanguageManager.Get("ShipBattleResign")).Warn()
            .While(IsOngoing).OnConfirm(Resign).Show();
    }

    private async void Resign()
    {
        // It may have ended in the very moment of the answer.
        if (_battle is not { } battle || !IsOngoing()) return;
        var context = _context;
        Close();
        if (battle.type != BattleType.ClientTest && !ErrorPanel.TryHandleError(await ShipBattleMessages.Resign().SendAsync(lockUI: false))) context.OnCancel();
    }

    private void Complete()
    {
        ResetControls();
        fightGroup.SetUsable(false);
        fightGroup.TweenAlpha(0, FadeTime);
        foreach (var button in actionButtons.Concat(enemyActions)) button.Clear();
        if (_fight!.State == BattleState.Timeout) _scene!.ShowTimeout();
        StartRoutine(SayLastWords());
        _pendingPost = StartRoutine(PostLater());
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
        var (context, quest) = (_context, _questForAnalytics);
        var advice = BattleAdvice.For(_hasUsedAbilities);
        report ??= ShipBattleMessages.Complete(fight.Result, fight.BuildLog(), fight.Seconds);
        var reply = await report.SendAsync(lockUI: true);
        if (!reply.IsError)
        {
            Close();
            if (context is Context attack) ShowAttackOnBoss(reply, attack, fight.CollectStatistics());
            else ShowRewards(reply, battle, quest, context, fight, advice);
        }
        else if (reply.StatusCode == Refused)
        {
            ErrorPanel.DoStandardErrorUnlockUI(reply);
            Close();
        }
        else ErrorPanel.DoStandardErrorUnlockUI(reply, () => SendComplete(report));
    }

    /// <summary>The end of a boss is announced before what it has brought.</summary>
    private static void ShowAttackOnBoss(NetMsg.Response reply, Context attack, ShipBattle.Stats.BattleStatistics stats)
    {
        var (boss, answer) = (attack.Battle, Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply));
        var results = FleetBossBattlesRewardsPanel.Build().Rewards(answer.rewards).BattleStats(stats).Battle(boss).Difficulty(boss.Difficulty)
            .BossName(FleetBossBattlesRoot.Get().GetGroup(boss.GroupSymbol)?.Name).OnConfirm(attack.Resume);
        if (stats.enemy.PercentHullRemaining > 0) results.Show();
        else FleetBossBattlesAnnouncementPanel.ShowKillingBlow(boss, results.Show);
    }

    private static void ShowRewards(NetMsg.Response reply, Battle battle, Quest.ShipBattleQuest? quest, QuestContext context, BattleSimulation fight, string? advice)
    {
        var hasWon = fight.State == BattleState.PlayerWon;
        var answer = Ephemeral.DeserializeResponse<Rewards.EphemeralQuestResponse>(reply);
        if (context is SkirmishQuestContext skirmish)
        {
            EventRewardsPanel.OpenForSkirmish(hasWon, answer.rewards?.loot, skirmish.GameEvent);
            return;
        }
        var isArena = context is Pvp.ArenaContext;
        // After a duel the comparison of the ships stands in the place of the crew.
        var results = RewardsPanel.Build().Success(hasWon).Crew(isArena ? null : Character.Get.battleStations.ToArray()).FromQuestType(Quest.QuestType.ShipBattleQuest)
            .Rewards(answer.rewards).NarrativeText(answer.rewards?.text).LevelRewards(answer.levelUpRewards).OnConfirm(context.Resume).Advice(advice);
        var symbol = "";
        var isQuest = battle.type is BattleType.Quest or BattleType.Event;
        if (isQuest)
        {
            symbol = quest?.symbol ?? "";
            results.QuestId(battle.questId);
            if (hasWon)
            {
                AppsFlyerDelegate.TrackMissionCompleted(symbol);
                results.MasteryProgress(answer.masteryProgress, level => ReplayAtMastery(battle, context, level));
            }
        }
        if (isArena)
        {
            symbol = "pvp";
            var outcome = new Pvp.Results();
            reply.DeserializeInto("pvp", outcome);
            results.PvpResults(outcome).BattleStats(fight.CollectStatistics());
            if (hasWon) Account.Instance.SetRatePromptFlagIfEligible();
        }
        if (battle.questId != 0) results.OnSecondaryConfirm(() => ReplayAtMastery(battle, context, battle.masteryLevel));
        results.Show();
        FirebaseDelegate.TrackShipBattleEnd(symbol, hasWon);
        AppsFlyerDelegate.TrackShipBattleEnd(symbol, hasWon);
    }

    /// <summary>Opens the screen before the battle again, with the quest as it is now.</summary>
    private static async void ReplayAtMastery(Battle battle, QuestContext context, Quest.MasteryLevel masteryLevel)
    {
        var reply = await ShipBattleMessages.ReplayDescription(battle.questId).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) ShipBattleStartPanel.OpenForQuest(Quest.From<Quest.ShipBattleQuest>(reply), context, autostart: false, masteryLevel);
    }
}
