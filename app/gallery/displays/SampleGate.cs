using Engine;
using Game;

namespace App;

/// <summary>A button that two locks keep closed for a new captain.</summary>
public sealed class SampleGate : FeatureUnlockDisplayComposite
{
    protected override ISignal[] Changes => [Character.Get.LevelChanged];

    protected override IEnumerable<Lock> CreateLocks() => [CreateMinLevelLock(GamePlaces.Get<FleetPlace>().Feature!), CreateMinLevelLock(GamePlaces.Get<BossPlace>().Feature!)];
}
