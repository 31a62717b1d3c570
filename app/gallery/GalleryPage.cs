using Engine;

namespace App;

/// <summary>What the pages share. A page can also be opened on its own, without the gallery around it.</summary>
public abstract class GalleryPage : Component
{
    protected Gallery? Gallery => Object.GetInParents<Gallery>();
}
