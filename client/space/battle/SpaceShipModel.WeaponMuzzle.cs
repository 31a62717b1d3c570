namespace KelmSpace;

public sealed partial class SpaceShipModel
{
    /// <summary>Where a weapon fires from, and the way it points at rest.</summary>
    public sealed class WeaponMuzzle : Component
    {
        /// <summary>Whether it turns towards its target; until the shot has landed it can't fire again.</summary>
        public bool CanRotate { get; set; } = true;

        public Quaternion muzzleOrot { get; private set; } = Quaternion.Identity;

        /// <summary>Which of the ship's weapons it belongs to.</summary>
        public int weaponIndex { get; private set; }

        internal bool IsAtRest => Quaternion.Dot(Transform.LocalRotation, muzzleOrot) > 0.999999f;

        internal void Calibrate(int weapon) => (muzzleOrot, weaponIndex) = (Transform.LocalRotation, weapon);

        internal void Rest() => Transform.LocalRotation = muzzleOrot;
    }
}
