/*
 * Gathers a language's texts from the content files and the server's world, and searches them for
 * a pattern of wrong punctuation and spacing.
 */
using System.Text.RegularExpressions;
using ContentBuilder;
using LocalServer;

namespace Tests.Content;

/// <summary>Each language has signs and spaces of its own, in the game's texts as in the world's.</summary>
public sealed class SignsTests
{
    /// <summary>
    /// A match is a fault: "50 %" with a plain space in German, and in French both "Oui !" with a
    /// plain space and "Oui!" with none.
    /// </summary>
    [Theory]
    [InlineData("de", @"[\d}] %|\s[;:!?](\s|$)")]
    [InlineData("es", @"[\d}] %|\s[;:!?](\s|$)|^[^¿]{2,}\?|^[^¡]{2,}!")]
    [InlineData("fr", @" [;:!?%»]|« |\p{L}[;:!?](\s|$)")]
    public void TextsHaveTheSignsOfTheirLanguage(string language, string fault)
    {
        List<string> errors = [];
        var texts = SceneCheckTests.Files(SceneCheckTests.FindContent(), "texts").Where(file => file.Name.EndsWith($".{language}", StringComparison.Ordinal))
            .SelectMany(file => file.Pairs(errors)).Select(pair => pair.Text)
            .Concat(new World()[$"texts.{language}"].AsObject().Select(pair => (string)pair.Value!)).ToList();
        // Without this floor, an empty list would pass the check below.
        Assert.True(texts.Count > 4000);
        Assert.DoesNotContain(texts, text => Regex.IsMatch(text, fault));
    }
}
