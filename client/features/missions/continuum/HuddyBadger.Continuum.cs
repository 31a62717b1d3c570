using Game.Archetype;
using Game.Continuum;

namespace Game.Hud;

/// <remarks>The continuum.</remarks>
public sealed partial class HuddyBadger
{
    /// <summary>Whether something of the continuum's equipment can be made now that somebody aboard could wear.</summary>
    public bool IsCraftRelikitAvailable
    {
        get
        {
            if (ContinuumService.Instance is not { IsContinuumAvailable: true }) return false;
            var wearers = _captain.crew.FindAll(static member => member is { IsImmortal: true, IsAnyRelikitSlotUnlocked: true });
            return wearers.Count > 0 && ArchetypeCache.Get.AllArchetypes.OfType<ContinuumEquipmentArchetype>()
                .Any(equipment => equipment.Recipe is not null && wearers.Exists(equipment.SatisfiesRequirements) && equipment.CanCraft(directly: true));
        }
    }
}
