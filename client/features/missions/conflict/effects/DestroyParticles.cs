/// <summary>
/// Takes away an effect that plays once: what holds it goes at the end of its round, and it goes itself when its last particles have.
/// </summary>
[Attached]
public sealed class DestroyParticles : Component
{
    protected override void OnCreated()
    {
        if (Get<Particles>() is not { } particles) return;
        StartRoutine(Remove(Object, particles.Duration + particles.Life.Y));
        if (Object.Parent is { } holder) StartRoutine(Remove(holder, particles.Duration));
    }

    private static System.Collections.IEnumerator Remove(SceneObject what, double seconds)
    {
        yield return Wait.Seconds(seconds);
        what.Destroy();
    }
}
