/*
 * Hands one malformed value at a time to the serializable records of the game's assembly and
 * checks that reading neither throws nor leaves a null in a field declared non-nullable. The
 * records are gathered once by reflection, and the value sits in a dictionary that answers to
 * whatever key a record asks for. Failures are collected across records and list modes and
 * reported together at the end.
 */
using System.Reflection;
using Core.Serialization.SmallerJSON;

namespace Tests.Model;

/// <summary>What a server sends by mistake costs one value, and never the rest of a reply.</summary>
public class OddValueTests : GameTest
{
    /// <summary>
    /// Calls any two keys equal and gives them one hash, so a lookup of any name finds the single
    /// entry. A dictionary built on it can't hold a second one.
    /// </summary>
    private static readonly IEqualityComparer<string> _anyKey = EqualityComparer<string>.Create((_, _) => true, _ => 0);

    /// <summary>
    /// Activator needs a public parameterless constructor. Structs are let in separately, since
    /// reflection lists no such constructor for them unless one is declared.
    /// </summary>
    private static readonly Type[] _records = [.. typeof(Account).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(ISerializable)) && !type.IsAbstract && !type.ContainsGenericParameters)
        .Where(type => type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null)];

    /// <summary>Each record gets the value under every key that it asks for.</summary>
    [Theory]
    [InlineData("null")]
    [InlineData("'?'")]
    [InlineData("-1")]
    [InlineData("1e300")]
    [InlineData("true")]
    [InlineData("[null, '?', -1, 1e300]")]
    [InlineData("[[], [null, null], ['?', '?']]")]
    [InlineData("[{}, {'id': '?'}, {'id': null}]")]
    [InlineData("{}")]
    [InlineData("{'?': '?', 'a': null, '1': {}, '2': []}")]
    public void EveryRecordOutlivesAnyValue(string json)
    {
        LoadConfig();
        LoadPlayer();
        var data = new Dictionary<string, object?>(_anyKey) { ["any"] = Json.Deserialize(json.Replace('\'', '"')) };
        var failures = new List<string>();
        foreach (var type in _records)
        {
            foreach (var mode in new[] { ListMode.kReplace, ListMode.kMerge })
            {
                var record = (ISerializable)Activator.CreateInstance(type)!;
                // A throw is noted instead of ending the loop, and the half-read record still has
                // its fields checked below.
                try { JsonSerializable.Deserialize(record, data, mode); }
                catch (Exception e) { failures.Add($"{type}, {mode}: {e}"); }
                failures.AddRange(FieldsThatLack(record).Select(field => $"{type}, {mode}: {field} is null"));
            }
        }
        Assert.True(failures.Count == 0, string.Join("\n", failures));
    }

    /// <summary>Fields that are null although they are declared never to be.</summary>
    private static IEnumerable<string> FieldsThatLack(object record)
    {
        var declared = new NullabilityInfoContext();
        // Names that begin with '<' are backing fields of auto-properties and are passed over.
        return TypesOf(record).SelectMany(type => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => !field.FieldType.IsValueType && !field.Name.StartsWith('<') && field.GetValue(record) is null)
            .Where(field => declared.Create(field).ReadState == NullabilityState.NotNull)
            .Select(field => field.Name);
    }

    /// <summary>The private fields of a base belong to the base alone.</summary>
    private static IEnumerable<Type> TypesOf(object record)
    {
        // Reflection on a derived type doesn't return the private fields of its bases, so the
        // chain is walked and each type asked for its own.
        for (var type = record.GetType(); type is not null; type = type.BaseType) yield return type;
    }
}
