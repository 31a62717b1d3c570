namespace Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>Decides whom a crew picker lists.</summary>
public interface ICrewFilter
{
    /// <summary>True keeps the crew member.</summary>
    bool Filter(Crew? crew);
}
