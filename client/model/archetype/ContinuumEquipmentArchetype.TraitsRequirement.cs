/*
 * Decides whether a crew member's traits allow a piece of equipment, and writes the traits out as
 * text. Of picks the subclass from the operator and the list; the subclasses differ only in
 * Operator and IsSatisfied.
 */
namespace Game.Archetype;

public sealed partial class ContinuumEquipmentArchetype
{
    /// <summary>Tells by its traits whether a crew member can wear something.</summary>
    public abstract class TraitsRequirement(string[] traits)
    {
        private static readonly Color _highlight = Color.FromBytes(255, 235, 4);

        public string[] Traits => traits;

        /// <summary>The server's name for the way in which the traits are combined.</summary>
        public abstract string? Operator { get; }

        /// <summary>A combination that is not known asks for all traits.</summary>
        public static TraitsRequirement Of(string? combination, string[] traits)
        {
            // Must come before the operator is looked at: an "or" over no traits would be
            // satisfied by nobody, since Array.Exists is false for an empty array.
            if (traits.Length == 0) return new NullTraitsRequirement();
            if (combination == "or") return new OrTraitsRequirement(traits);
            // A missing operator, null, is logged too once there are traits.
            if (combination != "and") Log.Error($"\"traits_requirement_operator\" is no way to combine traits: {combination}");
            return new AndTraitsRequirement(traits);
        }

        public abstract bool IsSatisfied(ITraitOwner owner);

        public string ToLocalizedString() => ToText(traits);
        /// <summary>
        /// Highlighting goes by Traits alone, while IsSatisfied counts hidden traits as well. A
        /// CrewArchetype keeps those apart, so a requirement can be met without a highlighted
        /// trait.
        /// </summary>
        public string ToLocalizedString(ICrew crew) => ToText(crew.Traits);

        private string ToText(IReadOnlyCollection<string> highlighted) =>
            traits.ToLocalizedTraitsArray(highlighted, _highlight, onlyHighlighted: false);
    }

    public sealed class NullTraitsRequirement() : TraitsRequirement([])
    {
        public override string? Operator => null;
        public override bool IsSatisfied(ITraitOwner owner) => true;
    }

    public sealed class AndTraitsRequirement(string[] traits) : TraitsRequirement(traits)
    {
        public override string Operator => "and";
        /// <summary>
        /// With two traits asked for, a crew member who has one fails here and passes under "or".
        /// </summary>
        public override bool IsSatisfied(ITraitOwner owner) => Array.TrueForAll(Traits, trait => owner.HasTrait(trait, includeHidden: true));
    }

    public sealed class OrTraitsRequirement(string[] traits) : TraitsRequirement(traits)
    {
        public override string Operator => "or";
        public override bool IsSatisfied(ITraitOwner owner) => Array.Exists(Traits, trait => owner.HasTrait(trait, includeHidden: true));
    }
}
