/*
 * Decides by trait, rarity or skill which crew members a keystone covers. PoolFilterFactory picks
 * the class from the record's type, and Serialize handles the one value that each filter holds.
 * CompareTo orders mixed lists by kind, then leaves equal kinds to CompareToSameType. A new kind
 * of filter needs an entry both in the factory and in the sort order.
 */
namespace Game.Archetype;

public sealed partial class KeystoneArchetype
{
    /// <summary>Tells which crew members a keystone stands for. Lists show those by trait first, then by rarity, then by skill.</summary>
    public abstract class PoolFilter : ISerializable, IComparable<PoolFilter>
    {
        /// <summary>
        /// The position is the rank: trait 0, rarity 1, skill 2. A type missing here would get -1
        /// from IndexOf and sort before the others.
        /// </summary>
        private static readonly Type[] _filtersInDefaultSortOrder = [typeof(TraitFilter), typeof(RarityFilter), typeof(SkillFilter)];

        public abstract void Serialize(IStreamSerializer s);
        public abstract bool IncludesCrew(CrewArchetype crew);

        /// <inheritdoc cref="KeystoneArchetype.IncludesSearchTerm"/>
        public virtual bool IncludesSearchTerm(string term) => false;

        public int CompareTo(PoolFilter? other)
        {
            if (other is null) return 1;
            // Only equal runtime types reach CompareToSameType, so its overrides can cast without
            // a check. A trait against a skill gives 0 against 2, and the trait comes first.
            return other.GetType() == GetType() ? CompareToSameType(other) : OrderOf(this).CompareTo(OrderOf(other));
        }

        protected abstract int CompareToSameType(PoolFilter other);

        private static int OrderOf(PoolFilter filter) => Array.IndexOf(_filtersInDefaultSortOrder, filter.GetType());
    }

    public sealed class TraitFilter : PoolFilter
    {
        private string _trait = "";

        public string Trait => _trait;

        public override void Serialize(IStreamSerializer s) => s.SerializeOrEmpty("trait", ref _trait);
        public override bool IncludesCrew(CrewArchetype crew) => crew.HasTrait(_trait, includeHidden: false);
        /// <summary>
        /// Searches the localized name, not the raw trait. Contains lowers this text but not the
        /// term.
        /// </summary>
        public override bool IncludesSearchTerm(string term) => Contains(_trait.ToLocalizedTrait(), term);

        /// <summary>
        /// Ordinal order goes by character code, so "Z" comes before "a".
        /// </summary>
        protected override int CompareToSameType(PoolFilter other) =>
            string.CompareOrdinal(_trait.ToLocalizedTrait(), ((TraitFilter)other)._trait.ToLocalizedTrait());
    }

    public sealed class RarityFilter : PoolFilter
    {
        private int _rarity;

        public int Rarity => _rarity;

        public override void Serialize(IStreamSerializer s) => s.Serialize("rarity", ref _rarity);
        /// <summary>
        /// An exact match: a filter for 4 does not let through a crew member whose MaxRarity is 5.
        /// </summary>
        public override bool IncludesCrew(CrewArchetype crew) => crew.MaxRarity == _rarity;

        protected override int CompareToSameType(PoolFilter other) => _rarity.CompareTo(((RarityFilter)other)._rarity);
    }

    public sealed class SkillFilter : PoolFilter
    {
        private Skill _skill;

        public Skill Skill => _skill;

        public override void Serialize(IStreamSerializer s) => s.SerializeEnum("skill", ref _skill);
        public override bool IncludesCrew(CrewArchetype crew) => crew.HasSkill(_skill);
        public override bool IncludesSearchTerm(string term) => Contains(SkillUtil.ToLocalizedName(_skill, useFull: true), term);

        /// <summary>
        /// Goes by the enum's numeric value, so unlike that of traits this order does not depend on
        /// the language.
        /// </summary>
        protected override int CompareToSameType(PoolFilter other) => _skill.CompareTo(((SkillFilter)other)._skill);
    }

    public sealed class PoolFilterFactory : PolymorphicSerializationFactory<PoolFilter>
    {
        protected override IReadOnlyDictionary<string, Type> DerivedTypes { get; } = new Dictionary<string, Type>
        {
            ["trait"] = typeof(TraitFilter),
            ["rarity"] = typeof(RarityFilter),
            ["skill"] = typeof(SkillFilter),
        };
    }
}
