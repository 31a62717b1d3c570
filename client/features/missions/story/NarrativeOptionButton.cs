/// <summary>One of several answers in a dialogue.</summary>
public sealed class NarrativeOptionButton : Component
{
    private readonly Text title = null!;
    private readonly RewardScrollView rewardsView = null!;

    public Signal OnClick { get; } = new();

    /// <summary>Whether it shows the short form of an answer, which is told in full once it is chosen.</summary>
    public bool showingParaphrase { get; private set; }

    public void Show(string? text, bool isParaphrase = false, IReadOnlyList<Reward>? rewards = null)
    {
        title.Value = text ?? "";
        showingParaphrase = isParaphrase;
        rewardsView.Object.SetActive(rewards is { Count: > 0 });
        if (rewards is { Count: > 0 }) rewardsView.Set(rewards, doAni: false, preview: true);
        Object.SetActive(true);
    }

    public void Hide()
    {
        showingParaphrase = false;
        Object.SetActive(false);
    }

    private void Click() => OnClick.Raise();
}
