using System.Globalization;
using App;

namespace Tests;

/// <summary>What holds for each screen there is, and for each that comes: it is opened as a player in the middle of the game sees it.</summary>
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
        var faults = new List<string>();
        foreach (var scene in Screens())
        {
            SceneViewer.Open(scene);
            Frames(40);
            foreach (var text in SceneTree.FindAll<Text>())
            {
                if (!Wording.Fits(text)) faults.Add($"{scene}: \"{text.Value}\" needs {text.PreferredWidth:0} x {text.PreferredHeight:0} and has {text.Rect.Width:0} x {text.Rect.Height:0}, {text.Object.Path}");
                if (text.Value.Contains(OddSign)) faults.Add($"{scene}: \"{text.Value}\" does not follow the game's language, {text.Object.Path}");
                if (!text.Plain && text.Value.Contains(LongName)) faults.Add($"{scene}: the name in {text.Object.Path} is not set with SetPlain");
            }
            UIMgr.Instance.ReturnToHUD();
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    // The screen that signs in comes last, since that goes on behind the others.
    private static IEnumerable<string> Screens() =>
        Directory.EnumerateFiles(Path.Combine(SceneCheckTests.FindContent(), "scenes"), "*.xml").Select(file => Path.GetFileNameWithoutExtension(file)!)
            // It shows nothing and begins the game anew.
            .Where(name => name != nameof(ContinueFromReset))
            .OrderBy(name => name is "Start" or "Login").ThenBy(name => name, StringComparer.Ordinal);
}
