/// <summary>
/// Describes the wheel's panel as a GamePlace by handing its type to the base.
/// </summary>
public sealed class WheelPlace() : GamePlace(typeof(ZarvoWheelPanel), "dice");
