/*
 * Pins JSON output down to the character. A mixed value graph goes through Json.Serialize and back
 * through Json.Deserialize, a SimpleJsonWriter is driven call by call, and JSONUtil.Parse turns
 * nested input into keys that spell out paths. Whole strings are compared, so a change in key
 * order, number format or escaping fails here.
 */
using System.Globalization;
using System.Text;
using Core.Serialization.SmallerJSON;

namespace Tests;

public class JsonWritingTests
{
    [Fact]
    public void PlainValuesBecomeCompactText()
    {
        var culture = CultureInfo.CurrentCulture;
        // Swedish writes a decimal comma, so 0.5 would become 0,5 if the output followed the
        // thread's culture.
        CultureInfo.CurrentCulture = new("sv-SE");
        try
        {
            var value = new Dictionary<string, object?>
            {
                ["a\"b"] = new object?[] { 1, -2L, 0.5, 5.0, 0.1f, true, null, 'x', DayOfWeek.Monday, double.NaN },
                ["text"] = "\t\\é😀/",
                ["map"] = new Dictionary<string, int> { ["one"] = 1 },
                ["empty"] = new ArrayDict(),
            };
            const string expected = """
                {"a\"b":[1,-2,0.5,5,0.1,true,null,"x","Monday",null],"text":"\t\\\u00e9\ud83d\ude00/","map":{"one":1},"empty":{}}
                """;

            // The builder arrives holding "old", which must not show up in the result.
            var text = Json.Serialize(value, new StringBuilder("old"));

            Assert.Equal(expected, text);
            Assert.Equal("\t\\é😀/", ((ArrayDict)Json.Deserialize(text)!)["text"]);
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void ABattleLogIsAListOfFlatObjects()
    {
        var writer = new SimpleJsonWriter();
        writer.StartArray();
        writer.StartObject();
        writer.WriteInt("e", 1);
        writer.WriteFloat("t", 0.5f);
        writer.EndObject();
        writer.StartObject();
        writer.WriteLong("d", long.MinValue);
        writer.EndObject();
        writer.EndArray();

        Assert.Equal("""[{"e":1,"t":0.5},{"d":-9223372036854775808}]""", Encoding.ASCII.GetString(writer.ToBytes()));
        Assert.Equal("""{"d":-9223372036854775808}""", writer.LastObjectString);
    }

    [Fact]
    public void FlatteningNamesEveryLeafByItsPath()
    {
        var leaves = JSONUtil.Parse("""{"a":{"b":[10,{"c":true}],"d":{}}}""")!;
        // An element's index follows "(elem)", so c in the second element becomes a.b.(elem)1.c.
        // The empty d has no leaf and gets no key.
        Assert.Equal(new() { ["a.b.(elem)0"] = 10L, ["a.b.(elem)1.c"] = true }, leaves);
        Assert.Null(JSONUtil.Parse("{"));
    }
}
