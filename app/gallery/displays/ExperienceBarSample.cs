namespace App;

internal sealed class ExperienceBarSample : Sample
{
    protected override void Show() => Add<ExperienceBar>("ExperienceBar").Show(Character.Get.crew.First(c => !c.XpSaturated));
}
