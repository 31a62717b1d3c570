/*
 * Maps the type names used in serialized archetypes to the classes that hold them. ArchetypeCache
 * hands this factory's TryCreate to SerializePolymorphicList, which thereby gets objects of the
 * right class for its list.
 */
namespace Game.Archetype;

public sealed class ArchetypeFactory : PolymorphicSerializationFactory<Archetype>
{
    /// <summary>
    /// The keys are part of the data format and can't be derived from the class names: "citation"
    /// stands for HonorableCitationArchetype. A key entered twice would not throw, the later entry
    /// would silently win. Derived classes need their own entry, as "gizmo" does beside
    /// "component".
    /// </summary>
    protected override IReadOnlyDictionary<string, Type> DerivedTypes { get; } = new Dictionary<string, Type>
    {
        ["buff"] = typeof(BuffArchetype),
        ["bundle_reward"] = typeof(BundleRewardArchetype),
        ["component"] = typeof(ComponentArchetype),
        ["conflict_energy_reward"] = typeof(ConflictEnergyRewardArchetype),
        ["crew"] = typeof(CrewArchetype),
        ["keystone"] = typeof(KeystoneArchetype),
        ["keystone_crate"] = typeof(KeystoneCrateArchetype),
        ["continuum_equipment"] = typeof(ContinuumEquipmentArchetype),
        ["crew_keystone_crate"] = typeof(CrewKeystoneCrateArchetype),
        ["crew_experience_training"] = typeof(CrewExperienceTrainingArchetype),
        ["currency"] = typeof(CurrencyArchetype),
        ["entitlement_reward"] = typeof(EntitlementRewardArchetype),
        ["equipment"] = typeof(EquipmentArchetype),
        ["gizmo"] = typeof(GizmoArchetype),
        ["citation"] = typeof(HonorableCitationArchetype),
        ["replicator_ration"] = typeof(ReplicatorRationArchetype),
        ["ship"] = typeof(ShipArchetype),
        ["schematic"] = typeof(ShipSchematicArchetype),
        ["shuttle_consumable"] = typeof(ShuttleConsumableArchetype),
        ["shuttle_token"] = typeof(ShuttleTokenArchetype),
        ["starbase_component"] = typeof(StarbaseComponentArchetype),
        ["stimpack_grant"] = typeof(StimpackGrantArchetype),
        ["voyage_consumable"] = typeof(VoyageConsumableArchetype),
        ["fbb_unlock_item"] = typeof(FBBUnlockAchetype),
        ["objective"] = typeof(Objective.ObjectiveArchetype),
        ["behold"] = typeof(BeholdArchetype),
    };
}
