/// <summary>One thing that a VIP level brings.</summary>
public sealed class VipBenefit : Component
{
    private Image icon = null!;
    private Text benefitsDescTxt = null!;

    public void Set(string sprite, string text) => (icon.Sprite, benefitsDescTxt.Value) = (Sprites.Get(sprite), text);
}
