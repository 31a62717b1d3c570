namespace Core.Extensions;

public static class GameObjectExtensions
{
    /// <summary>Switches the object off until the result is disposed.</summary>
    public static GameObjectDeactivateSection Deactivate(this SceneObject item) => new(item);

    /// <summary>Adds a component and sets it up before it wakes.</summary>
    public static T AddComponent<T>(this SceneObject item, Action<T>? setUp = null) where T : Component, new()
    {
        using (item.Deactivate())
        {
            var component = item.Add<T>();
            setUp?.Invoke(component);
            return component;
        }
    }
}
