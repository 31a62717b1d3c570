/// <summary>
/// Puts a component on the home screen that is more than a button. It is made from the template of its own name, and is an
/// <see cref="IHomePart"/>.
/// </summary>
/// <param name="order">Its place among those of the area, from the left or the top.</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class HomePartAttribute(HomeArea area, int order) : Attribute
{
    public HomeArea Area => area;
    public int Order => order;
}
