/*
 * Lists the captain's buffs for one source or for all, with buttons that lead to where more can be
 * had. DefaultFilter sets up the dropdown and shows everything. PopulateBuffs does the work for a
 * given filter: it picks the buffs with their caps, merges those of a kind, and sets the list, the
 * empty notice and the buttons.
 */
using Game;
using VirtualList;

/// <summary>What strengthens the whole crew, by where it comes from, and ways to get more.</summary>
public sealed class ActiveBuffsSubPanel : Component
{
    private DropDown _dropdown = null!;
    private SceneObject _noBuffsAlert = null!;
    private Text _noBuffsTxt = null!;
    private Button _goToFleetsBtn = null!;
    private Button _goToCollectionsBtn = null!;
    private Button _goToCaptainsBridgeBtn = null!;
    private VirtualGridList _buffsVirtualList = null!;

    /// <summary>Shows those of all kinds.</summary>
    public void DefaultFilter()
    {
        // The position of a key is the filter number that PopulateBuffs expects. The bridge comes
        // last, so leaving it out while locked shifts no other.
        _dropdown.Keys = FeatureUnlocks.IsFleetBossBattlesLocked() ? ["All", "Fleet", "CryostasisVaultCollections"] : ["All", "Fleet", "CryostasisVaultCollections", "CaptainsBridgeLabel"];
        _dropdown.SetQuietly(0);
        PopulateBuffs(0);
    }

    /// <summary>
    /// Buffs with the same stat and operator become one entry with their values added: 5 and 10
    /// give 15. The same "stat,operator" key finds the cap, and a missing one gives 0, which
    /// ActiveBuff treats as no limit.
    /// </summary>
    private void PopulateBuffs(int filter)
    {
        var captain = Character.Get;
        var (buffs, caps, explanation) = filter switch
        {
            1 => (captain.starbaseBuffs, captain.starbaseBuffsCapDict, "NoBuffsFleetFilter"),
            2 => (captain.crewCollectionBuffs, captain.collectionBuffsCapDict, "NoBuffsCCFilter"),
            3 => (captain.captainsBridgeBuffs, captain.captainsBridgeBuffsCapDict, "NoBuffsBridgeFilter"),
            _ => (captain.allBuffs, captain.allBuffsCapDict, "NoBuffsAllFilter"),
        };
        // What several of them raise has one limit, and is one thing to the player.
        _buffsVirtualList.SetSource(new SimpleSource<ActiveBuff, ActiveBuffView>(
            [.. buffs.GroupBy(static buff => $"{buff.stat},{buff.buffOperator}").Select(same => new ActiveBuff(same.Last().With(same.Sum(static buff => buff.buffValue)), caps.GetValueOrDefault(same.Key)))]));
        _noBuffsAlert.SetActive(buffs.Count == 0);
        _noBuffsTxt.SetTextLocalized(explanation);
        _goToFleetsBtn.Object.SetActive(filter is 0 or 1 && !GamePlaces.Get<FleetPlace>().IsLocked);
        _goToCollectionsBtn.Object.SetActive(filter is 0 or 2);
        _goToCaptainsBridgeBtn.Object.SetActive(filter is 0 or 3 && !FeatureUnlocks.IsFleetBossBattlesLocked());
    }

    private void TryGoToFleets() => GamePlaces.Get<FleetPlace>().Enter();

    private void GoToCollections() => GamePlaces.Get<CollectionsPlace>().Open();

    private void TryGoToCaptainsBridge() => GamePlaces.Get<BridgePlace>().Open();
}
