/// <summary>The badge on buttons, tabs, cards and markers: a number, an exclamation mark, or nothing.</summary>
public sealed class NotificationIcon : Component
{
    public void SetCount(int count) { }
    public void SetShriek(bool value) { }
}
