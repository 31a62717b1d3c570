/// <summary>Something that a <see cref="StyledComboBox"/> offers, and what it is drawn with.</summary>
public abstract class StyledItem : Component
{
    public virtual void Populate(object shown) { }
    public virtual Button? GetButton() => null;
    public virtual Text? GetText() => null;
    public virtual WebSprite? GetImage() => null;
}
