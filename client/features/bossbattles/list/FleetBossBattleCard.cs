/*
 * Fills the parts that all boss cards share: name, difficulty, stars, colours and picture. Derived
 * cards extend Init, calling this one first so that battle is set, and then add their own
 * description and button state.
 */
using Game.FleetBossBattles.UI.Widgets;

namespace Game.FleetBossBattles.UI;

/// <summary>A boss in one difficulty.</summary>
public abstract class FleetBossBattleCard : Component
{
    private readonly Text bossName = null!;
    private readonly Text difficultyName = null!;
    private readonly WebSprite image = null!;
    private readonly Box frame = null!;
    private readonly DifficultyStars difficultyStars = null!;
    protected readonly Text description = null!;
    protected readonly Button actionButton = null!;

    protected FleetBossBattle? battle { get; private set; }

    /// <summary>Whether it stands before all others.</summary>
    public bool IsFirst { get; set; }

    public virtual void Init(FleetBossBattle shown)
    {
        battle = shown;
        var (difficulty, color) = (shown.Difficulty, shown.Difficulty?.Color ?? Color.White);
        difficultyStars.Display(difficulty);
        bossName.Value = FleetBossBattlesRoot.Get().GetGroup(shown.GroupSymbol)?.Name ?? "";
        difficultyName.Value = difficulty?.Name ?? "";
        (difficultyName.Color, frame.EdgeColor, frame.EdgeTo) = (color, color, color.WithAlpha(0.25f));
        // The file name may hold a {0} for the difficulty's tier: "boss_{0}" with tier 3 gives
        // "boss_3", and a missing difficulty gives 0. Without a file there is no picture.
        image.ImageRef = shown.CardIcon?.file is { } file ? new(file.Replace("{0}", $"{difficulty?.Tier ?? 0}", StringComparison.Ordinal), shown.CardIcon.spriteAtlasInfo) : null;
    }

    /// <summary>The server writes line breaks as two letters.</summary>
    protected static string WithBreaks(string? text) => text?.Replace("\\n", "\n", StringComparison.Ordinal) ?? "";
}
