namespace Kelm.Scripts.UI.Utility.SelectCrewPanelSorter;

/// <summary>One order of a crew picker.</summary>
/// <param name="SortName">The key of what the player reads.</param>
/// <param name="SortMethod">Negative puts the first one earlier.</param>
/// <param name="ActivationChangeCallback">Called with true when the order is chosen, and with false when another takes its place.</param>
public sealed record SortingMethod(string SortName, SelectCrewPanel.CrewSorterDelegate SortMethod, Action<bool>? ActivationChangeCallback = null);
