/*
 * Checks that the words in the world's data and the list of places in the game agree. One test
 * reads the lock texts of the features, one looks for words claimed twice, and one gathers words
 * from the data and follows each through the game. That last one runs through Leads, which must
 * bring the game home after each word, since the next begins from there.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.UI;

/// <summary>The world's data names places by words of its own: tasks, messages and what gives crew members.</summary>
public sealed class GamePlaceTests : GameTest
{
    private static readonly World _world = new();

    [Fact]
    public void EveryFeatureTellsInEveryLanguageWhenItOpens()
    {
        LoadConfig();
        // What else comes with a level is no place that could be locked.
        var features = ConfigFromServer.Instance.featuresUnlockConfig.gameFeatures.Keys.Where(symbol => symbol.StartsWith("gf_", StringComparison.Ordinal)).ToList();
        Assert.NotEmpty(features);
        foreach (var language in new[] { "de", "es", "fr", "en" })
        {
            LanguageManager.SetLanguage(language);
            // The level 7 has to turn up in the text after a space, with some wording before it; a
            // text that drops its number fails.
            Assert.All(features, symbol => Assert.Matches(@"\w.* 7\b", LanguageManager.Get(GamePlaces.OfFeature(symbol)!.LockText!, 7)));
        }
    }

    [Fact]
    public void NothingNamesTwoPlaces()
    {
        // Each set is checked by itself and without regard to case. Messages and panel names share
        // one set, so a message may not equal a panel's name either. OfType drops nulls, so places
        // that lack a panel, source or feature do not count as alike.
        foreach (var names in new[]
        {
            GamePlaces.All.SelectMany(place => place.Tasks),
            GamePlaces.All.SelectMany(place => place.Messages.Append(place.Panel?.FullName)),
            GamePlaces.All.Select(place => place.Source?.Word),
            GamePlaces.All.Select(place => place.Feature),
        })
            Assert.Empty(names.OfType<string>().GroupBy(name => name, StringComparer.OrdinalIgnoreCase).Where(same => same.Count() > 1).Select(same => same.Key));
    }

    [Fact]
    public void EachWordOfTheWorldLeadsSomewhere()
    {
        LoadConfig();
        // Nothing else waits for the captain on the way.
        SignInAsVeteran(player => player.Character["behold_reward_rolls"]!.AsArray().Clear());
        Open<HUD>();
        SignInToShops();
        foreach (var area in Words("area")) Leads(area, () => NavigationHelper.NavigateToArea(area));
        foreach (var screen in Words("leads_to")) Leads(screen, () => KelmSwrveButtonListener.OnAction("goto " + screen));
        // Here the words are the keys of the record and not values in it.
        foreach (var (source, _) in _world["crewsources"]["exclusive"]!.AsObject()) Leads(source, () => Game.CrewSourceService.GoToSource(new(source)));
    }

    /// <summary>
    /// A word can lead to a panel above the HUD, to the map or to a location being scanned, so any
    /// of the three counts as having arrived.
    /// </summary>
    private static bool IsAway => UIMgr.Instance.TopPanel is { isEntered: true, Layer: > UIMgr.LayerNames.Hud } || HUD.IsMapMode || LocationInfoPanel.Shown is { IsScanning: true };

    private static void Leads(string word, Action go)
    {
        go();
        RunUntil(() => IsAway, word);
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>(), word);
        Rest();
        // The way home has to undo all three kinds of arrival. If one remained, IsAway would hold
        // before the next word had done anything, and that word would pass unchecked.
        GamePlaces.Get<SystemViewPlace>().Open();
        LocationInfoPanel.Shown!.HideScanning();
        UIMgr.Instance.ReturnToHUD();
        RunUntil(() => !IsAway, word);
        Rest();
    }

    /// <summary>All values of a key, wherever it stands.</summary>
    private static IEnumerable<string> Words(string key) => World.Names.SelectMany(name => Words(_world[name], key)).Where(word => word.Length > 0).Distinct();

    /// <summary>
    /// Goes down through records and lists. {"area": "x", "steps": [{"area": "y"}]} gives x and y
    /// for "area". A key that holds a record or list is searched further, but bare strings in a
    /// list are not taken.
    /// </summary>
    private static IEnumerable<string> Words(JsonNode? node, string key) => node switch
    {
        JsonObject record => record.SelectMany(part => part.Key == key && part.Value is JsonValue word ? [word.ToString()] : Words(part.Value, key)),
        JsonArray list => list.SelectMany(element => Words(element, key)),
        _ => [],
    };
}
