using System.Diagnostics;
using System.Reflection;
using Xunit.v3;

[assembly: Tests.HangingTest]

namespace Tests;

/// <summary>Ends the process, and tells why, when a test takes longer than any may: nobody would wait for it.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
public sealed class HangingTestAttribute : BeforeAfterTestAttribute
{
    private static readonly TimeSpan _longest = TimeSpan.FromMinutes(5);

    private Timer? _end;

    public override void Before(MethodInfo methodUnderTest, IXunitTest test)
    {
        if (!Debugger.IsAttached) _end = new(_ => Environment.FailFast($"{test.TestDisplayName} has taken {_longest.TotalMinutes} minutes."), null, _longest, Timeout.InfiniteTimeSpan);
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test) => _end?.Dispose();
}
