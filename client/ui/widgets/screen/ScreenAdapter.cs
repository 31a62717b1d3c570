/// <summary>Adapts an element to the size or shape of the window, whenever that changes.</summary>
[Attached]
public abstract class ScreenAdapter : Component
{
    /// <summary>The width of the window divided by its height.</summary>
    protected static float WindowAspect => Window.Size.X / Window.Size.Y;

    protected override void OnEnabled()
    {
        Window.OnResized.Add(Adapt);
        Adapt();
    }

    protected override void OnDisabled() => Window.OnResized.Remove(Adapt);

    protected abstract void Adapt();
}
