using VirtualList;

namespace App;

/// <summary>The crew of the sample captain, for lists.</summary>
internal sealed class CrewAvatars() : AbstractListSource<OwnedCrew, CrewAvatarDisplay>(Character.Get.crew)
{
    protected override void SetItem(OwnedCrew item, CrewAvatarDisplay component) => component.CrewAvatar = CrewAvatarSample.AvatarOf(item);
}
