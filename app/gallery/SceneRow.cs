using Engine;

namespace App;

/// <summary>The name of a scene file, to be chosen.</summary>
public sealed class SceneRow : Component
{
    private readonly Text scene = null!;
    private readonly SceneObject chosen = null!;

    internal void Show(string name, bool isChosen)
    {
        scene.Value = name;
        chosen.SetActive(isChosen);
    }

    private void Choose() => Object.GetInParents<GalleryScenes>()?.Choose(scene.Value);
}
