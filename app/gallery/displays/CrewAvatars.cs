using VirtualList;

namespace App;

/// <summary>Crew members for lists whose cells show a face.</summary>
internal sealed class CrewAvatars(IEnumerable<Crew> crew) : AbstractListSource<Crew, CrewAvatarDisplay>([.. crew])
{
    protected override void SetItem(Crew item, CrewAvatarDisplay component) => component.CrewAvatar = CrewAvatarSample.AvatarOf(item);
}
