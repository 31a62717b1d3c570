using Game.FleetBossBattles.UI.Widgets;

namespace Game.FleetBossBattles.UI.Announcements;

/// <summary>The pictures of a boss for all moments that are announced.</summary>
public sealed class BossAnnouncementVariants : Component
{
    private readonly List<AnnouncementVariant> variants = [];

    public string GroupSymbol { get; set; } = "";
    public IReadOnlyList<AnnouncementVariant> Variants => variants;
}
