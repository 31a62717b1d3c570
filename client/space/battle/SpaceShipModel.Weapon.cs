namespace KelmSpace;

public sealed partial class SpaceShipModel
{
    /// <summary>A weapon system, with a muzzle at each place where it fires from.</summary>
    public sealed class Weapon : Component
    {
        public List<WeaponMuzzle> weaponMuzzles = [];

        public BattleWeaponType weaponType { get; set; } = BattleWeaponType.Blaster;

        /// <summary>The template of its projectile, and of the one that abilities fire.</summary>
        public string? bullet { get; set; }
        public string? superBullet { get; set; }

        /// <summary>How far ahead of a muzzle a target has to be.</summary>
        public float firingAngle { get; set; }

        /// <summary>How often its muzzles are chosen.</summary>
        public int weight { get; set; } = 1;

        /// <summary>How many shots each muzzle gives for an ability, and the seconds between them. Each may come later by up to the variance.</summary>
        public int superFireCount { get; set; }
        public float superFireInterval { get; set; }
        public float superFireVariance { get; set; }

        internal string? BulletFor(WeaponHit hit) => hit.useSuper && superBullet is not null ? superBullet : bullet;
    }
}
