/*
 * Pins how the lenient JSON reader treats sloppy, broken, cut and deeply nested text. Sloppy text
 * yields a value, while text that cannot be finished yields null and no exception, so callers need
 * a null check and not a catch. The input is UTF-8 bytes or a string, and the bytes are left
 * unchanged.
 */
using System.Text;
using System.Text.Json;
using Core.Serialization.SmallerJSON;

namespace Tests;

public class JsonParserTests
{
    /// <summary>
    /// Surplus commas vanish, but a missing value after a colon becomes null. Leading zeros are
    /// accepted, an unknown escape is dropped with its letter, and reading stops after the first
    /// complete value. One past the largest long comes out as the smallest.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,"b":[true,false,null],"c":{"d":"x"}}""", """{"a":1,"b":[true,false,null],"c":{"d":"x"}}""")]
    [InlineData("""[,1,,2,]""", "[1,2]")]
    [InlineData("""{,"a":1,,"b":2 "c":3,}""", """{"a":1,"b":2,"c":3}""")]
    [InlineData("""{"a":,"b":1}""", """{"a":null,"b":1}""")]
    [InlineData("""[1e5,1E5,1.5,-2.5e-1]""", "[100000,100000,1.5,-0.25]")]
    [InlineData("""[007,-0,-12,9223372036854775807,9223372036854775808]""", "[7,0,-12,9223372036854775807,-9223372036854775808]")]
    [InlineData("""7 and what follows""", "7")]
    [InlineData("""["a\/b\\\"\n\t","\u0041\u00e9\ud83d\ude00","\q-","ok"]""", """["a/b\\\"\n\t","Aé😀","-","ok"]""")]
    [InlineData("""["Ünï©ode",""]""", """["Ünï©ode",""]""")]
    public void ReadsLenientlyAndLeavesTheTextAlone(string text, string expected)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        // A reader that unescapes strings in place would still return the right value, so the
        // bytes are compared with this copy afterwards.
        var copy = bytes.ToArray();

        var value = Json.Deserialize(bytes);

        // Both sides pass through the same library, which evens out spacing and escapes and leaves
        // the content to be compared.
        Assert.Equal(JsonSerializer.Serialize(JsonDocument.Parse(expected)), JsonSerializer.Serialize(JsonDocument.Parse(JsonSerializer.Serialize(value))));
        Assert.Equal(copy, bytes);
    }

    [Theory]
    [InlineData("")]
    [InlineData("  \r\n\t")]
    [InlineData("}")]
    [InlineData(":")]
    [InlineData("<html>")]
    [InlineData("[1,2")]
    [InlineData("[1,:2]")]
    [InlineData("""{"a":{"b":[1,2""")]
    [InlineData("""{"a" 1}""")]
    [InlineData("""{"a""")]
    [InlineData("{true")]
    [InlineData("{]")]
    public void BrokenTextReadsAsNull(string text) => Assert.Null(Json.Deserialize(text));

    [Fact]
    public void EveryCutOfAReplyEndsQuietly()
    {
        var whole = Encoding.UTF8.GetBytes("""[{"action":"update","n":-1.5e3,"t":"a\u00e9\"b"},true,[null,{}]]""");
        // The closing bracket of the outer list is the last byte, so each shorter piece, the empty
        // one included, is unfinished.
        for (var length = 0; length < whole.Length; length++) Assert.Null(Json.Deserialize(whole[..length]));
        Assert.NotNull(Json.Deserialize(whole));
    }

    [Theory]
    [InlineData("[")]
    [InlineData("""{"a":""")]
    public void NestingBeyondReasonReadsAsNull(string opening)
    {
        Assert.Null(Json.Deserialize(string.Concat(Enumerable.Repeat(opening, 1_000_000))));

        var closing = opening == "[" ? "]" : "}";
        string Nested(int depth) => $"[{string.Concat(Enumerable.Repeat(opening, depth))}1{string.Concat(Enumerable.Repeat(closing, depth))},2]";
        // This text is well formed, so null can only come from the depth. The 2 after the nested
        // part shows that the whole text is given up, not just the deep element.
        Assert.Null(Json.Deserialize(Nested(10_000)));
        Assert.NotNull(Json.Deserialize(Nested(200)));
    }

    [Fact]
    public void RepeatedNamesShareOneString()
    {
        var list = (List<object?>)Json.Deserialize("""[{"crew_id":1},{"crew_id":2}]""")!;
        // Assert.Same compares references: a name that recurs across records must be one string
        // object, not two equal ones.
        Assert.Same(((ArrayDict)list[0]!).Keys.Single(), ((ArrayDict)list[1]!).Keys.Single());
    }
}
