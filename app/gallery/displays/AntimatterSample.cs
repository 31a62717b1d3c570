/*
 * Shows three antimatter displays, with the values 5, 15 and 25.
 */
namespace App;

internal sealed class AntimatterSample : Sample
{
    protected override void Show()
    {
        foreach (var rarity in new[] { 1, 3, 5 }) Add<AntimatterDisplay>("Antimatter").Show(rarity * 5);
    }
}
