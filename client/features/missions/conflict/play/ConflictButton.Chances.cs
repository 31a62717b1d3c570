/*
 * Fills in the part of the card that tells how one crew member would do. UpdateCardSlot calls
 * ShowChances, and only for somebody who can take the challenge; the mastery level comes from the
 * conflict that Show has stored. ShowChances writes the texts and has Span lay the success and
 * critical parts over the bar, while the share of failure is what stays free on the left. Go
 * passes a press on to the button of the whole card.
 */
namespace Conflict;

/// <remarks>How the chosen crew member would do: in numbers, and as a bar in which each outcome is as wide as it is likely.</remarks>
public sealed partial class ConflictButton
{
    private const float EvenChance = 0.5f;

    private readonly SceneObject chances = null!;
    private readonly Text successChanceTxt = null!;
    private readonly SceneObject criticalChance = null!;
    private readonly Text criticalChanceTxt = null!;
    private readonly Box successPart = null!;
    private readonly Box criticalPart = null!;
    private readonly Text reachTxt = null!;
    private readonly Button goBtn = null!;

    private void ShowChances(Crew crew)
    {
        var level = _conflict.mastery_level;
        var (success, critical) = challenge.CalculateSuccessChance(crew, level);
        // A moderate challenge is named by its odds: from 0.5 it reads as moderate, below that as
        // hard, in the same colour. Whatever is neither easy nor moderate counts as hopeless.
        var (key, color) = challenge.CalculateRelativeDifficulty(crew, level) switch
        {
            RelativeDifficulty.Easy => ("DifficultyEasy", "good"),
            RelativeDifficulty.Moderate when success >= EvenChance => ("DifficultyModerate", "warning"),
            RelativeDifficulty.Moderate => ("DifficultyHard", "warning"),
            _ => ("DifficultyHopeless", "bad"),
        };
        (difficultyLevelText.Key, difficultyLevelText.Color, successChanceTxt.Color) = (key, Theme.Color(color), Theme.Color(color));
        successChanceTxt.Value = success.ToString("P0", Text.Language);
        var hasCritical = challenge.CriticalThreshold > 0;
        criticalChance.SetActive(hasCritical);
        criticalChanceTxt.Value = critical.ToString("P0", Text.Language);
        var (_, low, high) = challenge.CalculationHelper(crew, level);
        reachTxt.SetTextLocalized("ConflictReach", crew.ShortName, FormatUtil.Range((int)low, (int)high));
        goBtn.SetMain(success > 0);
        // Zero without a critical threshold, so that the success part reaches the right end and
        // the critical one is hidden.
        var special = hasCritical ? critical : 0;
        // The critical chance is laid out as a share of the success. With 0.7 and 0.2, failure
        // takes 0 to 0.3, success 0.3 to 0.8 and critical 0.8 to 1.
        Span(successPart, 1 - success, 1 - special);
        Span(criticalPart, 1 - special, 1);
    }

    /// <summary>The whole card can be pressed. This says so.</summary>
    private void Go() => button.OnClick.Raise();

    private static void Span(Box part, float from, float to)
    {
        // A part without width is hidden, since the gap below would make its size negative.
        part.Object.SetActive(to > from);
        (part.Rect.AnchorMin, part.Rect.AnchorMax) = (new(from, 0), new(to, 1));
        // A thin gap parts it from the one before.
        (part.Rect.SizeDelta, part.Rect.AnchoredPosition) = (new(-3, 0), Vector2.Zero);
    }
}
