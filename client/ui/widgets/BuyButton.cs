/// <summary>A button that says what it does and what that costs.</summary>
public sealed class BuyButton : Component
{
    public void Set(string title, Cost? cost) { }
}
