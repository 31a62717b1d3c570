using Game.Archetype;
using Game.CrewCrafting;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>The small picture of something that is traded.</summary>
public sealed class MarketplaceGood : Component
{
    private KeystoneDisplay _keystoneDisplay = null!;
    private KeystoneCrateDisplay _crateDisplay = null!;

    /// <summary>There is none while the item is not known.</summary>
    public void Show(IZarodInventoryArchetype? item)
    {
        _keystoneDisplay.Object.SetActive(item is KeystoneArchetype);
        _crateDisplay.Object.SetActive(item is KeystoneCrateArchetype);
        if (item is KeystoneArchetype keystone) _keystoneDisplay.Bind(keystone, selected: false, clickHandler: null, overrideOwned: true);
        else if (item is KeystoneCrateArchetype crate) _crateDisplay.Bind(crate, selected: false, clickHandler: null);
    }
}
