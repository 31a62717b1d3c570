/*
 * Shows the first five of the captain's crew as avatars in a recycling list.
 */
using Kelm.Scripts.Utility.UISystem.Recyclable;

namespace App;

internal sealed class RecyclerSample : Sample
{
    protected override void Show() => Add<RecyclerList>("SampleRecycler").SetSource(new CrewAvatars(Character.Get.crew.Take(5)));
}
