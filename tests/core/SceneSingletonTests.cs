/*
 * Compares two kinds of scene singleton: one that is created when first asked for and one that is
 * only found if the scene has it. The state is static, so Dispose wakes a singleton to undo the
 * effect of the test that ends the program.
 */
namespace Tests;

public class SceneSingletonTests : EngineTest
{
    private sealed class OnRequest : SceneSingleton<OnRequest, CreateOnRequest>;

    private sealed class FromScene : SceneSingleton<FromScene, DontCreateOnRequest>
    {
        protected override bool IsDontDestroyOnLoad => false;
    }

    public override void Dispose()
    {
        // A singleton that wakes says that the program runs.
        new SceneObject("running").Add<FromScene>();
        base.Dispose();
    }

    [Fact]
    public void OneIsMadeWhenAskedFor()
    {
        Assert.False(OnRequest.exists);
        var first = OnRequest.instance;
        Assert.Same(first, OnRequest.instance);
        Assert.Equal("Singletons", first.Object.Parent!.Name);
        // Destroying a surplus instance must not clear the reference to the first.
        new SceneObject("second").Add<OnRequest>().Object.DestroyNow();
        Assert.Same(first, OnRequest.instance);

        OnRequest.EnsureDestroyed();
        Assert.NotSame(first, OnRequest.instance);
    }

    [Fact]
    public void OneOfASceneIsOnlyFound()
    {
        Assert.Null(FromScene.instance);
        var placed = new SceneObject("placed").Add<FromScene>();
        Assert.Same(placed, FromScene.instance);
        // Unlike the created kind, a placed one is not moved under "Singletons".
        Assert.Null(placed.Object.Parent);
        placed.Object.DestroyNow();
        Assert.Null(FromScene.instance);
    }

    [Fact]
    public void NoneIsMadeWhileTheProgramEnds()
    {
        OnRequest.EnsureExists();
        Loop.End();
        // After the end, asking gives null and one log entry instead of a new object that would be
        // left in the scene.
        Assert.Null(OnRequest.instance);
        Assert.Contains("still calling .instance", Assert.Single(Logged).Message);
        Assert.Empty(SceneTree.AllRoots);
    }
}
