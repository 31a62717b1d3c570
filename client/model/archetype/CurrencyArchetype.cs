/*
 * Adds a rarity to the named archetype, 0 until the data brings one.
 */
namespace Game.Archetype;

public sealed class CurrencyArchetype : NamedArchetype
{
    private int _rarity;

    public int Rarity => _rarity;

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.Serialize("rarity", ref _rarity);
    }
}
