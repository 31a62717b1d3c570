/*
 * Shows face cards for the first six crew members, with the one at index 1 selected.
 */
namespace App;

internal sealed class CrewFacesSample : Sample
{
    protected override void Show()
    {
        foreach (var member in Character.Get.crew.Take(6))
        {
            var card = Add<CrewCard>("CrewFaceCard");
            (card.crew, card.selected) = (member, member == Character.Get.crew[1]);
        }
    }
}
