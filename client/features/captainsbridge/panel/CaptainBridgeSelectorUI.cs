/*
 * Shows which bridge is current and passes presses of the arrows on as signals. It keeps no index
 * of its own: the owner listens to OnMoveNext and OnMovePrev, picks the new index and calls
 * SetState, which redraws name, dots and arrows.
 */
namespace Game.CaptainsBridge.UI.Widgets;

/// <summary>The name of one of several bridges, with arrows to the next ones and a dot for each.</summary>
public sealed class CaptainBridgeSelectorUI : Component
{
    private Button prevButton = null!;
    private Button nextButton = null!;
    private Text nameText = null!;
    private SceneObject dotsContainer = null!;
    private readonly List<Box> _dots = [];

    public string dotPrefab { get; set; } = "BridgeDot";
    public Color dotOn { get; set; } = Color.White;
    public Color dotOff { get; set; } = Color.White.WithAlpha(0.3f);

    public Signal OnMoveNext { get; } = new();
    public Signal OnMovePrev { get; } = new();

    public void SetState(int currentIndex, int countBridges, string bridgeName)
    {
        // Without any bridge there is no valid index, so only a dash and two dead arrows are
        // shown.
        if (countBridges < 1)
        {
            nameText.Value = "-";
            prevButton.Interactable = nextButton.Interactable = false;
            return;
        }
        nameText.Value = bridgeName;
        if (_dots.Count < countBridges) SetupDots(countBridges);
        for (var i = 0; i < _dots.Count; i++) _dots[i].Color = i == currentIndex ? dotOn : dotOff;
        // The ends don't wrap around: of three bridges, index 0 has only the next arrow and index
        // 2 only the previous one.
        nextButton.Interactable = currentIndex < countBridges - 1;
        prevButton.Interactable = currentIndex > 0;
        new[] { prevButton.Object, nextButton.Object, dotsContainer }.SetActive(countBridges > 1);
    }

    protected override void OnCreated()
    {
        nextButton.OnClick.Add(OnMoveNext.Raise);
        prevButton.OnClick.Add(OnMovePrev.Raise);
    }

    private void SetupDots(int countBridges)
    {
        // Views and list are emptied together, so that _dots[i] stays the dot of bridge i.
        dotsContainer.ClearChildren();
        _dots.Clear();
        for (var i = 0; i < countBridges; i++) _dots.Add(Templates.Create(dotPrefab, dotsContainer).Get<Box>()!);
    }
}
