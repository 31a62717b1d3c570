using System.Collections;
using Engine;

namespace App;

/// <summary>
/// Shows a display that screens share, on the gallery's page "Displays". For a new one write a class like those beside this one:
/// the page finds it by itself.
/// </summary>
internal abstract class Sample
{
    private SceneObject _stage = null!;

    /// <summary>What the page calls it.</summary>
    public string Name => GetType().Name.Replace(nameof(Sample), "");

    /// <summary>The classes that have been shown.</summary>
    public HashSet<string> Classes { get; } = [];

    /// <summary>Whether something happens that the player may want to see again.</summary>
    public virtual bool Happens => false;

    public void ShowOn(SceneObject stage)
    {
        _stage = stage;
        stage.ClearChildren();
        Show();
    }

    /// <summary>Makes one or more of the display, filled with what the sample captain has.</summary>
    protected abstract void Show();

    /// <summary>Makes one from its template. Those of a sample stand side by side, unless it belongs on something else.</summary>
    protected T Add<T>(string template, float? width = null, float? height = null, Component? on = null) where T : Component, new()
    {
        Classes.Add(typeof(T).Name);
        var made = Templates.Create<T>(template, on?.Object ?? _stage);
        if ((width ?? height) is null) return made;
        var size = made.Object.GetOrAdd<LayoutElement>();
        (size.Width, size.Height) = (width ?? size.Width, height ?? size.Height);
        return made;
    }

    /// <summary>For displays that hide themselves when they begin.</summary>
    protected void Later(Action action)
    {
        _stage.GetInParents<SampleTile>()!.StartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return null;
            yield return null;
            action();
        }
    }
}
