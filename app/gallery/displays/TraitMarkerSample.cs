using Engine;

namespace App;

internal sealed class TraitMarkerSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var traits = Character.Get.crew[0].Traits;
        for (var i = 0; i < 2; i++)
        {
            // It goes to whoever it speaks of.
            var marker = Add<TraitMarker>("TraitMarker");
            var (trait, hasTrait) = (traits[i % traits.Count], i == 0);
            marker.StartRoutine(ShowLater());

            System.Collections.IEnumerator ShowLater()
            {
                yield return null;
                marker.Show(trait, hasTrait, marker.Transform.Position);
            }
        }
    }
}
