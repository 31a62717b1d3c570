namespace Core.Extensions;

/// <summary>Keeps an object switched off until it is disposed, and then puts it back as it was.</summary>
public readonly struct GameObjectDeactivateSection : IDisposable
{
    private readonly SceneObject _go;
    private readonly bool _oldState;

    internal GameObjectDeactivateSection(SceneObject go)
    {
        (_go, _oldState) = (go, go.ActiveSelf);
        go.SetActive(false);
    }

    public void Dispose() => _go.SetActive(_oldState);
}
