using System.Globalization;
using App;

namespace Tests;

/// <summary>What holds for each screen there is, and for each that comes: it is opened as a player in the middle of the game sees it.</summary>
[TakesLong(Turn.Meanwhile)]
public sealed class EveryScreenTests : GameTest
{
    // The name is as long as one can be, with a tag that must not count.
    private const string LongName = "<b>Wren Halloran-Ostrander IV";

    // Stands in numbers that follow the computer's language and not the game's.
    private const string OddSign = "¤";

    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;

    public EveryScreenTests()
    {
        LoadConfig();
        LoadContent();
        SignInAsVeteran();
        Server.Edit(player => player.Character["display_name"] = LongName);
        LoadPlayer();
    }

    public override void Dispose()
    {
        CultureInfo.CurrentCulture = _culture;
        base.Dispose();
    }

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("es")]
    [InlineData("fr")]
    public void TextsFitAndNamesAreNotReadAsTags(string language)
    {
        LanguageManager.SetLanguage(language);
        CultureInfo.CurrentCulture = new("en") { NumberFormat = { NumberDecimalSeparator = OddSign, NumberGroupSeparator = OddSign } };
        var faults = Screens().SelectMany(scene => OnEachPage(scene, text => Faults(scene, text))).ToList();
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>What is wrong with a screen as it opens, and at both ends of each of its pages.</summary>
    private static List<string> OnEachPage(string scene, Func<Text, IEnumerable<string>> examine)
    {
        SceneViewer.Open(scene);
        Frames(40);
        var faults = Lasting(() => SceneTree.FindAll<Text>().SelectMany(examine)).ToList();
        // In the gallery all stands closer together than anywhere else.
        if (!IsGallery(scene))
        {
            ScrollOn();
            foreach (var page in SceneTree.FindAll<ToggleGroup>().Where(group => group.Toggles.Count <= PanelTour.MostTabs).SelectMany(group => group.Toggles).ToList())
            {
                if (page.Live() is not { IsOn: false } other || !other.Object.IsVisibleInHierarchy()) continue;
                other.IsOn = true;
                Frames(20);
                Examine();
                ScrollOn();
            }
        }
        UIMgr.Instance.ReturnToHUD();
        return [.. faults.Distinct()];

        void ScrollOn()
        {
            foreach (var list in SceneTree.FindAll<ScrollView>().Where(static list => list.Object.IsVisibleInHierarchy())) list.Position = new(1, 0);
            Frames(5);
            Examine();
        }

        void Examine() => faults.AddRange(Lasting(() => SceneTree.FindAll<Text>().Where(static text => text.Object.IsVisibleInHierarchy()).SelectMany(examine)));
    }

    private static bool IsGallery(string scene) => scene.StartsWith("Gallery", StringComparison.Ordinal);

    /// <summary>What has come just now, with a reply or a screen that was loading, has no place yet: a fault is what stays.</summary>
    private static IEnumerable<string> Lasting(Func<IEnumerable<string>> find)
    {
        RunUntil(() => Http.InFlight.Count == 0);
        Frames(2);
        if (find().Any()) Frames(20);
        return find();
    }

    private static IEnumerable<string> Faults(string scene, Text text)
    {
        if (!Wording.Fits(text)) yield return $"{scene}: \"{text.Value}\" needs {text.PreferredWidth:0} x {text.PreferredHeight:0} and has {text.Rect.Width:0} x {text.Rect.Height:0}, {text.Object.Path}";
        if (text.Value.Contains(OddSign)) yield return $"{scene}: \"{text.Value}\" does not follow the game's language, {text.Object.Path}";
        if (!text.Plain && text.Value.Contains(LongName)) yield return $"{scene}: the name in {text.Object.Path} is not set with SetPlain";
    }

    /// <summary>What the world names, and whoever lives in it. Only what players write can be longer than any card.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("es")]
    [InlineData("fr")]
    public void NamesAreReadToTheirEnd(string language)
    {
        LanguageManager.SetLanguage(language);
        Do(PreferenceMessages.ChangeLanguage($"{LanguageManager.instance.CurrentLanguage}"));
        LoadConfig();
        LoadPlayer();
        var faults = Screens().Where(static scene => !IsGallery(scene)).SelectMany(scene => OnEachPage(scene, text =>
            text.IsCut && !text.Value.EndsWith(LongName[3..], StringComparison.Ordinal) && text.Object.IsVisibleInHierarchy() ? [$"{scene}: \"{text.Value}\", {text.Object.Path}"] : [])).ToList();
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void AnotherLanguageShowsAtOnce()
    {
        var english = Texts("en");
        var spanish = Texts("es");
        // What the server says comes in another language with its next reply.
        var said = new LocalServer.World()["texts.es"].AsObject().Select(text => text.Key);
        var changed = english.Where(text => text.Value.Length > 3 && !text.Key.StartsWith("Gallery.", StringComparison.Ordinal) && spanish[text.Key] != text.Value).Select(text => text.Value).Except(spanish.Values).Except(said).ToHashSet();
        var faults = new List<string>();
        // The gallery calls things by their names in the code, and has ships that are called like those of the game.
        foreach (var scene in Screens().Where(static name => !IsGallery(name)))
        {
            LanguageManager.SetLanguage("en");
            SceneViewer.Open(scene);
            Frames(40);
            LanguageManager.SetLanguage("es");
            Frames(2);
            faults.AddRange(SceneTree.FindAll<Text>().Where(text => changed.Contains(text.Value) && !IsMoment(text)).Select(text => $"{scene}: \"{text.Value}\", {text.Object.Path}"));
            UIMgr.Instance.ReturnToHUD();
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        static Dictionary<string, string> Texts(string language)
        {
            LanguageManager.SetLanguage(language);
            return LanguageManager.instance.SortedKeyList().ToDictionary(key => key, LanguageManager.instance.GetValue);
        }
    }

    // The screen that signs in comes last, since that goes on behind the others.
    private static IEnumerable<string> Screens() =>
        Directory.EnumerateFiles(Path.Combine(SceneCheckTests.FindContent(), "scenes"), "*.xml").Select(file => Path.GetFileNameWithoutExtension(file)!)
            // It shows nothing and begins the game anew.
            .Where(name => name != nameof(ContinueFromReset))
            .OrderBy(name => name is "Start" or "Login").ThenBy(name => name, StringComparer.Ordinal);

    /// <summary>Whether it tells what has just happened, and is gone after it.</summary>
    private static bool IsMoment(Text text) =>
        text.Object.GetInParents<ErrorPanel>() is not null || text.Object.GetInParents<LoadingBarPanel>() is not null || text.Object.GetInParents<TextEntry>() is not null
        || text.Object.Get<TextTypewriter>() is not null;
}
