using System.Xml.Linq;
using ContentBuilder;
using Tests.Server;

namespace Tests.Content;

/// <summary>What the code asks for by name is there. A missing text leaves its place empty, a missing sound is silence, and nobody notices.</summary>
public sealed class AskedForTests : EngineTest
{
    private static readonly string _content = SceneCheckTests.FindContent();
    private static readonly List<ProgramText> _asked = ProgramTexts.Of(typeof(UIMgr).Assembly);

    // These go to methods that are mostly given texts, and are none themselves.
    private static readonly HashSet<string> _others =
    [
        // What the loading bar calls its tasks, and a line that only developers see.
        "loadShip", "loadWorld", "loadingBattle", "uiLoad", "Loading Battle",
        // Stores.
        "consumables", "currency", "event_crew", "plans_",
        // The mailbox that opens first.
        "received",
    ];

    [Fact]
    public void EveryTextIsFound()
    {
        var keys = SceneCheckTests.Texts(_content).ToHashSet(LanguageTables.KeyOrder);
        var names = SceneCheckTests.Pictures(_content).Concat(_others).ToHashSet();
        var words = _asked.Where(text => text.Taker is not null && text.Value.Count(char.IsLetter) > 1).ToList();
        bool IsKey(ProgramText text) => text.IsPart ? keys.Any(key => key.Contains(text.Value, StringComparison.OrdinalIgnoreCase)) : keys.Contains(text.Value);
        // A method that is mostly given keys takes nothing else, but for pictures.
        var tellers = words.Where(text => !text.IsPart).GroupBy(text => text.Taker).Where(given => given.Count() > 4 && given.Count(IsKey) * 2 >= given.Count()).Select(given => given.Key).ToHashSet();
        Assert.True(tellers.Count > 30);
        Assert.Empty(words.Where(text => tellers.Contains(text.Taker) && !IsKey(text) && !names.Contains(text.Value)).Select(text => $"{text.Value}, for {text.Taker!.DeclaringType!.Name}.{text.Taker.Name}").Distinct());
    }

    [Fact]
    public void EverySoundAndPieceIsFound()
    {
        var sounds = _asked.Where(text => text.Taker?.DeclaringType == typeof(Sounds)).Select(text => text.Value).ToList();
        Assert.Contains("engine_hum", sounds);
        Assert.DoesNotContain(sounds, sound => Sounds.Find(sound) is null);

        var pieces = Directory.EnumerateFiles(ContentFolder.Bundles, "music_*").SelectMany(path =>
        {
            using var bundle = Bundle.Open(path);
            return bundle.AssetNames.Append(Path.GetFileName(path)).ToList();
        }).ToHashSet();
        var played = _asked.Where(text => text.Taker?.DeclaringType?.Name is nameof(ScreenMusic) or "GauntletMusic").Select(text => text.Value).ToList();
        var set = new[] { "scenes", "templates" }.SelectMany(kind => SceneCheckTests.Files(_content, kind)).SelectMany(file => XDocument.Load(file.FullPath).Descendants())
            .SelectMany(element => element.Attributes()).Where(attribute => attribute.Name.LocalName.EndsWith("Music", StringComparison.Ordinal)).Select(attribute => attribute.Value).ToList();
        Assert.True(played.Contains("winners") && set.Contains("wonder"));
        Assert.Empty(played.Concat(set).Except(pieces));
    }
}
