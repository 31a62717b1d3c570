namespace Core.Extensions;

/// <summary>Objects that come and go together.</summary>
public static class GameObjectsGroup
{
    public static void SetActive(this IEnumerable<SceneObject> objects, bool active)
    {
        foreach (var item in objects) item.SetActive(active);
    }
}
