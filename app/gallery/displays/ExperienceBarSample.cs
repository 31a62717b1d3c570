/*
 * Shows the bar for the crew member nearest to its next level, judged by the fraction of
 * NormalizedXp.
 */
namespace App;

internal sealed class ExperienceBarSample : Sample
{
    protected override void Show() => Add<ExperienceBar>("ExperienceBar").Show(Character.Get.crew.MaxBy(c => c.NormalizedXp % 1)!);
}
