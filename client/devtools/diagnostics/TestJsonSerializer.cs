/*
 * Runs two checks in a row when the component starts and logs their results. Test first writes a
 * filled Root to plain data and reads that into an empty Root, then compares the two as text,
 * which Base builds from the public fields. The Root just read goes on to TestMerge, which merges
 * JSON into its list twice and relies on the records already there.
 */
using System.Reflection;
using Core.Serialization.SmallerJSON;

namespace KelmTest;

/// <summary>Checks the binding of records to JSON once, when it starts: written, read back and merged. The log tells how it went.</summary>
public sealed partial class TestJsonSerializer : Component
{
    private const string Me = nameof(TestJsonSerializer);

    protected override void OnStarted() => Test();

    private static void Test()
    {
        var written = new Root();
        written.InitValues();
        var data = JsonSerializable.Serialize(written);
        Log.Info(Json.Serialize(data));

        var read = new Root();
        JsonSerializable.Deserialize(read, data, ListMode.kReplace);
        Log.Info($"{written}" != $"{read}" || written.data.Count != read.data.Count
            ? $"{Me}: error, {written}\n   ---- vs ----\n{read}"
            : $"{Me}: passed serialize in/out test");
        Log.Info(TestMerge(read));
    }

    private static string TestMerge(Root root)
    {
        // Both records have id 0, so merging id 1 should append a third, found at index 2.
        Merge(root, 99);
        if (root.data.Count != 3) return $"{Me}: failed to merge item into List<T>, did not manage to add new element, count = {root.data.Count}";
        var added = root.data[2];
        if (added.mInt != 99) return $"{Me}: failed to serialize merged item into List<T>";

        Log.Info($"{Me}: Passed merge item in test");
        // The JSON doesn't mention mFloat. If the second merge put a new record in place of this
        // one, the 22 set here would be lost and the check below would fail.
        added.mFloat = 22;
        Merge(root, 22);
        if (root.data[2] is { mFloat: 22, mInt: 22 }) return $"{Me}: Passed change value in List<T> item by id test";
        Log.Info($"{root.data[2].mFloat}  {root.data[2].mInt}");
        return $"{Me}: failed to merge data into List<T> element";
    }

    private static void Merge(Root root, int number)
    {
        // With two dollar signs single braces are literal, so 99 gives {"data": [{"id": "1",
        // "mInt": 99}]}. The id is text although the field is an int.
        var json = $$"""{"data": [{"id": "1", "mInt": {{number}}}]}""";
        JsonSerializable.Deserialize(root, (IDictionary<string, object?>)Json.Deserialize(json)!, ListMode.kMerge);
    }

    /// <summary>Reads as a list of its fields.</summary>
    public abstract class Base
    {
        public override string ToString() => $"{GetType().FullName}\n"
            + string.Concat(GetType().GetFields(BindingFlags.Instance | BindingFlags.Public).Select(field => $"{field.Name} = {ToText(field.GetValue(this))}\n"));

        // A list says nothing of what it holds.
        private static string? ToText(object? value) => value is System.Collections.IEnumerable and not string
            ? string.Join(", ", ((System.Collections.IEnumerable)value).Cast<object?>())
            : value?.ToString();
    }

    public sealed class Root : Base, ISerializable
    {
        public List<Data> data = [];

        public void InitValues()
        {
            data = [new(), new()];
            data[0].InitValues();
        }

        public void Serialize(IStreamSerializer s) => s.SerializeList("data", ref data);
    }
}
