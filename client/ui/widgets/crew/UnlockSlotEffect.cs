/// <summary>Shows once that a slot has opened.</summary>
public sealed class UnlockSlotEffect : Component
{
    private ClipPlayer ani = null!;
    private Particles? particles;

    /// <summary>
    /// Goes to the first clip each time it is enabled, the one Play runs, so there must be at least
    /// one.
    /// </summary>
    protected override void OnEnabled() => ani.ShowFirst(ani.Clips[0].Name);

    protected override void OnStarted() => particles?.Stop();

    public void Play()
    {
        ani.Play(ani.Clips[0].Name);
        particles?.Play();
    }
}
