/*
 * Shows the first three crew members as avatar cards, converted by CrewAvatarSample.AvatarOf, with
 * the second marked as unavailable.
 */
namespace App;

internal sealed class CrewAvatarCardSample : Sample
{
    protected override void Show()
    {
        foreach (var crew in Character.Get.crew.Take(3))
        {
            var card = Add<CrewAvatarDisplay>("CrewAvatarCard");
            card.CrewAvatar = CrewAvatarSample.AvatarOf(crew);
            if (crew == Character.Get.crew[1]) card.Unavailable();
        }
    }
}
