using System.Collections;
using System.Reflection;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestClassOrderer(typeof(Tests.SharedRun))]
[assembly: TestCaseOrderer(typeof(Tests.SharedRun))]

namespace Tests;

/// <summary>
/// Lets several processes share one run, since the tests within a process take turns: each runs the cases that no other has
/// taken yet. They tell each other by files in the folder that REACH_TEST_CLAIMS names; without it a process runs all.
/// </summary>
public sealed class SharedRun : ITestClassOrderer, ITestCaseOrderer
{
    private static readonly string? _claims = Environment.GetEnvironmentVariable("REACH_TEST_CLAIMS");

    /// <summary>
    /// What takes longest comes first, so that nobody waits for it in the end. The rest each process begins elsewhere, since tests that
    /// lie side by side need the same code, which fewer have to compile then.
    /// </summary>
    public IReadOnlyCollection<TTestClass?> OrderTestClasses<TTestClass>(IReadOnlyCollection<TTestClass?> testClasses) where TTestClass : ITestClass
    {
        var all = testClasses.OrderBy(test => test!.TestClassName, StringComparer.Ordinal).ToLookup(TurnOf);
        var process = Enumerable.Range(0, int.MaxValue).First(number => Take($"process {number}"));
        var start = (int)(all[Turn.Any].Count() * (process * 0.618 % 1));
        return [.. all[Turn.First], .. all[Turn.Meanwhile], .. all[Turn.Early], .. all[Turn.Any].Skip(start), .. all[Turn.Any].Take(start)];
    }

    public IReadOnlyCollection<TTestCase> OrderTestCases<TTestCase>(IReadOnlyCollection<TTestCase> testCases) where TTestCase : ITestCase => new Free<TTestCase>(testCases);

    private static Turn TurnOf<TTestClass>(TTestClass? test) => (test as IXunitTestClass)?.Class.GetCustomAttribute<TakesLongAttribute>()?.Turn ?? Turn.Any;

    private static bool Take(string what)
    {
        if (_claims is null) return true;
        var claim = Path.Combine(_claims, what);
        if (File.Exists(claim)) return false;
        try
        {
            File.Open(claim, FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException) { return false; }
    }

    /// <summary>A method's cases, each of which is taken when its turn comes: others may run the next one meanwhile.</summary>
    private sealed class Free<TTestCase>(IReadOnlyCollection<TTestCase> cases) : IReadOnlyCollection<TTestCase> where TTestCase : ITestCase
    {
        public int Count => cases.Count;

        public IEnumerator<TTestCase> GetEnumerator() => cases.Where(test => Take(test.UniqueID)).GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
