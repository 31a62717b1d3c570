using Game.Continuum;

/// <summary>The hall in which time gathers: five vessels, of which a full one opens the way into a conflict of the continuum.</summary>
public sealed class ContinuumContainersPanel : UIPanel
{
    private readonly List<ContinuumContainer> _containers = [];
    private readonly VesselHall _3dContainer = null!;
    private readonly SceneObject _containersContent = null!;
    private Text leadTxt = null!;

    private Action? _onClose;
    private Action? _onRedeem;
    private bool _disableRedeem;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="onClose">Where the player comes who goes back.</param>
    /// <param name="disableRedeem">Whether there is nothing to open a container for.</param>
    /// <param name="onRedeem">Goes on once a container has been opened.</param>
    public static void Open(Action? onClose, bool disableRedeem, Action? onRedeem) => UIMgr.Instance.EnsurePanel<ContinuumContainersPanel>(panel =>
    {
        (panel._onClose, panel._disableRedeem, panel._onRedeem) = (onClose, disableRedeem, onRedeem);
        panel.Open();
    });

    public override void OpenSample() => Open(null, disableRedeem: false, null);

    public ContinuumContainer Container(int index) => _containers[index];

    /// <summary>A team that waits to set out still does so after a look into the shop.</summary>
    public override Action Resumer()
    {
        var (onClose, disableRedeem, onRedeem) = (_onClose, _disableRedeem, _onRedeem);
        return () => Open(onClose, disableRedeem, onRedeem);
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
        (_onClose, _onRedeem) = (null, null);
    }

    /// <summary>The screen from which the player has come takes the place of this one.</summary>
    private void GoBack()
    {
        if (_onClose is { } goBack) goBack();
        else Close();
    }
}
