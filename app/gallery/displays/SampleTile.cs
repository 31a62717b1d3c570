/*
 * Fills one tile from a Sample: Show keeps the sample, writes its name, lets it build itself on
 * the stage and then lists its classes. The button for seeing it again is active only for samples
 * that happen.
 */
using Engine;

namespace App;

/// <summary>A place on the page "Displays" for one of them.</summary>
public sealed class SampleTile : Component
{
    private readonly Text title = null!;
    private readonly Text classes = null!;
    private readonly Button again = null!;
    private readonly SceneObject stage = null!;

    internal Sample Sample { get; private set; } = null!;

    internal void Show(Sample sample)
    {
        // Set first, because ShowAgain reads it.
        Sample = sample;
        title.Value = sample.Name;
        again.Object.SetActive(sample.Happens);
        ShowAgain();
        // Comes after ShowAgain, since samples such as TabsSample and TutorialSample change
        // Classes while they show.
        classes.Value = string.Join(", ", sample.Classes);
    }

    private void ShowAgain() => Sample.ShowOn(stage);
}
