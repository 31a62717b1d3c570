/*
 * Makes the boss battles panel a place that exists while the feature isn't locked; Open shows it
 * to fleet members and explains fleets to others.
 */
using Game;
using Game.FleetBossBattles.UI;

public sealed class BossPlace() : GamePlace(typeof(FleetBossBattlesPanel), feature: "gf_fleet_boss_battles", lockText: "FleetBossBattlesOpenLevelErrorText")
{
    public override IReadOnlyList<string> Tasks => ["fleet_boss_battle"];

    public override bool Exists => !FeatureUnlocks.IsFleetBossBattlesLocked();

    public override void Open(Action? back)
    {
        if (Account.Instance.InFleet) base.Open(back);
        else FleetBossBattlesUnlockDisplayComposite.ExplainFleet();
    }
}
