namespace Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>A filter that can change while its picker is open.</summary>
public interface IUpdatableCrewFilter
{
    Signal OnUpdated { get; }
}
