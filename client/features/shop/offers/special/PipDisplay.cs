namespace Game.Offers;

/// <summary>A dot for each thing that can be paged through; that of the one in sight is lit.</summary>
public sealed class PipDisplay : Component
{
    private SceneObject _container = null!;

    public void Set(int count, int index)
    {
        _container.ClearChildren();
        for (var i = 0; i < count; i++) Templates.Create(i == index ? "PipOn" : "PipOff", _container);
    }
}
