namespace CorvaneEngine;

public sealed partial class PlayerEnvironment
{
    /// <summary>How often an advertising campaign offers a video.</summary>
    public sealed class VideoAdRate : ISerializable
    {
        public float chance;
        public int period_minutes;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("chance", ref chance);
            s.Serialize("period_minutes", ref period_minutes);
        }
    }

    /// <summary>How many notices the home screen shows in a row, and the pause after them.</summary>
    public sealed class HudPopupQueueConfig : ISerializable
    {
        public int maxSequentialPopups;
        public int popupCooldownSeconds;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("max_sequential_popups", ref maxSequentialPopups);
            s.Serialize("popup_cooldown_seconds", ref popupCooldownSeconds);
        }
    }

    public sealed class LimitedTimeOffersV2Config : ISerializable
    {
        public bool forcePopupAtLogin;

        public void Serialize(IStreamSerializer s) => s.Serialize("force_popup_at_login", ref forcePopupAtLogin);
    }
}
