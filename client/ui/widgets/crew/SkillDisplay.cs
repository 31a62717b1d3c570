/// <summary>A skill of a crew member: its value, and how far it can go up and down.</summary>
public sealed class SkillDisplay : Component
{
    private const double NextNumber = 0.3;
    private const double Flash = 0.3;

    private Image? skillImg;
    private Text? valueTxt;
    private Text? typeTxt;
    private Text? maxProfTxt;
    private Text? minProfTxt;
    private Particles? setParticle;

    /// <summary>
    /// Begins at -1 so that a first 0 differs from it and is written; Show leaves the label alone
    /// when the number is the same.
    /// </summary>
    private int _value = -1;
    private int _maxProf = -1;
    private int _minProf = -1;

    public Skill skill { get; private set; }

    /// <summary>Shows the long name of the skill in place of the short one.</summary>
    public bool useFullSkillString { get; set; }

    public int Value { get => _value; set => Show(ref _value, value, valueTxt); }
    public int MaxProficiency { get => _maxProf; set => Show(ref _maxProf, value, maxProfTxt); }
    public int MinProficiency { get => _minProf; set => Show(ref _minProf, value, minProfTxt); }

    public Color ValueColor { set => valueTxt?.Color = value; }

    public bool HasProficiencyDisplay => maxProfTxt is not null || minProfTxt is not null;

    public void Set(SkillEntry entry) => Set(entry.skill, (int)entry.value);

    public void Set(Skill shown, int value)
    {
        Set(shown);
        Value = value;
    }

    public void Set(Skill shown, SkillValue? value)
    {
        Set(shown);
        // A fresh SkillValue replaces null, so the numbers of the skill shown before do not
        // linger; SetProficiency itself would return and keep them.
        SetProficiency(shown, value ?? new());
    }

    public void Set(Skill shown)
    {
        skill = shown;
        typeTxt?.Key = SkillUtil.KeyOf(shown, useFullSkillString);
        if (skillImg is not null) (skillImg.Sprite, skillImg.Color) = (SkillSpriteSet.FindSkillIcon(shown), SkillSpriteSet.FindSkillColor(shown));
    }

    /// <summary>Shows the average value of the skill.</summary>
    public void SetAsCoreAndProfAvg(SkillValue value, SkillEntry entry) => Set(entry.skill, value.Average);

    public void SetProficiency(Skill shown, SkillValue? value)
    {
        if (value is null) return;
        (Value, MaxProficiency, MinProficiency) = (value.core, value.range_max, value.range_min);
    }

    /// <summary>Counts to new numbers, one after the other, and makes each that has changed light up.</summary>
    public Sequence AnimateValueTo(SkillValue value, double seconds) => AnimateValueTo(value.core, value.range_max, value.range_min, seconds);

    /// <inheritdoc cref="AnimateValueTo(SkillValue, double)"/>
    public Sequence AnimateValueTo(int core, double seconds) => AnimateValueTo(core, MaxProficiency, MinProficiency, seconds);

    /// <inheritdoc cref="AnimateValueTo(SkillValue, double)"/>
    public Sequence AnimateValueTo(int core, int max, int min, double seconds)
    {
        // Each changed number gets its own place in one sequence. With seconds at 1 and all three
        // changed, the counts begin at 0, 0.3 and 0.6, so they overlap; if the maximum is
        // unchanged, the minimum begins at 0.3 instead.
        var sequence = new Sequence();
        var start = 0.0;
        void Count(int from, int to, Action<int> show, Text? label)
        {
            if (from == to) return;
            // Writes from back on each step, so the getter follows the count, and goes through the
            // property, which keeps the stored number and the label together.
            sequence.Insert(start, Tween.To(() => from, value => show(from = value), to, seconds).OnStart(() => setParticle?.Play()));
            if (label is not null)
            {
                // Begins when this count ends and takes two passes of 0.3, out to orange and back
                // to the label's own colour.
                sequence.Insert(start + seconds, label.TweenColor(UIConfig.UIColor.Orange, Flash).Loop(2, LoopType.ThereAndBack));
                sequence.Insert(start + seconds, label.Transform.TweenScale(Vector3.One * 2, Flash).Loop(2, LoopType.ThereAndBack));
            }
            // Reached only for a number that changed, so the others leave no gap.
            start += NextNumber;
        }
        Count(Value, core, value => Value = value, valueTxt);
        Count(MaxProficiency, max, value => MaxProficiency = value, maxProfTxt);
        Count(MinProficiency, min, value => MinProficiency = value, minProfTxt);
        return sequence;
    }

    private static void Show(ref int shown, int value, Text? label)
    {
        if (shown == value) return;
        // Kept even without a label, so the properties can be read and AnimateValueTo knows where
        // to count from.
        shown = value;
        label?.Value = FormatUtil.FormatAmount(value);
    }
}
