namespace Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;

/// <summary>Leaves out those who were dismissed and can be bought back, or everybody else.</summary>
public sealed class BuyBackStateCrewFilter : ICrewFilter, IUpdatableCrewFilter
{
    private bool inverse;

    public Signal OnUpdated { get; } = new();

    /// <summary>Whether only those are listed who can be bought back.</summary>
    public void SetInverse(bool value)
    {
        inverse = value;
        OnUpdated.Raise();
    }

    public bool Filter(Crew? crew) => crew is null || crew.inBuyBackState == inverse;
}
