namespace App;

/// <summary>What equipment of the continuum does for crew.</summary>
internal sealed class ContinuumBonusSample : Sample
{
    protected override void Show()
    {
        var (skill, value) = Character.Get.items.Find(item => item.Type == ItemType.Relikit)!.bonuses!.First();
        Add<InventoryRelikitSkillStatsView>("SkillStats").Display(skill, value);
    }
}
