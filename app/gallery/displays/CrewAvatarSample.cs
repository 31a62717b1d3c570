/*
 * Shows the character's own avatar, followed by those of the first four crew members.
 */
namespace App;

internal sealed class CrewAvatarSample : Sample
{
    protected override void Show()
    {
        Add<CrewAvatarDisplay>("CrewAvatar").CrewAvatar = Character.Get.crewAvatar;
        foreach (var crew in Character.Get.crew.Take(4)) Add<CrewAvatarDisplay>("CrewAvatar").CrewAvatar = AvatarOf(crew);
    }

    /// <summary>
    /// Fills a new avatar from a crew member. CrewAvatarCardSample and CrewAvatars use it too, so a
    /// change here reaches them.
    /// </summary>
    internal static CrewAvatar AvatarOf(Crew crew) => new()
    {
        symbol = crew.symbol, name = crew.name, shortName = crew.ShortName, icon = crew.icon, portrait = crew.portrait, maxRarity = crew.maxRarity,
    };
}
