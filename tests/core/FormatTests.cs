/*
 * Pins the exact texts and fallbacks of the formatting helpers: numbers, colours, time spans,
 * ages, HTTP status classes, web encodings and server errors. The tests share no state of their
 * own; most feed a value in and compare the whole result, with cases chosen on both sides of a
 * border. The status test also sends a request and runs frames until it is done.
 */
using CorvaneEngine;
using CorvaneEngine.Net;
using Kelm.Extensions;
using Kelm.Scripts.Utility;

namespace Tests;

public class FormatTests : EngineTest
{
    /// <summary>
    /// The short form cuts instead of rounding (1999 gives 1K), has no step above K, and leaves
    /// negative numbers unshortened.
    /// </summary>
    [Theory]
    [InlineData(999, "999", "999")]
    [InlineData(1999, "1K", "1 999")]
    [InlineData(1234567, "1234K", "1 234 567")]
    [InlineData(-5000, "-5000", "-5 000")]
    [InlineData(0, "0", "0")]
    public void LargeNumbersAreShortOrGrouped(long number, string brief, string grouped) =>
        Assert.Equal((brief, grouped), (number.ToStringKiloFormat(), number.ToStringWithSpaces()));

    [Fact]
    public void ColoursSurviveBadCodes()
    {
        Assert.Equal("<color=#FF00FF>x</color>", "x".Colored(new Color(1, 0, 1, 0.2f)));
        // A code without its leading # counts as bad too. The two parsers differ in their
        // fallback: ToColor gives black, SafeParseHtmlString white.
        Assert.All(["#zz", "", "FF0000", null], code => Assert.Equal((Color.Black, Color.White), (code.ToColor(), ColorParser.SafeParseHtmlString(code))));
        Assert.Equal(new Color(1, 0, 0), Colors.Red.ToColor());
    }

    /// <summary>
    /// Negative spans are shown as zero and fractions of a second are cut. The digit form names
    /// days from the first day on, the letter form also pads them to two places.
    /// </summary>
    [Theory]
    [InlineData("-00:00:05", "00:00:00", "00h 00m 00s")]
    [InlineData("23:59:59.9", "23:59:59", "23h 59m 59s")]
    [InlineData("1.02:03:04", "1d 02:03:04", "01d 02h 03m 04s")]
    [InlineData("100.00:00:00", "100d 00:00:00", "100d 00h 00m 00s")]
    public void CountdownsNameTheDays(string span, string digits, string letters)
    {
        var time = TimeSpan.Parse(span, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal((digits, letters), (time.ToCountdown(), time.ToLetterCountdown()));
    }

    /// <summary>
    /// Hours appear only past a full hour: 3600 is still 60:00, 3601 is 01:00:01. Days are not
    /// split off, so 90061 seconds show 25 hours.
    /// </summary>
    [Theory]
    [InlineData(59, "00:59")]
    [InlineData(3600, "60:00")]
    [InlineData(3601, "01:00:01")]
    [InlineData(90061, "25:01:01")]
    public void ClockTexts(int seconds, string expected) => Assert.Equal(expected, TimeUtil.SecsToString(seconds));

    /// <summary>
    /// Units change before they are full: 45 minutes already read as an hour and 362 days as a
    /// year, while 3 h 59 min is cut to 3 hours.
    /// </summary>
    [Theory]
    [InlineData(1, "one second ago")]
    [InlineData(59, "59 seconds ago")]
    [InlineData(100, "a minute ago")]
    [InlineData(45 * 60, "an hour ago")]
    [InlineData(3 * 3600 + 59 * 60, "3 hours ago")]
    [InlineData(47 * 3600, "yesterday")]
    [InlineData(45 * 86400, "one month ago")]
    [InlineData(359 * 86400, "11 months ago")]
    [InlineData(362 * 86400, "one year ago")]
    [InlineData(800 * 86400, "2 years ago")]
    public void TimesAgo(long seconds, string expected)
    {
        Assert.Equal(expected, TimeUtil.FormatTimeAgo(seconds));
        Assert.Equal(expected, TimeUtil.FormatTimeAgo(Clock.UtcNow.AddSeconds(-seconds)));
    }

    [Fact]
    public void StatusesHaveClasses()
    {
        // The class is not taken from the first digit alone: 418 and 306 are not supported,
        // although 429 and 307 are classed.
        Assert.Equal(
            [HttpStatus.ClientError, HttpStatus.NotSupported, HttpStatus.Redirection, HttpStatus.NotSupported, HttpStatus.ServerError],
            new[] { 429, 418, 307, 306, 503 }.Select(WebRequestUtil.GetStatus));
        var refused = Http.Get("no address").Send();
        FramesUntil(() => refused.IsDone);
        // A request that never reached a server still reports a code, 503, so callers can treat it
        // like a server failure.
        Assert.Equal(503, WebRequestUtil.GetStatusCode(refused));
    }

    [Fact]
    public void WebTexts()
    {
        Assert.Equal("a%20b=1%262&c=%C3%A9", WebRequestUtil.ToQueryString([new("a b", "1&2"), new("c", "é")]));
        // The text is encoded as UTF-8 before Base64: é is the bytes C3 A9, which give w6k=.
        Assert.Equal("Bearer w6k=", WebRequestUtil.GenerateAuthorizationHeader("é"));
        Assert.Equal(("é", null), (WebRequestUtil.FromBase64("w6k="), WebRequestUtil.FromBase64("?")));
        Assert.Matches(@"^7:1:FT:\d+$", new ErrorCode(7, GameSystem.GAME_CLIENT).ToString());
    }

    [Theory]
    [InlineData("""{"error": {"name": ["too long", "taken"], "code": 3}}""", "ErrorListVerify\n - too long \n - taken \n")]
    [InlineData("""{"error": "no"}""", "ErrorText")]
    [InlineData("<html>", "ErrorText")]
    public void ObjectionsOfTheServerAreListed(string reply, string expected) =>
        Assert.Equal(expected, ErrorHandlingUtil.ParseResponseErrors(reply, "error"));
}
