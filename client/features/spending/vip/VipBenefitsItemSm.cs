/// <summary>Some benefits of a VIP level below their heading.</summary>
public sealed class VipBenefitsItemSm : Component
{
    private Text benefitsTitleTxt = null!;
    private Text benefitsDescTxt = null!;

    public void Set(string titleKey, string benefits)
    {
        benefitsTitleTxt.SetTextLocalized(titleKey);
        benefitsDescTxt.Value = benefits;
    }
}
