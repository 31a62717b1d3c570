using CorvaneEngine;
using Game.FleetBossBattles;
using Game.FleetBossBattles.UI;

/// <summary>The screen of a boss while the fleet fights it, when news of an attack come in.</summary>
public static class BossNews
{
    private const int Attacks = 20;

    /// <summary>Milliseconds that the news take of a frame, then the reply that follows them, until the screen shows both. Without the driver's work.</summary>
    public static double Measure() => Veteran.Measure(static () =>
    {
        Scenes.Load("FleetBossBattlesBossInfoPanel");
        Loop.Step(1 / 60.0);
        var panel = SceneTree.FindAll<FleetBossBattlesBossInfoPanel>().Single();
        panel.OpenSample();
        for (var i = 0; i < 60; i++) Loop.Step(1 / 60.0);
        if (!panel.isEntered) throw new InvalidOperationException("The boss cannot be seen");

        var boss = FleetBossBattlesRoot.Get().Battles.First(battle => battle.IsActive);
        var news = new NotificationMsg(new Dictionary<string, object?>
        {
            ["context"] = "FLEET_BOSS_BATTLE.ATTACK_PERFORMED", ["messageParams"] = new List<object?> { $"{boss.DescriptionId}", "7", "1000" },
        });
        var hasCome = false;
        void Come() => hasCome = true;
        Records<FleetBossBattlesRoot>.Changed.Add(Come);
        var times = Enumerable.Range(0, Attacks).Select(_ =>
        {
            hasCome = false;
            var time = Timing.Milliseconds(() => GameNotificationChat.Notification.ProcessReceived(null!, news));
            // What is drawn while the reply is on its way has nothing to do with it.
            var last = 0.0;
            while (!hasCome) last = Timing.Milliseconds(() => Loop.Step(1 / 60.0));
            return time + last;
        }).Median();
        Records<FleetBossBattlesRoot>.Changed.Remove(Come);
        return times;
    });
}
