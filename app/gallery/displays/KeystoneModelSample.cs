using Game.Archetype;
using Game.CrewCrafting;
using Game.Zarod;

namespace App;

/// <summary>A keystone, and the crate that it may have been in.</summary>
internal sealed class KeystoneModelSample : Sample
{
    protected override void Show()
    {
        var owned = ZarodRoot.Get().Items.Select(item => item.Archetype).ToList();
        Add<KeystoneDisplay3D>("KeystoneModel").Bind(owned.OfType<KeystoneArchetype>().First());
        Add<KeystoneCrateDisplay3D>("KeystoneCrateModel").Bind(owned.OfType<KeystoneCrateArchetype>().First());
    }
}
