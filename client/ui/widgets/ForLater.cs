/// <summary>
/// Keeps back the part of a screen that it stands in until the captain has been shown around: a new player sees first what matters
/// first.
/// </summary>
[Attached]
public sealed class ForLater : Component
{
    // What is switched off hears nothing, so the part around it listens.
    protected override void OnCreated() => Object.Parent!.GetOrAdd<Follower>().Follow(this, Show, [Account.Instance.OnNPECompleteChange]);

    private void Show() => Object.SetActive(Account.Instance.npe_complete);
}
