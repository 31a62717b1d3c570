namespace App;

/// <summary>The crew card with equipment, rank and experience.</summary>
internal sealed class CrewSheetSample : Sample
{
    protected override void Show() => Add<CrewCard>("CrewSheetCard").crew = Character.Get.crew.MaxBy(c => c.IsImmortal ? 0 : c.equipment.Count(item => item > 0));
}
