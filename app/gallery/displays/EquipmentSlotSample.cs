namespace App;

/// <summary>Worn and locked, empty with what can be done about it, and a place for gear of the continuum.</summary>
internal sealed class EquipmentSlotSample : Sample
{
    protected override void Show()
    {
        var crew = Character.Get.crew;
        var dressed = crew.Find(c => c.equipment.Any(item => item > 0) && !c.IsImmortal)!;
        var bare = crew.FindAll(c => c.equipment.All(item => item == 0)).MaxBy(c => c.level)!;
        foreach (var (member, slot) in new[] { (dressed, 0), (dressed, 3), (bare, 0), (crew.Find(c => c.IsImmortal)!, 1) })
            Add<EquipmentSlotPrefab>("EquipmentPlace").SetSlot(member, slot);
    }
}
