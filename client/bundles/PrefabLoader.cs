/// <summary>Makes objects from templates below its own when its scene starts.</summary>
[Attached]
public sealed class PrefabLoader : Component
{
    /// <summary>The names of the templates.</summary>
    public List<string> Objects { get; set; } = [];

    public bool allLoaded { get; private set; }

    public Signal<PrefabLoader> OnAllLoaded { get; } = new();

    protected override void OnStarted()
    {
        foreach (var template in Objects) Templates.Create(template, Object);
        allLoaded = true;
        OnAllLoaded.Raise(this);
    }
}
