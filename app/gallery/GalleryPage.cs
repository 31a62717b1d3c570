using Engine;

namespace App;

/// <summary>What the gallery's pages are. Each can also be opened on its own.</summary>
public abstract class GalleryPage : Component;
