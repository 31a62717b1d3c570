public partial class Crew
{
    public enum Uniqueness
    {
        UNIQUE,
        DUPLICATE,
        FUSIBLE,
    }

    /// <summary>How many items a fusion takes; 999 when no fusion is possible.</summary>
    public int FuseItemCost => ConfigFromServer.Instance.FusionCost(maxRarity, rarity);

    /// <summary>There are items that can take the place of a copy, whether or not the player has any.</summary>
    public bool HasFuseItems => ConfigFromServer.Instance.honorableCitations.Exists(citation => citation.rarity == maxRarity);

    /// <summary>Copies fuse until they have all their stars. A crew member who has them fuses with <see cref="cross_fuse_targets"/>.</summary>
    public bool CanFuse(Crew other)
    {
        if (other == this || other.inBuyBackState) return false;
        if (other.archetypeId == archetypeId) return rarity < maxRarity && other.rarity < other.maxRarity;
        return cross_fuse_targets.Contains(other.symbol) && !IsImmortal && !other.IsImmortal && rarity == maxRarity;
    }

    /// <summary>There is a better copy, also when that is away: whatever somebody gives to this one would be lost with it.</summary>
    public bool IsSpare
    {
        get
        {
            var copies = new List<Crew>();
            Character.Get.FindAllCrewWithSymbol(symbol, copies);
            return copies.Exists(copy => CompareCrewByRarityThenXP(copy, this) > 0);
        }
    }

    /// <summary>The player's crew that this one can be fused with, the least advanced first.</summary>
    public List<Crew> FindCrewToFuse(bool includeCrossFuse)
    {
        var partners = new List<Crew>();
        if (inBuyBackState) return partners;
        Character.Get.FindAllCrewWithSymbol(symbol, partners);
        if (includeCrossFuse)
            foreach (var target in cross_fuse_targets) Character.Get.FindAllCrewWithSymbol(target, partners);
        partners.RemoveAll(other => !CanFuse(other));
        partners.Sort(CompareCrewByRarityThenXP);
        return partners;
    }

    public Uniqueness GetUniqueness()
    {
        if (FindCrewToFuse(includeCrossFuse: true).Count > 0) return Uniqueness.FUSIBLE;
        var copies = new List<Crew>();
        Character.Get.FindAllCrewWithSymbol(symbol, copies);
        return copies.Count > 1 ? Uniqueness.DUPLICATE : Uniqueness.UNIQUE;
    }

    /// <summary>The player's item that can take the place of a copy in a fusion.</summary>
    public Item? FindCompatibleFuseItem() => maxRarity == 1 ? null : Character.Get.GetItem(ItemType.HonorableCitation, maxRarity);
}
