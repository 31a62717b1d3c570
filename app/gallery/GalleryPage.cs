using Engine;

namespace App;

/// <summary>Base of the gallery's pages. A page can also be opened on its own, without the gallery around it.</summary>
public abstract class GalleryPage : Component
{
    protected Gallery? Gallery => Object.GetInParents<Gallery>();
}
