/*
 * Shows the reputation with the first of the captain's factions.
 */
namespace App;

internal sealed class FactionReputationSample : Sample
{
    protected override void Show() => Add<FactionReputationDisplay>("FactionReputation").Set(Character.Get.factions[0]);
}
