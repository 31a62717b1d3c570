namespace Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>A condition of the screen that opens the picker.</summary>
public sealed class CustomCrewFilter(SelectCrewPanel.CrewFilterDelegate? crewFilterDelegate) : ICrewFilter
{
    public bool Filter(Crew? crew) => crew is null || crewFilterDelegate?.Invoke(crew) != false;
}
