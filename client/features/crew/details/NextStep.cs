using Game;

/// <summary>What helps a crew member most now: the one thing that its screen recommends.</summary>
public readonly record struct NextStep(NextStep.Kind What, int Slot = -1)
{
    public enum Kind
    {
        None,
        Equip,
        RankUp,
        Fuse,
        Train,
        Build,
        Gear,
        Find,
    }

    public static NextStep For(Crew crew)
    {
        if (!crew.Available) return default;
        if (crew.IsImmortal) return FindFreeGearSlot(crew) is >= 0 and var free ? new(Kind.Gear, free) : default;
        if (crew.IsSpare) return CanFuseNow(crew) ? new(Kind.Fuse) : default;
        if (FindSlot(crew, EquipmentSlotPrefab.EquipState.EQUIP) is >= 0 and var ready) return new(Kind.Equip, ready);
        if (FindSlot(crew, EquipmentSlotPrefab.EquipState.BUILD) is >= 0 and var missing) return new(Kind.Build, missing);
        if (CanRankUp(crew)) return new(Kind.RankUp);
        if (CanFuseNow(crew)) return new(Kind.Fuse);
        if (CanTrain(crew)) return new(Kind.Train);
        return FindSlot(crew, EquipmentSlotPrefab.EquipState.GET) is >= 0 and var empty ? new(Kind.Find, empty) : default;
    }

    /// <summary>The best of those aboard for whom something can be done; null for nobody.</summary>
    public static Crew? FindCrew(Func<Crew, bool> canBe) => Character.Get.crew.Where(crew => crew.Available && canBe(crew))
        .MaxBy(static crew => (crew.rarity, crew.level));

    /// <summary>Whether a slot is open and empty, even if its item has to be found first.</summary>
    public static bool CanWearMore(Crew crew) => Enumerable.Range(0, crew.equipmentSlots?.Length ?? 0).Any(slot => crew.equipment[slot] == 0 && crew.level >= crew.equipmentSlots![slot].level);

    public static bool CanRankUp(Crew crew) => crew is { AreEquipmentSlotsFull: true, AtMaxEquipmentRank: false };

    /// <summary>With a copy, or with items in place of one. Both may have to come home first.</summary>
    public static bool CanFuse(Crew crew) => crew.FindCrewToFuse(includeCrossFuse: true).Count > 0 || HasEnoughCitations(crew);

    private static bool CanFuseNow(Crew crew) =>
        FusionPanel.IsCrewFusable(crew) && (HasEnoughCitations(crew) || crew.FindCrewToFuse(includeCrossFuse: true).Any(FusionPanel.IsCrewFusable));

    public static bool CanTrain(Crew crew) => !crew.XpSaturated && Character.Get.HasItemOfType(ItemType.CrewExperienceTraining);

    private static bool HasEnoughCitations(Crew crew) => crew.rarity < crew.maxRarity && crew.FindCompatibleFuseItem() is { } item && item.Quantity >= crew.FuseItemCost;

    /// <summary>A slot for equipment of the continuum that is open and empty; -1 for none.</summary>
    private static int FindFreeGearSlot(Crew crew) => crew.WearsContinuum && !FeatureUnlocks.IsContinuumLocked()
        ? Enumerable.Range(0, Continuum.ContinuumInfo.Get().NumRelikitSlots).Where(slot => !crew.IsRelikitSlotLocked(slot) && !crew.IsAnyRelikitAtSlot(slot)).DefaultIfEmpty(-1).First()
        : -1;

    private static int FindSlot(Crew crew, EquipmentSlotPrefab.EquipState state) => Array.FindIndex(crew.equipmentSlots ?? [],
        slot => crew.equipment[Array.IndexOf(crew.equipmentSlots!, slot)] == 0 && crew.level >= slot.level && slot.EquipState == state);
}
