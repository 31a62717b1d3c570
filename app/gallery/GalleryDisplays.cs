/*
 * Signs in the sample captain, then makes one tile for each concrete subclass of Sample, one a
 * frame, and puts it in the column that is shortest so far. Search switches tiles on and off
 * instead of making them again. Fill tests each new tile against the same _search, so a search
 * typed while tiles still arrive holds for the later ones too. ShowCount reads the tiles' active
 * state and so has to run after it changes.
 */
using System.Collections;
using Engine;

namespace App;

/// <summary>Every display that screens share, with the things of a real captain.</summary>
public sealed class GalleryDisplays : GalleryPage
{
    private readonly Column[] columns = [];
    private readonly SceneObject waiting = null!;
    private readonly Text count = null!;
    private readonly Text nothing = null!;

    private readonly List<SampleTile> _tiles = [];
    private string _search = "";

    protected override void OnStarted() => StartRoutine(Fill());

    private IEnumerator Fill()
    {
        var signIn = SampleCaptain.SignIn();
        while (!signIn.IsCompleted) yield return null;
        // The task is complete here, so this does not wait; it throws if the sign-in failed, and
        // no tile is made.
        signIn.GetAwaiter().GetResult();
        waiting.SetActive(false);
        var heights = new float[columns.Length];
        foreach (var sample in FindSamples())
        {
            // IndexOf takes the first of equal heights, so the first tile goes to column 0.
            var shortest = Array.IndexOf(heights, heights.Min());
            var tile = Templates.Create<SampleTile>("SampleTile", columns[shortest].Object);
            tile.Show(sample);
            tile.Object.SetActive(Matches(tile));
            _tiles.Add(tile);
            // The height read next depends on the column having been laid out with the new tile.
            Layout.Force(columns[shortest].Rect);
            heights[shortest] += tile.Rect.Height;
            ShowCount();
            yield return null;
        }
    }

    private static IEnumerable<Sample> FindSamples() => typeof(Sample).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Sample)) && !type.IsAbstract)
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (Sample)Activator.CreateInstance(type)!);

    private void Search(string text)
    {
        _search = text;
        foreach (var tile in _tiles) tile.Object.SetActive(Matches(tile));
        ShowCount();
    }

    private bool Matches(SampleTile tile) =>
        tile.Sample.Classes.Append(tile.Sample.Name).Any(name => name.Contains(_search, StringComparison.OrdinalIgnoreCase));

    private void ShowCount()
    {
        var shown = _tiles.Count(t => t.Object.ActiveSelf);
        count.Value = $"{shown} / {_tiles.Count}";
        nothing.Object.SetActive(shown == 0);
    }
}
