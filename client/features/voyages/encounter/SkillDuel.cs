/*
 * Draws the ranges of both contestants for one skill as two bars on a common scale. Show decides
 * which side is ahead and calls Place for each; Place sets texts and colours and starts a slide,
 * and Stretch moves the bar and its labels at every step of it. Side 0 is the player and side 1
 * the opponent in all the lists.
 */
namespace Voyages;

/// <summary>A skill that a contest asks for, with what both can roll on one scale: further right is better.</summary>
public sealed class SkillDuel : Component
{
    private const double SlideTime = 0.3;

    private readonly SkillDisplay skill = null!;
    private readonly List<Box> bars = [];
    private readonly List<Text> minTxts = [];
    private readonly List<Text> maxTxts = [];

    /// <summary>
    /// The extent drawn last for each side, without the margin. Stretch writes it at each step, so
    /// a slide that is cut short continues from where the bar stands.
    /// </summary>
    private readonly (float Min, float Max)[] _shown = new (float, float)[2];

    public Skill Skill => skill.skill;

    /// <summary>Where the scales end on both sides.</summary>
    public float Margin { get; set; } = 70;

    public void Set(Skill asked) => skill.Set(asked);

    /// <param name="own">Nothing while nobody is chosen.</param>
    /// <param name="highest">The end of the scale.</param>
    public void Show((int Min, int Max)? own, Color ownColor, (int Min, int Max) enemy, int highest)
    {
        // Comparing the sums is the same as comparing the averages. A tie goes to the enemy: 100
        // to 300 against 150 to 250 is 400 on both sides, so the enemy's bar glows. With nobody
        // chosen neither does.
        Place(0, own, ownColor, highest, own is { } range && range.Min + range.Max > enemy.Min + enemy.Max);
        Place(1, enemy, Theme.Color("bad"), highest, own is { } other && other.Min + other.Max <= enemy.Min + enemy.Max);
    }

    private void Place(int side, (int Min, int Max)? range, Color color, int highest, bool isAhead)
    {
        var (bar, min, max) = (bars[side], minTxts[side], maxTxts[side]);
        var isSeen = range is not null;
        foreach (var part in (ReadOnlySpan<Component>)[bar, min, max]) part.Object.SetActive(isSeen);
        if (range is not { } shown) return;
        (min.Value, max.Value) = (FormatUtil.FormatAmount(shown.Min), FormatUtil.FormatAmount(shown.Max));
        min.Color = max.Color = shown.Max == 0 ? UIConfig.UIColor.LightGray.WithAlpha(0.6f) : Color.White;
        (bar.Color, bar.To) = (color.WithAlpha(0.8f), Color.Lerp(color, Color.White, 0.3f));
        bar.Glow = isAhead ? 16 : 0;
        bar.GlowColor = color.WithAlpha(0.6f);

        Tweens.Kill(bar);
        var room = Rect.Width - 2 * Margin;
        // With a width of 540 and margins of 70 the room is 400. On a scale up to 1000, a range of
        // 200 to 500 then runs from 80 to 200, so the bar starts at 150 and is 120 wide.
        var (from, to) = (_shown[side], (Min: room * shown.Min / highest, Max: room * shown.Max / highest));
        var way = 0f;
        Tween.To(bar, _ => way, (_, share) => Stretch(side, float.Lerp(from.Min, to.Min, way = share), float.Lerp(from.Max, to.Max, share)), 1, SlideTime).Ease(Ease.OutCubic);
    }

    private void Stretch(int side, float min, float max)
    {
        _shown[side] = (min, max);
        var (bar, left) = (bars[side].Rect, Margin + min);
        bar.AnchoredPosition = bar.AnchoredPosition with { X = left };
        // A range whose ends meet still leaves a visible sliver.
        bar.Width = Math.Max(4, max - min);
        minTxts[side].Rect.AnchoredPosition = minTxts[side].Rect.AnchoredPosition with { X = left - minTxts[side].Rect.Width - 10 };
        maxTxts[side].Rect.AnchoredPosition = maxTxts[side].Rect.AnchoredPosition with { X = left + bar.Width + 10 };
    }
}
