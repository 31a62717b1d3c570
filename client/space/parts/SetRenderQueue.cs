/// <summary>Has what its object shows drawn earlier or later than usual.</summary>
[Attached]
public sealed class SetRenderQueue : Component
{
    /// <summary>See <see cref="Material.Queue"/>.</summary>
    public int value { get; set; } = 2000;

    /// <summary>Whether others that have the same material follow.</summary>
    public bool shared { get; set; } = true;

    protected override void OnStarted()
    {
        if (Get<Renderer>() is not { Material: not null } renderer) return;
        if (!shared) renderer.OwnMaterials();
        renderer.Material.Queue = value;
    }
}
