public sealed partial class UIMgr
{
    public const int kNumLayers = 16;

    private readonly LayerMask[] masks = MakeMasks();
    private readonly UIPanel?[] activePanels = new UIPanel?[kNumLayers];
    private int _evaluation;

    /// <summary>The layers from bottom to top. Each holds one panel at a time, beside those that are not exclusive to their layer.</summary>
    public enum LayerNames
    {
        HudHideable,
        GalaxyMap,
        Hud,
        HudPanel,
        Panel,
        SubPanel,
        Fullscreen,
        Store,
        Popup,
        PopupInner,
        TutorialMask,
        TutorialTooltip,
        TutorialReset,
        Confirmations,
        ItemInfoPopup,
        Error,
    }

    /// <summary>What a layer does to others while it holds a panel. Bit n of the flags hides layer n.</summary>
    public readonly record struct LayerMask(int hideFlags, bool disableLowerLayers);

    /// <summary>Raised when the first panel covers the 3D world, and when the last one has gone.</summary>
    public Signal<bool> OnCoveredChanged { get; } = new();

    public Signal<UIPanel> OnTopPanelChanged { get; } = new();

    public bool isCoveringWorld { get; set; }

    /// <summary>The uppermost panel that takes input, or was the last to do so.</summary>
    public UIPanel? TopPanel { get => field.Live(); private set; }

    /// <summary>The panel that Enter is meant for.</summary>
    public UIPanel? EnterPanel => IsAnyUILocked ? null : Array.FindLast(activePanels, panel => panel is { isEntered: true, LeavesEnter: false });

    /// <summary>Whether a press beside all panels is kept from the 3D world.</summary>
    public bool IsWorldBlocked => mLocks.Count == 0 && activePanels.Any(panel => panel is { BlockWorld: true });

    /// <summary>Whether the panel is the uppermost one shown. For the home screen, notices and its own parts do not count.</summary>
    public bool IsPanelHighestShown(UIPanel panel)
    {
        var others = allPanels.Where(p => p.isShown && !(panel.Layer == LayerNames.Hud && p is { Layer: LayerNames.HudHideable } or NotificationPopupPanel));
        return others.MaxBy(p => p.Layer) == panel;
    }

    /// <summary>Enters a panel that exists. <see cref="UIPanel.Open"/> calls it.</summary>
    public void GotoPanelInternal(UIPanel panel)
    {
        if (panel.ExclusiveToLayer)
        {
            ref var slot = ref activePanels[(int)panel.Layer];
            if (slot is { } other && other != panel)
            {
                Depart(other, givesWay: true);
                other.Entered = false;
            }
            slot = panel;
        }
        Arrive(panel);
        // The panel that was opened last lies on top of its layer.
        if (!panel.isEntered && panel.Object.Parent == Root) panel.Object.SiblingIndex = int.MaxValue;
        // One that is open already is opened to show something else.
        if (panel.isEntered) Novelty.Begin(panel.Object);
        // A question that follows another one is none that the hand has answered.
        Novelty.Replace(panel.Object);
        panel.Entered = true;
        // A field that lies below would take the back key, and whatever is written.
        if ((panel.IsPlace || panel.IsQuestion) && Selection.Current?.Object.GetInParents<UIPanel>() is { } below && below.Layer < panel.Layer) Selection.Current = null;
        SetTopLayerActive();
    }

    /// <summary>Exits a panel that is exclusive to its layer. <see cref="UIPanel.Close"/> calls it.</summary>
    public void ClosePanelInternal(UIPanel panel)
    {
        Depart(panel, _isMakingRoom);
        NoteLeft(panel);
        panel.Entered = false;
        ref var slot = ref activePanels[(int)panel.Layer];
        // A panel that exits may have opened another one on this layer.
        if (slot == panel) slot = allPanels.Find(other => other is { isEntered: true, ExclusiveToLayer: true } && other.Layer == panel.Layer);
        SetTopLayerActive();
    }

    public void CloseLayer(LayerNames layer)
    {
        if (activePanels[(int)layer] is { } panel) ClosePanelInternal(panel);
    }

    /// <summary>Closes the uppermost panel, but never the home screen.</summary>
    public void CloseTopLayer()
    {
        if (Array.FindLast(activePanels, panel => panel is not null) is { Layer: not LayerNames.Hud } top) CloseLayer(top.Layer);
    }

    /// <summary>The back key goes to the uppermost panel, unless something on the screen demands an answer.</summary>
    public void OnEscapeKeyPressed()
    {
        var isFree = !(IsAnyUILocked || IsLegalPopupOpen || IsAdConsentPopupOpen || IsAgeGatePopupOpen);
        if (isFree && Array.FindLast(activePanels, panel => panel is not null) is { } top && !Novelty.IsNew(top.Object))
        {
            TakeUp(top, isWayBack: true);
            top.OnEscapePressed();
        }
        Novelty.Press(Key.Escape);
    }

    /// <summary>For a panel that has no use for the back key: gives it to the one below.</summary>
    public void PassEscapeOn(UIPanel panel)
    {
        if (Array.FindLast(activePanels, below => below?.Layer < panel.Layer) is not { } next) return;
        TakeUp(next, isWayBack: true);
        next.OnEscapePressed();
    }

    private static LayerMask[] MakeMasks()
    {
        var masks = new LayerMask[kNumLayers];
        masks[(int)LayerNames.HudPanel] = new(Bits(LayerNames.GalaxyMap), false);
        masks[(int)LayerNames.Panel] = new(Bits(LayerNames.HudHideable, LayerNames.GalaxyMap, LayerNames.HudPanel), false);
        var home = Bits(LayerNames.HudHideable, LayerNames.GalaxyMap, LayerNames.Hud, LayerNames.HudPanel, LayerNames.Panel);
        masks[(int)LayerNames.Fullscreen] = new(home, true);
        masks[(int)LayerNames.Store] = new(home | Bits(LayerNames.Fullscreen), true);
        masks[(int)LayerNames.Popup] = new(Bits(LayerNames.Hud), true);
        masks[(int)LayerNames.Error] = new(Bits(LayerNames.Hud), true);
        return masks;
    }

    private static int Bits(params ReadOnlySpan<LayerNames> layers)
    {
        var bits = 0;
        foreach (var layer in layers) bits |= 1 << (int)layer;
        return bits;
    }

    /// <summary>Tells every panel whether it is shown and takes input, from the top down.</summary>
    private void SetTopLayerActive()
    {
        var evaluation = ++_evaluation;
        var isDisabling = IsAnyUILocked;
        var lowestActive = isDisabling ? kNumLayers : -1;
        var (hidden, isCovering) = (0, false);
        UIPanel? top = null;
        for (var layer = kNumLayers - 1; layer >= 0; layer--)
        {
            // One that is just exiting may have closed others, and must not come back.
            if (activePanels[layer] is not { isEntered: true } panel) continue;
            if (!isDisabling) top ??= panel;
            hidden |= masks[layer].hideFlags;
            panel.Active = !isDisabling;
            panel.Shown = (hidden & 1 << layer) == 0;
            // A panel may open or close others when it hears of this. The call for those has told all panels then.
            if (evaluation != _evaluation) return;
            isCovering |= panel is { CoversScreen: true, isShown: true };
            isDisabling |= masks[layer].disableLowerLayers;
            if (isDisabling) lowestActive = Math.Max(lowestActive, layer);
        }
        SetTopPanel(top);
        foreach (var panel in allPanels.ToArray())
            if (panel.isEntered && activePanels[(int)panel.Layer] != panel) panel.Active = (int)panel.Layer >= lowestActive;
        if (isCovering == isCoveringWorld || evaluation != _evaluation) return;
        isCoveringWorld = isCovering;
        OnCoveredChanged.Raise(isCovering);
    }

    private void SetTopPanel(UIPanel? panel)
    {
        if (panel is null || panel.GetType() == TopPanel?.GetType()) return;
        TopPanel = panel;
        OnTopPanelChanged.Raise(panel);
    }
}
