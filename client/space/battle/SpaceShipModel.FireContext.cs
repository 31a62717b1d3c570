/*
 * Carries one shot from muzzle to impact and is then used for another. Aim fills it and shows the
 * flash; Launch gives the projectile its route and callbacks, at once if there is no delay,
 * otherwise when the holder calls it after LaunchTime. The projectile reports back through
 * OnBeginHit and OnFinished, and End clears up and puts the context on the ship's spare stack.
 */
namespace KelmSpace;

public sealed partial class SpaceShipModel
{
    /// <summary>A shot from the flash at its muzzle until it is gone. Ships use theirs again and again.</summary>
    private sealed class FireContext
    {
        private readonly SpaceShipModel self;
        private readonly Action _beginHit, _finished;

        /// <summary>
        /// The two delegates are made once here, so that later shots can hand them out without
        /// allocating.
        /// </summary>
        public FireContext(SpaceShipModel ship) => (self, _beginHit, _finished) = (ship, OnBeginHit, OnFinished);

        public WeaponMuzzle weaponMuzzle { get; private set; } = null!;
        public Weapon curWeapon { get; private set; } = null!;
        public SpaceShipModel target { get; private set; } = null!;
        public WeaponHit weaponHit { get; private set; } = null!;

        /// <summary>Where it will land.</summary>
        public Transform targetTrans { get; private set; } = null!;
        public Projectile bullet { get; private set; } = null!;
        public SceneObject? muzzFlash { get; private set; }

        /// <summary>When the projectile leaves the muzzle. Until then it waits there unseen.</summary>
        public double LaunchTime { get; private set; }
        public bool IsLaunched { get; private set; }

        public void Aim(WeaponMuzzle muzzle, Weapon weapon, SpaceShipModel at, WeaponHit hit, Transform point, Projectile projectile)
        {
            (weaponMuzzle, curWeapon, target, weaponHit, targetTrans, bullet) = (muzzle, weapon, at, hit, point, projectile);
            (IsLaunched, LaunchTime) = (false, Clock.Time + projectile.fireDelay);
            if (projectile.muzzleFlash is { } flash)
            {
                muzzFlash = ObjectPool.Spawn(flash, muzzle.Transform.Position, muzzle.Transform.Rotation, kPoolName)!;
                // Hung on the muzzle, so that the flash moves along with the ship.
                muzzFlash.SetParent(muzzle.Object, keepWorld: true);
                muzzFlash.Get<Space.LightBurst>()?.Tint = self.weaponColor;
            }
            // Comes last, because Launch reads the fields set above.
            if (projectile.fireDelay <= 0) Launch();
        }

        /// <summary>
        /// Reads the muzzle's place now rather than in Aim, since the ship may have moved during
        /// the delay.
        /// </summary>
        public void Launch()
        {
            IsLaunched = true;
            (bullet.Transform.Position, bullet.Transform.Rotation) = (weaponMuzzle.Transform.Position, weaponMuzzle.Transform.Rotation);
            (bullet.source, bullet.destination) = (weaponMuzzle.Transform, targetTrans);
            (bullet.Tint, bullet.IsStrong) = (self.weaponColor, weaponHit.critical);
            (bullet.OnBeginHit, bullet.OnFinished) = (_beginHit, _finished);
            // Only after source and destination are set, which the projectile relies on here.
            bullet.OnFireStart();
            self.weaponAudio?.PlayOnce(bullet.soundFire);
        }

        public void OnCameraCut()
        {
            // Before the launch the projectile has no route yet that a cut could upset.
            if (IsLaunched) bullet.OnCameraCut();
        }

        /// <summary>Takes everything of the shot away, wherever it is, and lets the muzzle rest.</summary>
        public void End()
        {
            (bullet.source, bullet.destination) = (null, null);
            Recycle(bullet.Object);
            Recycle(targetTrans.Object);
            Recycle(muzzFlash);
            // Aim leaves this field alone when a projectile has no flash; without the reset, the
            // next End would recycle the old one again.
            muzzFlash = null;
            // The muzzle may have been destroyed while the shot was still flying.
            if (!weaponMuzzle.IsDestroyed) weaponMuzzle.Rest();
            self._spareContexts.Push(this);
        }

        private void OnBeginHit()
        {
            // A target can vanish during the flight. The impact is then skipped, but OnFinished
            // still ends the shot.
            if (target.IsDestroyed) return;
            target.OnHitByWeapon?.Invoke(curWeapon.weaponType, weaponHit, target);
            self.ShowImpact(this);
        }

        private void OnFinished()
        {
            // Remove succeeds only once per shot, so a late or repeated call can't push the
            // context onto the spare stack twice and let two shots share it.
            if (self._fireContexts.Remove(this)) End();
        }
    }
}
