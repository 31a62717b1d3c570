/*
 * Shows the captain's crew as avatars in a horizontal list of fixed size.
 */
using VirtualList;

namespace App;

internal sealed class LineSample : Sample
{
    protected override void Show() => Add<VirtualHorizontalList>("SampleLine", width: 560, height: 96).SetSource(new CrewAvatars(Character.Get.crew));
}
