/*
 * Runs the picker for one link: OpenAsync loads the data, binds the source to the link and fills
 * the grid, and Close takes this back. Opening and a change of the filter both go through
 * RefreshList, which rebuilds the data before the grid gets it.
 */
using Game.FleetBossBattles.UI.Sources;
using VirtualList;

namespace Game.FleetBossBattles.UI;

/// <summary>Those of the crew who fit a link of the chain. It rises over the lower part of the chain's screen.</summary>
public sealed class ComboNodeCrewListPanel : UIReactionRoot
{
    private readonly AbstractCrewListFilter _crewListFilter = null!;
    private readonly VirtualGridList _virtualList = null!;
    private readonly SceneObject _emptySourceObject = null!;

    public ComboNodeCrewListSource ListSource { get; private set; } = null!;

    public async Task OpenAsync(FleetBossBattlesComboNode node, IReadOnlyList<string> possibleTraits, Action<ICrew> onSelect)
    {
        // Has to finish first, because the source lists stored crew only from cached archetypes.
        await ComboNodeCrewListSource.EnsureData();
        _crewListFilter.Open();
        ListSource.Bind(node, possibleTraits, onSelect);
        RefreshList();
        Entered = true;
    }

    public void Close()
    {
        // Callers may close without asking whether the picker is open.
        if (!isEntered) return;
        ListSource.Cleanup();
        _virtualList.RemoveSource();
        _crewListFilter.Clear();
        Entered = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ListSource = new(_crewListFilter);
        _crewListFilter.OnChange.Add(RefreshList);
    }

    private void RefreshList()
    {
        ListSource.RefreshList();
        _emptySourceObject.SetActive(ListSource.IsEmpty);
        _virtualList.SetSource(ListSource);
    }
}
