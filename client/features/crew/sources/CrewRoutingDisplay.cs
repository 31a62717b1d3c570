/*
 * Bind keeps the crew member and either hides the display or starts ShowRoutes, which waits for
 * CrewSourceService and fills the route buttons. A pressed button comes back through Go, which
 * leads to the keystones or closes the parent panel and travels to the source. Both asynchronous
 * methods depend on _crew, which another Bind can change while they wait.
 */
using Core.Extensions;
using Game.CrewCrafting;

namespace Game;

/// <summary>Says below a crew member where it can be had: whether it can be made, and the first other way.</summary>
public sealed class CrewRoutingDisplay : Component
{
    /// <summary>
    /// Seconds to wait for the sources. After that the routes are made from whatever the service
    /// knows.
    /// </summary>
    private const double Patience = 2;

    private readonly SceneObject _routeGrp = null!;
    private readonly SceneObject _routeEmptyGrp = null!;
    private readonly List<RouteButton> _routes = [];
    private UIPanel? _parent;
    private ICrew? _crew;

    /// <summary>The panel that is closed when the player goes.</summary>
    public void SetParent(UIPanel parent) => _parent = parent;

    public void Bind(ICrew crew, bool enableRoutes)
    {
        _crew = crew;
        var isEnabled = Account.Instance.npe_complete && enableRoutes;
        if (isEnabled) ShowRoutes().Forget();
        else DisableRoutingGroup();
    }

    public void EnableRoutingGroup() => Object.SetActive(true);

    public void DisableRoutingGroup() => Object.SetActive(false);

    public void Go(CrewSource source)
    {
        if (source.Place is SynthesisPlace)
        {
            ShowKeystones().Forget();
            return;
        }
        _parent?.Close();
        CrewSourceService.GoToSource(source);
    }

    /// <summary>Leads to the keystones for the crew member. Those that are chosen there already stay so.</summary>
    private async Task ShowKeystones()
    {
        // Taken before the first await, so that a later Bind can't change for whom the keystones
        // are shown.
        var crew = _crew;
        if (!UIMgr.Instance.IsPanelOpen<CrewCraftingPanel>())
        {
            UIMgr.Instance.CloseAll();
            await CrewCraftingPanel.OpenWith();
        }
        _parent?.Close();
        if (crew is not null && TutorialStateMachineManager.IsTutorialCompleted("crew_crafting") && UIMgr.Instance.FindPanel<CrewCraftingPanel>() is { isEntered: true } panel)
            panel.ShowKeystones(crew);
    }

    private async Task ShowRoutes()
    {
        EnableRoutingGroup();
        // Both groups stay hidden during the wait, so neither earlier routes nor the empty note
        // shows too soon.
        _routeGrp.SetActive(false);
        _routeEmptyGrp.SetActive(false);
        var service = await CrewSourceService.InitializeAsync(Patience);
        // The display may be gone after the wait. _crew is read only now, so the latest Bind
        // decides whose routes appear.
        if (IsDestroyed || _crew is null) return;
        // Making comes first, then the first store or event, then the first exclusive feature.
        // Missing ones drop out before the cut to the number of buttons: without crafting, two
        // buttons show the store and the feature.
        List<CrewSource> sources = [.. new[] { service.CraftingSource(_crew), service.MerchandisingSources(_crew).FirstOrDefault(), service.FeatureSources(_crew).FirstOrDefault() }.OfType<CrewSource>().Take(_routes.Count)];
        _routeGrp.SetActive(sources.Count > 0);
        _routeEmptyGrp.SetActive(sources.Count == 0);
        _routes.FillFixedComponents(sources, (route, source) => route.SetSource(source, this));
    }
}
