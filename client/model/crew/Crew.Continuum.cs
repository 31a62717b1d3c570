using Continuum;
using Game.Archetype;

/// <summary>The slots for continuum equipment. The points of the continuum open them one after the other.</summary>
public partial class Crew
{
    /// <summary>Those who can get no better wear the equipment of the continuum.</summary>
    public bool WearsContinuum => IsImmortal && Account.Instance.environment.continuumMissionEnabled;

    /// <summary>Every slot for continuum equipment holds some.</summary>
    public bool IsFullEquipped => !relikit.Contains(0);

    /// <summary>The continuum points. Those of a frozen crew member are kept with the ones in storage.</summary>
    public int Zentrits => IsFrozen ? GetFrozenZentrits() : zentrits;

    public bool IsAnyRelikitSlotUnlocked => RelikitLevelByZentrits(zentrits) > 0;
    public bool AnyRelikitSlotLocked => LockedRelikitSlotIndex >= 0;

    /// <summary>The first slot that the points don't open; -1 when all are open.</summary>
    public int LockedRelikitSlotIndex => RelikitLevelByZentrits(zentrits) is var open && open < ContinuumInfo.Get().NumRelikitSlots ? open : -1;

    /// <summary>The level as screens show it: the number of open slots, once the last level is reached.</summary>
    public string DisplayedLevelString => level == ImmortalLevel && RelikitLevelByZentrits(Zentrits) is not 0 and var open
        ? LanguageManager.Get("CrewZentritLevel", open)
        : level.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public int GetFrozenZentrits() => IsFrozen ? Character.Get.GetStoredImmortal(archetypeId)?.zentrits ?? 0 : 0;

    public bool IsRelikitSlotLocked(int slot) => zentrits < ContinuumInfo.Get().ZentritCostForSlot(slot);

    public bool IsAnyRelikitAtSlot(int slot) => relikit[slot] > 0;

    public bool IsEquipped(ContinuumEquipmentArchetype archetype) => relikit.Contains(archetype.id);

    /// <summary>How many slots so many points open.</summary>
    public static int RelikitLevelByZentrits(int points)
    {
        var continuum = ContinuumInfo.Get();
        var open = 0;
        while (open < continuum.NumRelikitSlots && points >= continuum.ZentritCostForSlot(open)) open++;
        return open;
    }

    /// <summary>How near so many points come to opening the slot.</summary>
    public static float NormalizedZentrits(int points, int lockedSlot) => (float)points / ContinuumInfo.Get().ZentritCostForSlot(lockedSlot);
}
