/// <summary>
/// Ties the "crew" navigation area to CrewDetailsPanel.
/// </summary>
public sealed class CrewArea() : NavigationArea("CrewDetailsPanel", null, "crew");
