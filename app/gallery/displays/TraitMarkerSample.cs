/*
 * Shows two markers, one for the first trait as present and one for the last as missing.
 */
namespace App;

internal sealed class TraitMarkerSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var traits = Character.Get.crew[0].Traits;
        foreach (var hasTrait in new[] { true, false })
        {
            var marker = Add<TraitMarker>("TraitMarker");
            // Of three traits, true picks index 0 and false index 2; a single trait serves for
            // both.
            Later(() => marker.Show(traits[hasTrait ? 0 : ^1], hasTrait, marker.Transform.Position));
        }
    }
}
