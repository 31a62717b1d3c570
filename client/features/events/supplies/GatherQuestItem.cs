/*
 * Shows one order with its demands and hands it in. Set fills in the texts and follows the item
 * counts, so Populate refreshes the slots and the complete button whenever they change. Complete
 * shrinks the slip while the request is running and lets it grow back afterwards, whatever the
 * outcome.
 */
using Game.Archetype;

/// <summary>One order, on a slip of paper.</summary>
public sealed class GatherQuestItem : Component
{
    private const float Gone = 0.01f;

    private readonly Text title = null!;
    private readonly Text description = null!;
    private readonly Text victoryPoints = null!;
    private readonly SceneObject completeButton = null!;
    private readonly SceneObject animatedObject = null!;
    private readonly List<Graphic> goldenOctopusGraphics = [];
    private readonly List<GatherQuestSlot> slots = [];

    private GatherAdventure? _adventure;
    private GatherPanelContext _context = null!;
    private Sequence? _sequence;

    public Color defaultItemColor { get; set; } = Color.White;
    public Color goldenOctopusColor { get; set; } = Color.White;

    public void Set(GatherAdventure adventure, GatherPanelContext context)
    {
        (_adventure, _context) = (adventure, context);
        title.Value = adventure.name;
        description.Value = adventure.description;
        victoryPoints.Value = FormatUtil.FormatAmount(adventure.VictoryPointReward);
        foreach (var graphic in goldenOctopusGraphics) graphic.Color = adventure.golden_octopus ? goldenOctopusColor : defaultItemColor;
        this.Follow(Populate, Character.Get.ItemCountChanged);
    }

    protected override void OnDisabled()
    {
        // A slip disabled in the middle of its animation would otherwise come back at the size it
        // had reached.
        _sequence?.Kill();
        animatedObject.Rect.LocalScale = Vector3.One;
    }

    private void Populate()
    {
        var (adventure, context) = (_adventure!, _context);
        completeButton.SetActive(adventure.Satisfied);
        // The smaller number limits both the request and the slots: 3 slots and 5 demands give 3,
        // while 4 slots and 2 demands give 2 and leave two slots hidden.
        var count = Math.Min(slots.Count, adventure.demands.Length);
        ItemArchetypeCache.WithArchetypes([.. Enumerable.Range(0, count).Select(i => adventure.demands[i].archetypeId)], archetypes =>
        {
            // The slip may tell of another order by now.
            if (IsDestroyed || adventure != _adventure) return;
            for (var i = 0; i < slots.Count; i++)
            {
                // The archetypes come in the order of the demands. Testing i against count first
                // keeps the index in range, and a demand whose archetype is null gets no slot.
                slots[i].Object.SetActive(i < count && archetypes[i] is not null);
                if (slots[i].Object.ActiveSelf) slots[i].Set(new(context, adventure, i, archetypes[i]!), archetypes[i]!);
            }
        });
    }

    private async void Complete()
    {
        Scale(Gone, 0.5);
        var reply = await _adventure!.Complete();
        if (IsDestroyed) return;
        // What couldn't be handed over is still wanted.
        var isDone = reply is not null && !ErrorPanel.TryHandleError(reply);
        // The slip returns slowly after success and quickly after a failure. A null reply counts
        // as a failure, but without an error message from here.
        Scale(1, isDone ? 1 : 0.25);
        // The popup appears only for exactly one reward; none or several are passed over.
        if (isDone && Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply!).rewards?.loot is [var only])
            await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(only, displayTime: 1));
    }

    private void Scale(float to, double seconds)
    {
        // Ends the previous animation first, so that shrinking and growing don't pull at the same
        // scale.
        _sequence?.Kill();
        _sequence = new Sequence().Append(animatedObject.Rect.TweenScale(to, seconds).Ease(Ease.InOutCubic)).For(animatedObject);
    }
}
