/*
 * Covers the choice of language, the lookup and filling of texts, and the labels that follow a
 * switch. The chosen language lives in static state and in the saved preferences, so Begin resets
 * the manager and sets the system language before a test, and Dispose does so again afterwards.
 * Tests then call SetLanguage and compare either the returned texts or the labels on the screen.
 * The expected strings come from the real language tables, so a changed translation can fail a
 * test here.
 */
using System.Globalization;
using ContentBuilder;
using Game.Extensions;

namespace Tests;

public sealed class LanguageTests : EngineTest
{
    public LanguageTests() => Begin("en-GB");

    [Fact]
    public void EveryTextIsThereInEveryLanguage()
    {
        var tables = new LanguageTables(SceneCheckTests.Files(SceneCheckTests.FindContent(), "texts"));
        // Adding a language to the content means adding it here as well.
        Assert.Equal(["de", "en", "es", "fr"], tables.Languages);
        Assert.Empty(tables.Errors);
        Assert.Empty(tables.Warnings);
    }

    /// <summary>
    /// Hebrew, Norwegian Bokmål and Serbian in Latin script map to the codes IW, NO and SH. The
    /// Chinese and Hindi cases fall back to EN.
    /// </summary>
    [Theory]
    [InlineData("de-AT", "DE")]
    [InlineData("he-IL", "IW")]
    [InlineData("nb-NO", "NO")]
    [InlineData("sr-Latn-RS", "SH")]
    [InlineData("zh-CN", "EN")]
    [InlineData("zh-Hant", "EN")]
    [InlineData("hi-IN", "EN")]
    public void TheSystemsLanguageHasACode(string culture, string code) =>
        Assert.Equal(code, LanguageManager.ISOCodeFromSystemLanguage(new CultureInfo(culture)).ToString());

    [Fact]
    public void TheFirstLanguageIsTheChosenOneElseTheSystems()
    {
        Begin("de-DE");
        Assert.Equal(LanguageManager.ISOLanguage.DE, LanguageManager.instance.CurrentLanguage);
        Assert.False(LanguageManager.IsLanguageSet);

        LanguageManager.SetLanguage("en");
        // Begin leaves the preferences alone, so the saved "en" wins over the German system.
        Begin("de-DE");
        Assert.Equal("Cancel", LanguageManager.Get("Cancel"));

        // .NET enum parsing accepts plain numbers, so "7" could pass for a language. It has to
        // count as no choice, which leads back to the system's German.
        Preferences.Set("currentISOLanguage", "7");
        Begin("de-DE");
        Assert.Equal("Abbrechen", LanguageManager.Get("Cancel"));
    }

    [Fact]
    public void SwitchingRenewsWhatIsOnTheScreen()
    {
        Text.Translate = key => LanguageManager.instance.GetValue(key);
        var label = new SceneObject("label", isRect: true).Add<Text>();
        label.Object.Add<LocalizedText>().SetKey("cancel");
        Assert.Equal("Cancel", label.Value);

        var changes = 0;
        LanguageManager.instance.OnLanguageChanged.Add(() => changes++);
        LanguageManager.SetLanguage("de");
        // The same language in other letter case is no change, so the counter stays at 1.
        LanguageManager.SetLanguage("DE");
        Assert.Equal(("Abbrechen", 1), (label.Value, changes));

        // A language without texts is remembered all the same: they may come with an update.
        LanguageManager.SetLanguage("vi");
        Assert.Equal("Cancel", label.Value);
        Assert.Equal("VI", Preferences.GetText("currentISOLanguage"));

        // An unknown code and a number are both refused: each logs one error, and the saved "VI"
        // stays.
        LanguageManager.SetLanguage("xx");
        LanguageManager.SetLanguage("3");
        Assert.Equal("VI", Preferences.GetText("currentISOLanguage"));
        Assert.Equal(2, Logged.Count(entry => entry.Level == LogLevel.Error));
    }

    [Fact]
    public void ValuesInATextFollowTheLanguage()
    {
        LanguageManager.SetLanguage("en");
        var label = new SceneObject("label", isRect: true).Add<Text>();
        var button = new SceneObject("button", isRect: true).Add<Button>();
        label.SetTextLocalized("CaptainLevel", 2500);
        // A TextKey is translated anew with each switch, while a plain string would stay as it is.
        button.SetTextLocalized("ErrorBannedReason", new TextKey("Cancel"));
        Assert.Equal(("Level 2,500", "Reason: Cancel"), (label.Value, button.Text));
        // The copy must carry the key and its values along, since it is never given a text of its
        // own.
        var copy = label.Object.Copy(null).Get<Text>()!;
        LanguageManager.SetLanguage("de");
        Assert.Equal("Stufe 2.500", copy.Value);
        Assert.Equal(("Stufe 2.500", "Grund: Abbrechen"), (label.Value, button.Text));
        // The year must not be grouped the way 2.500 is. Only the first six characters are
        // compared, which leaves the rest of the line free to change.
        Assert.Equal(("-1.234.567", "© 2026"), (FormatUtil.FormatAmount(-1234567), LanguageManager.Get("Copyright", 2026)[..6]));

        LanguageManager.SetLanguage("es");
        // Spanish groups digits only from five upwards: 9999 and 2500 stay whole, and 12345 gets a
        // narrow no-break space.
        Assert.Equal(("9999", "-12\u202F345", "Nivel 2500"), (FormatUtil.FormatAmount(9999), FormatUtil.FormatAmount(-12345), label.Value));
        Assert.Equal("Prismas, prismas, prisma", $"{Currency.PremiumPurchasable.ToLocalizedName()}, {Currency.PremiumPurchasable.ToLocalizedName(2)}, {Currency.PremiumPurchasable.ToLocalizedName(1)}");
        // The name alone begins with a capital, but inside the sentence it must be lower case.
        Assert.Equal("Necesitas más prismas", LanguageManager.Get("InsufficientCurrencyTitle", Currency.PremiumPurchasable.ToLocalizedName()));
        Assert.Equal("Más ataque", LanguageManager.Get("sbStatUp", new TextKey("sbAttack")));
        LanguageManager.SetLanguage("fr");
        Assert.Equal("Il te manque 6 points d'énergie.", LanguageManager.Get("InsufficientCurrencyMessage", 6, Currency.Energy.ToLocalizedName(6)));
        // 51 hours are 2 days and 3 hours. The short form stops there, while the long form below
        // also writes the zero minutes and seconds.
        Assert.Equal(("2j 3h", "Oui\u00A0:"), (Timestamp.FormatSecondsFromNowShort(51 * 3600), LanguageManager.Get("WithColon", LanguageManager.Get("Yes"))));
        Assert.Equal("2j 3h 0m 0s", (51 * 3600).ToFormattedSecondsFromNow());

        // Setting Value directly cuts the label's tie to its key, so the next switch leaves it
        // alone.
        label.Value = "as it is";
        LanguageManager.SetLanguage("en");
        Assert.Equal("as it is", label.Value);
    }

    [Fact]
    public void TagsThatPlayersWriteAreOnlyLetters()
    {
        LanguageManager.SetLanguage("en");
        var label = new SceneObject("label", isRect: true).Add<Text>();
        // All 7 characters count as letters, which shows that the tag is displayed and not
        // applied.
        label.SetPlain("<b>Wren");
        Assert.Equal(7, label.LetterCount);
        label.SetTextLocalized("ErrorBannedReason", "<b>Wren");
        Assert.Equal("Reason: <b>Wren".Length, label.LetterCount);
        // Tagged marks a value whose tags do apply, so only the four letters of the name are
        // counted.
        label.SetTextLocalized("ErrorBannedReason", new Tagged("<b>Wren"));
        Assert.Equal("Reason: Wren".Length, label.LetterCount);
    }

    [Fact]
    public void TextsAreFilledAndMissingOnesAreEmpty()
    {
        // Without values the placeholder stays in the text.
        Assert.Equal("Reason: {0}", LanguageManager.Get("ErrorBannedReason"));
        Assert.Equal("Reason: spam", LanguageManager.Get("errorbannedreason", "spam"));
        Assert.Equal("", LanguageManager.Get("NoSuchKey", 1, 2));
        Assert.Equal("", LanguageManager.Get(null));
        // GetDirectly tells a missing key apart with null, where Get gives an empty text.
        Assert.Null(LanguageManager.GetDirectly("NoSuchKey"));
        Assert.False(LanguageManager.instance.KeyExists("NoSuchKey"));
    }

    [Fact]
    public void ATableIgnoresCaseAndBreaksLines()
    {
        var table = new LanguageTable();
        // The keys are deliberately unsorted and mixed in case, and the value holds a backslash
        // and an n. Get turns these two characters into a line break, but the full scan returns
        // them raw.
        table.Set(["zebra", "Apple", "apple_pie"], ["Z", @"one\ntwo", "P"]);
        Assert.Equal("one\ntwo", table.Get("APPLE"));
        Assert.Equal(@"one\ntwo", table.GetWithFullScan("Apple"));
        Assert.Equal("Z", table.GetWithNoSorter("zebra"));

        // One key without a value doesn't fit together, so the call is ignored and the old entries
        // remain.
        table.Set(["one"], []);
        Assert.Equal("Z", table.Get("zebra"));
        Assert.Null(LanguageTable.Parse("not a table"));
    }

    [Fact]
    public void NamedPlacesAreFilledWhereKnown()
    {
        var values = new Dictionary<string, int> { ["count"] = 3 };
        // A name without a value keeps its braces.
        Assert.Equal("3 of {item}", KeywordFormatter.KeywordFormat("{count} of {item}", values));
        Assert.Equal("NO DESCRIPTION FOUND", KeywordFormatter.KeywordFormat(null, values));
    }

    public override void Dispose()
    {
        base.Dispose();
        Begin(CultureInfo.CurrentUICulture.Name);
    }

    /// <summary>
    /// The saved choice survives this. The manager reads the system language only after the reset,
    /// so setting it second is early enough.
    /// </summary>
    private static void Begin(string systemLanguage)
    {
        LanguageManager.Reset();
        Machine.Language = new CultureInfo(systemLanguage);
    }
}
