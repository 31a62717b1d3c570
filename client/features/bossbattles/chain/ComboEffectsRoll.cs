/*
 * Shows the strength of a chain effect on a scale, either at rest or as a run of random values
 * that ends on the drawn one. SetCurrentState stores the range that the blips, the texts and the
 * arrow read, so Show calls it before it starts the inherited roll.
 */
using System.Globalization;

namespace Game.FleetBossBattles.UI;

/// <summary>Strengths of an effect that run by on a scale, until the one that the server has drawn.</summary>
public sealed class ComboEffectsRoll : Conflict.ConflictChallengeRoll
{
    private const int MostDraws = 5, MostDecimals = 6;

    private readonly SceneObject arrow = null!;
    private readonly Image arrowImage = null!;
    private FleetBossBattlesComboEffect? effect;
    private float _least, _most, _actual, _previous;
    private int roundingPrecision;

    public Color animatingArrowColor { get; set; } = Color.White;
    public Color finalArrowColor { get; set; } = Color.White;

    /// <summary>Shows an effect at rest.</summary>
    public void SetCurrentState(FleetBossBattlesComboEffect shown)
    {
        effect = shown;
        (_least, _most, _actual) = (shown.MinValue * shown.Multiplier, shown.MaxValue * shown.Multiplier, shown.Value * shown.Multiplier);
        // Counts the decimals of the most precise of the three numbers, so 0.5, 1.25 and 1 give 2.
        roundingPrecision = new[] { _least, _most, _actual }.Max(static number => number.ToString(CultureInfo.InvariantCulture).Split('.').ElementAtOrDefault(1)?.Length ?? 0);
        (group.Alpha, arrowImage.Color) = (1, finalArrowColor);
        ShowRange();
        value.Value = shown.GetFormattedValue(_actual);
        MoveArrow(_actual);
    }

    public void Show(FleetBossBattlesComboEffect shown, Action onComplete)
    {
        SetCurrentState(shown);
        // Without a range there is nothing to roll, so completion is reported at once.
        if (AreEqual(_least, _most))
        {
            onComplete();
            return;
        }
        arrowImage.Color = animatingArrowColor;
        Show(0, 0, 0, slider: null, sliderValueToAdd: 0, () => onComplete());
        // Follows the base call, which only gets zeros, so that the range texts hold this effect's
        // values.
        ShowRange();
    }

    protected override void ShowNextBlip()
    {
        var isLast = blipIndex >= numberOfBlips;
        var shown = _actual;
        // Draws up to five times to avoid the same number twice running; the last blip skips this
        // and keeps _actual.
        for (var draw = 0; draw < MostDraws && !isLast; draw++)
        {
            shown = Chance.Range(_least, _most);
            if (!AreEqual(shown, _previous)) break;
        }
        _previous = shown;
        MoveArrow(shown);
        // MathF.Round throws above six digits, hence the cap.
        value.Value = MathF.Round(shown, Math.Min(roundingPrecision, MostDecimals)).ToString(Text.Language);
        UISoundMgr.PlayClip(Sounds.Find("tab"));
    }

    protected override void ShowFinalValue() => Skip();

    /// <summary>
    /// The tolerance is relative, so 1000 and 1000.0005 are equal; the tiny floor lets two zeros
    /// pass the strict comparison.
    /// </summary>
    private static bool AreEqual(float a, float b) => MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    private void ShowRange() => (bottomRangeText.Value, topRangeText.Value) = (effect!.GetFormattedValue(_least), effect.GetFormattedValue(_most));

    private void MoveArrow(float at)
    {
        // An empty range would divide by zero, so the arrow goes to the middle. Otherwise 12
        // between 10 and 20 gives 0.2.
        var share = AreEqual(_least, _most) ? 0.5f : Math.Clamp((at - _least) / (_most - _least), 0, 1);
        (arrow.Rect.AnchorMin, arrow.Rect.AnchorMax) = (arrow.Rect.AnchorMin with { X = share }, arrow.Rect.AnchorMax with { X = share });
    }
}
