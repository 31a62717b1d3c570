/// <summary>
/// Ties ContactSupportPanel to a place in the Menu area, order 50.
/// </summary>
public sealed class SupportPlace() : GamePlace(typeof(ContactSupportPanel), "support", "HomeSupport")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Menu, 50);
}
