/*
 * Follows one text through the program's own table, the table of a bundle and a bundle without a
 * readable table, while a counter on OnLanguageChanged shows when the texts were exchanged.
 */
namespace Tests;

public class LanguageBundleTests : BundleTest
{
    [Fact]
    public void TextsOfTheBundleTakeThePlaceOfTheProgramsOwn()
    {
        Bundles.Add("language_en", """{"keys":["Cancel"],"values":["Stop it"]}""", "language_en.json");
        Bundles.Add("language_de", "no table", "language_de.json");
        var changes = 0;
        LanguageManager.instance.OnLanguageChanged.Add(() => changes++);
        Assert.Equal("Cancel", LanguageManager.Get("Cancel"));
        LoadContent();
        RunUntil(() => changes == 1);
        Assert.Equal("Stop it", LanguageManager.Get("Cancel"));

        LanguageManager.SetLanguage("de");
        Assert.Equal("Abbrechen", LanguageManager.Get("Cancel"));
        RunUntil(() => Manager.IsAssetBundleLoaded("language_de") && !Manager.isLoading);
        Frames(2);
        Assert.Equal("Abbrechen", LanguageManager.Get("Cancel"));
        // One change came with the English table and one with SetLanguage. The unreadable German
        // table adds none.
        Assert.Equal(2, changes);

        LanguageManager.SetLanguage("en");
        Assert.Equal("Stop it", LanguageManager.Get("Cancel"));
        Assert.Equal(3, changes);
    }
}
