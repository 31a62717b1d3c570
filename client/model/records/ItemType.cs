/// <summary>What an item is for. The server writes it by name.</summary>
public enum ItemType
{
    None,
    Crew,
    Equipment,
    Component,
    ShuttleConsumable,
    ShipPart,
    ShuttleToken,
    CrewExperienceTraining,
    ShipSchematic,
    ReplicatorRation,
    HonorableCitation,
    Buff,
    StarbaseComponent,
    VoyageConsumable,
    /// <summary>Equipment for the slots that points of the continuum open.</summary>
    Relikit,
    /// <summary>What a <see cref="Relikit"/> is made of.</summary>
    Gizmo,
    FleetBossBattlesUnlock,
}
