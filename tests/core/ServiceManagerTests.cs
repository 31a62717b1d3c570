/*
 * Tests the static ServiceManager, which maps a type to a resolver, together with the resolvers
 * for plain objects, hosted components, components made on demand and components found in a scene.
 * Services are provided, resolved by type, and ended by OnTeardown, where the kind of resolver
 * decides what is disposed or destroyed. Since registrations are static, Dispose tears them down
 * after each test.
 */
using System.Text;
using Core.Service;

namespace Tests;

public class ServiceManagerTests : EngineTest
{
    private sealed class Plain : IDisposable
    {
        public bool IsDisposed;
        public void Dispose() => IsDisposed = true;
    }

    /// <summary>
    /// Fails on purpose, to show that teardown carries on.
    /// </summary>
    private sealed class Stuck : IDisposable
    {
        public void Dispose() => throw new InvalidOperationException("cannot end");
    }

    private sealed class Hosted : Component;
    private sealed class Lazy : Component;
    private sealed class FromScene : SceneLoadedServiceResolver<FromScene>;

    public override void Dispose()
    {
        // Runs before the base cleanup and drops what the test registered.
        ServiceManager.OnTeardown();
        // A program that starts has not begun to quit.
        new SceneObject("Detector").Add<ApplicationLifetimeDetector>();
        base.Dispose();
    }

    [Fact]
    public void AServiceIsFoundByTheTypeItWasProvidedUnder()
    {
        // Resolve throws for an unknown type, where ResolveIfExists returns null.
        var error = Assert.Throws<InvalidOperationException>(ServiceManager.Resolve<Plain>);
        Assert.Equal("No service found of type Plain", error.Message);
        Assert.Null(ServiceManager.ResolveIfExists<Plain>());

        var service = new Plain();
        ServiceManager.ProvideWithDefaultContainer<IDisposable>(service);
        Assert.Same(service, ServiceManager.Resolve<IDisposable>());
        // The key is the type argument and not the object's class, so a Plain provided as
        // IDisposable is not found as Plain.
        Assert.False(ServiceManager.Exists<Plain>());

        var log = new StringBuilder();
        ServiceManager.LogResolvers(log);
        Assert.Equal("ServiceContainer`1 -> IDisposable\n", log.ToString());
    }

    [Fact]
    public void OnlyAnOverrideReplacesAResolverAndAReplacedOneRemovesNothing()
    {
        Plain first = new(), second = new();
        var resolver = new ServiceContainer<Plain>(first);
        ServiceManager.Provide(resolver, overrideExisting: false);
        // Without the override flag a second resolver is ignored without an error.
        ServiceManager.Provide(new ServiceContainer<Plain>(second), overrideExisting: false);
        Assert.Same(first, ServiceManager.Resolve<Plain>());

        ServiceManager.ProvideWithDefaultContainer(second);
        // This resolver has been replaced already, so removing it must leave its successor
        // registered.
        ServiceManager.Remove(resolver);
        Assert.Same(second, ServiceManager.Resolve<Plain>());
        ServiceManager.OnTeardown();
        // Teardown disposes the current service alone; the replaced one is left to its owner.
        Assert.Equal((false, true, false), (first.IsDisposed, second.IsDisposed, ServiceManager.Exists<Plain>()));
    }

    [Fact]
    public void TeardownDestroysComponentsAndLeavesTheirHost()
    {
        var host = new SceneObject("Startup");
        ServiceManager.Provide(SceneComponentServiceContainer<Hosted>.CreateComponent(host), true);
        ServiceManager.Provide(new LazySceneComponentServiceResolver<Lazy>(), true);
        var scene = new SceneObject("Scene").Add<FromScene>();
        // The lazy service does not count as existing until it has been resolved, although it is
        // registered.
        Assert.Equal((true, false, true), (ServiceManager.Exists<Hosted>(), ServiceManager.Exists<Lazy>(), ServiceManager.Exists<FromScene>()));

        var lazy = ServiceManager.Resolve<Lazy>();
        Assert.Equal("/Services/Lazy", lazy.Object.Path);
        Assert.Same(lazy, ServiceManager.Resolve<Lazy>());

        var hosted = ServiceManager.Resolve<Hosted>();
        ServiceManager.OnTeardown();
        // The host was handed in, so just its component is destroyed, whereas the lazy service's
        // object was made by the resolver and goes with it.
        Assert.Equal((true, false, true), (hosted.IsDestroyed, host.IsDestroyed, lazy.Object.IsDestroyed));
        Assert.False(ServiceManager.CanResolve<Hosted>() || ServiceManager.CanResolve<Lazy>());
        // A service loaded with the scene outlives teardown and leaves when its object is
        // destroyed.
        Assert.Same(scene, ServiceManager.Resolve<FromScene>());
        scene.Object.DestroyNow();
        Assert.False(ServiceManager.CanResolve<FromScene>());
    }

    [Fact]
    public void AServiceThatFailsToEndLeavesAndDoesNotKeepTheOthers()
    {
        var other = new Plain();
        ServiceManager.ProvideWithDefaultContainer(new Stuck());
        ServiceManager.ProvideWithDefaultContainer(other);
        ServiceManager.OnTeardown();
        // The failing service is unregistered too, and its exception ends up in the log instead of
        // reaching the caller.
        Assert.Equal((false, true), (ServiceManager.Exists<Stuck>(), other.IsDisposed));
        Assert.Contains("cannot end", Assert.Single(Logged).Message);
    }

    [Fact]
    public void ADestroyedComponentIsNoService()
    {
        var host = new SceneObject("Startup");
        ServiceManager.Provide(SceneComponentServiceContainer<Hosted>.CreateComponent(host), true);
        host.DestroyNow();
        // The resolver is still registered here, but a destroyed component must not be handed out.
        Assert.Null(ServiceManager.ResolveIfExists<Hosted>());
    }

    [Fact]
    public void NothingIsMadeWhileTheProgramEnds()
    {
        ServiceManager.Provide(new LazySceneComponentServiceResolver<Lazy>(), true);
        Assert.False(ApplicationLifetime.isQuitting);
        Loop.End();
        Assert.True(ApplicationLifetime.isQuitting);
        Assert.False(ServiceManager.Exists<Lazy>());
        // During shutdown a registered lazy service resolves to null and logs, where an unknown
        // type would throw. Creating it now would leave an object in the emptied scene.
        Assert.Null(ServiceManager.Resolve<Lazy>());
        Assert.Contains("still resolving service Lazy", Assert.Single(Logged).Message);
        Assert.Empty(SceneTree.AllRoots);
    }
}
