namespace KelmSpace;

public sealed partial class SpaceShipModel
{
    /// <summary>A shot that is to be fired.</summary>
    /// <param name="weaponType">The weapons that may fire it.</param>
    /// <param name="timeStamp">In how many seconds it is tried.</param>
    public readonly record struct WeaponShot(WeaponHit hit, BattleWeaponType weaponType = BattleWeaponType.All, float timeStamp = 0)
    {
        private readonly int _id = hit.id;

        /// <summary>Records of hits are used again. A shot that found no muzzle for so long is dropped.</summary>
        public bool IsStale => hit.id != _id;
    }
}
