public static partial class CharacterMessages
{
    /// <summary>The portraits of <see cref="AvatarManifest"/>, without those that this player may not choose yet.</summary>
    public sealed class AvatarManifestResponse : ISerializable
    {
        private int _accountAgeInDays;
        private CrewAvatarSpec[] _avatars = [];

        public int AccountAgeInDays => _accountAgeInDays;
        public List<CrewAvatarSpec> Avatars { get; private set; } = [];

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("account_age_in_days", ref _accountAgeInDays);
            // The age must be read before this line, because IsOpen compares against it. When
            // SerializeArray returns false, the former list stays.
            if (s.SerializeArray("avatars", ref _avatars)) Avatars = [.. _avatars.OfType<CrewAvatarSpec>().Where(IsOpen)];
        }

        /// <summary>
        /// A required entitlement that is missing closes the avatar whatever the age. After that,
        /// either age or the override is enough: with 30 days asked and an account of 10, only a
        /// granted override opens it.
        /// </summary>
        private bool IsOpen(CrewAvatarSpec avatar)
        {
            var entitlements = Account.Instance.entitlements;
            if (avatar.HasRequiredEntitlement && !entitlements.HasGranted(avatar.RequireEntitlement!)) return false;
            return _accountAgeInDays >= avatar.UnlockAfterAccountDaysOld
                || avatar.HasOverrideEntitlement && entitlements.HasGranted(avatar.OverrideEntitlement!);
        }
    }
}
