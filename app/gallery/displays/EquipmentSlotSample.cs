namespace App;

/// <summary>Worn, missing, locked: the equipment of two crew members, and that of the continuum.</summary>
internal sealed class EquipmentSlotSample : Sample
{
    protected override void Show()
    {
        var crew = Character.Get.crew;
        foreach (var member in new[] { crew.Find(c => c.equipment.Any(item => item > 0) && !c.IsImmortal)!, crew.Find(c => c.IsImmortal)! })
            for (var slot = 0; slot < member.equipment.Length; slot++) Add<EquipmentSlotPrefab>("EquipmentSlot").SetSlot(member, slot);
    }
}
