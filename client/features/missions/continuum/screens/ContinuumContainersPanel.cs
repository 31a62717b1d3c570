using Game.Continuum;

/// <summary>The hall in which time gathers: five vessels, of which a full one opens the way into a conflict of the continuum.</summary>
public sealed class ContinuumContainersPanel : UIPanel
{
    private readonly List<ContinuumContainer> _containers = [];
    private readonly VesselHall _3dContainer = null!;
    private readonly SceneObject _containersContent = null!;
    private Text leadTxt = null!;

    private Action? _onRedeem;
    private bool _disableRedeem;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="onClose"><inheritdoc cref="UIPanel.OpenBefore" path="/param[@name='back']"/></param>
    /// <param name="disableRedeem">Whether there is nothing to open a container for.</param>
    /// <param name="onRedeem">Goes on once a container has been opened.</param>
    public static void Open(Action? onClose, bool disableRedeem, Action? onRedeem) => UIMgr.Instance.EnsurePanel<ContinuumContainersPanel>(panel =>
    {
        (panel._disableRedeem, panel._onRedeem) = (disableRedeem, onRedeem);
        panel.OpenBefore(onClose);
    });

    public override void OpenSample() => Open(null, disableRedeem: false, null);

    public ContinuumContainer Container(int index) => _containers[index];

    /// <summary>A team that waits to set out still does so after a look into the shop.</summary>
    public override Action Resumer()
    {
        var (disableRedeem, onRedeem) = (_disableRedeem, _onRedeem);
        return () => Open(null, disableRedeem, onRedeem);
    }

    protected override void OnEnter()
    {
        _containersContent.SetActive(true);
        leadTxt.Key = _disableRedeem ? "ContinuumContainersLead" : "ContinuumContainersChoose";
        for (var i = 0; i < _containers.Count; i++) _containers[i].Init(i, _3dContainer, _onRedeem, _disableRedeem);
        TutorialStateMachineManager.Instance.FireEvent("container_scene_123");
    }

    protected override void OnExit()
    {
        _containersContent.SetActive(false);
        foreach (var container in _containers) container.Release();
        _onRedeem = null;
    }
}
