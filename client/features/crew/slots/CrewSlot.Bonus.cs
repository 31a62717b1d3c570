/// <remarks>An event can favour whoever is in the slot.</remarks>
public partial class CrewSlot
{
    private const double BonusFadeTime = 0.2;

    private CanvasGroup? bonusEffectGroup;
    private CanvasGroup? bonusTextGroup;
    private Text? bonusText;
    private UIPulse? bonusGlow;
    private Tween? _bonusFade;

    public Text? BonusText => bonusText;

    /// <summary>Shows the bonus, or hides it when it is there.</summary>
    public void ShowBonus()
    {
        if (bonusGlow is { IsPlaying: true })
        {
            HideBonus();
            return;
        }
        bonusEffectGroup?.Alpha = 1;
        bonusGlow?.StartPulse();
        HideBonusText();
        _bonusFade = bonusTextGroup?.TweenAlpha(1, BonusFadeTime);
    }

    public void HideBonus()
    {
        bonusEffectGroup?.Alpha = 0;
        bonusGlow?.StopPulse();
        HideBonusText();
    }

    private void HideBonusText()
    {
        _bonusFade?.Kill();
        bonusTextGroup?.Alpha = 0;
    }
}
