/// <summary>Some benefits of a VIP level below their heading.</summary>
public sealed class VipBenefitsItemSm : Component
{
    private Text benefitsTitleTxt = null!;

    public void Set(string titleKey, IEnumerable<(string Icon, string Text)> benefits)
    {
        benefitsTitleTxt.SetTextLocalized(titleKey);
        foreach (var (icon, text) in benefits) Templates.Create<VipBenefit>("VipBenefit", Object).Set(icon, text);
    }
}
