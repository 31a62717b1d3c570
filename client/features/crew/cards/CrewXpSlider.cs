/// <summary>
/// The level of a crew member and the way to the next one; with the look of the continuum, its points and the way to the next
/// slot. Gains and new levels can be shown as they happen: the other files.
/// </summary>
public sealed partial class CrewXpSlider : Component
{
    private ProgressBar slider = null!;
    private Text levelTxt = null!;
    private Text? maxLevelTxt;
    private Text? xpTxt;
    private SceneObject? zentritBackSlider;
    private Text? levelUpTxt;
    private CanvasGroup? levelUpGroup;
    private CanvasGroup? bonusGroup;
    private Particles? barParticles;
    private Particles? levelUpParticles;
    private Particles? bonusParticles;

    private int level = -1;
    private int maxLevel = -1;

    public Color stSliderColor { get; set; } = Color.White;
    public Color zentritSliderColor { get; set; } = Color.White;
    public Color zentritTextColor { get; set; } = Color.White;

    public int Level { get => level; set => Show(ref level, value, levelTxt); }
    public int MaxLevel { get => maxLevel; set => Show(ref maxLevel, value, maxLevelTxt); }

    private Color FillColor { set => (slider.FillColor, slider.FillTo) = (value, value); }

    public void Set(int shownLevel, float value, float minimum, float maximum)
    {
        UpdateStyle(UIPanelStyle.PanelStyle.Standart);
        SetRange(value, minimum, maximum);
        Level = shownLevel;
    }

    public void SetZentrits(int shownLevel, float value, int currentSlot, float minimum, float maximum)
    {
        UpdateStyle(UIPanelStyle.PanelStyle.Continuum);
        SetRange(value, minimum, maximum);
        Level = shownLevel;
        levelTxt.Value = FormatUtil.FormatAmount(currentSlot);
    }

    /// <summary>What stands beside the bar, in place of its value.</summary>
    public void SetText(string text) => xpTxt?.Value = text;

    public void UpdateStyle(UIPanelStyle.PanelStyle style)
    {
        var isContinuum = style == UIPanelStyle.PanelStyle.Continuum;
        xpTxt?.Color = isContinuum ? zentritTextColor : UIConfig.UIColor.White;
        FillColor = isContinuum ? zentritSliderColor : stSliderColor;
        zentritBackSlider?.SetActive(isContinuum);
        levelUpTxt?.Key = isContinuum ? "NewSlotUnlocked" : "LevelUp";
    }

    public void Reset()
    {
        ResetLevelUp();
        bonusGroup?.Alpha = 0;
        bonusParticles?.Stop();
        DoBarSparkles(false);
    }

    public void ResetLevelUp()
    {
        levelUpGroup?.Alpha = 0;
        levelUpParticles?.Stop();
    }

    public void DoBarSparkles(bool on)
    {
        if (on) barParticles?.Play();
        else barParticles?.Stop();
    }

    protected override void OnCreated() => Reset();

    // Whoever has nothing left to reach has a full bar.
    private void SetRange(float value, float minimum, float maximum)
    {
        slider.Value = maximum > minimum ? (value - minimum) / (maximum - minimum) : 1;
        if (maximum > minimum) xpTxt?.Value = $"{FormatUtil.FormatAmount((long)(value - minimum))} / {FormatUtil.FormatAmount((long)(maximum - minimum))}";
        else xpTxt?.Value = "";
    }

    private static void Show(ref int shown, int value, Text? label)
    {
        if (shown == value) return;
        shown = value;
        label?.Value = FormatUtil.FormatAmount(value);
    }
}
