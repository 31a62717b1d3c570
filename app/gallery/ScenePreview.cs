using Engine;

namespace App;

/// <summary>Shows a scene file on top of everything, until the player has seen enough.</summary>
public sealed class ScenePreview : Component
{
    private readonly SceneObject stage = null!;

    public static void Open(string scene, SceneObject over)
    {
        if (Scenes.Add("ScenePreview", over)?.Get<ScenePreview>() is { } preview) Scenes.Add(scene, preview.stage);
    }

    protected override void OnFrame()
    {
        if (Input.IsBackPressed) Close();
    }

    private void Close() => Object.Destroy();
}
