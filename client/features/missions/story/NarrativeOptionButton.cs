/// <summary>One of several answers in a dialogue.</summary>
public sealed class NarrativeOptionButton : Component
{
    private readonly Text title = null!;
    private readonly RewardScrollView rewardsView = null!;
    private readonly DisputeFactionItem disputeFactionItem = null!;

    public Signal OnClick { get; } = new();

    /// <summary>What the answer brings a faction; null when it brings none anything.</summary>
    public DisputeFactionItem? DisputePoints => disputeFactionItem.Object.ActiveSelf ? disputeFactionItem : null;

    /// <summary>Whether it shows the short form of an answer, which is told in full once it is chosen.</summary>
    public bool showingParaphrase { get; private set; }

    public void Show(string? text, bool isParaphrase = false, IReadOnlyList<Reward>? rewards = null)
    {
        title.Value = text ?? "";
        showingParaphrase = isParaphrase;
        rewardsView.Object.SetActive(rewards is { Count: > 0 });
        if (rewards is { Count: > 0 }) rewardsView.Set(rewards, doAni: false, preview: true);
        disputeFactionItem.Object.SetActive(false);
        Object.SetActive(true);
    }

    /// <summary>Tells what the answer brings one of the factions.</summary>
    public void ShowDisputePoints(Dispute? dispute, IReadOnlyList<Reward>? rewards)
    {
        var points = rewards?.FirstOrDefault(static reward => reward.type == Reward.Type.dispute);
        if (points is null || dispute?.GetFactionDataByName(points.name) is not { } faction) return;
        disputeFactionItem.Object.SetActive(true);
        disputeFactionItem.Set(dispute, faction, points.quantity, isAnswer: true);
    }

    public void Hide()
    {
        showingParaphrase = false;
        disputeFactionItem.Object.SetActive(false);
        Object.SetActive(false);
    }

    private void Click() => OnClick.Raise();
}
