namespace Game.FleetBossBattles
{
    /// <summary>The moments of a battle that are announced.</summary>
    public enum AnnouncementEvent
    {
        BattleStarted,
        ComboActivated,
        BossSurvived,
        BossDestroyed,
    }
}

namespace Game.FleetBossBattles.UI.Widgets
{
    /// <summary>How a boss looks at one moment, and what is said then.</summary>
    public sealed class AnnouncementVariant : Component
    {
        public AnnouncementEvent Event { get; set; }
        public string TitleKey { get; set; } = "";
        public string MessageKey { get; set; } = "";
        public string ActionKey { get; set; } = "Continue";
    }
}
