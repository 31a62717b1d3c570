using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Tests.SharedRun", "Tests")]

namespace Tests;

/// <summary>
/// Lets several processes share one run, since the tests within a process take turns: each runs the methods that no other has
/// taken yet. They tell each other by files in the folder that REACH_TEST_CLAIMS names; without it a process runs all.
/// </summary>
public sealed class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    private static readonly string? _claims = Environment.GetEnvironmentVariable("REACH_TEST_CLAIMS");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        _claims is null ? base.CreateExecutor(assembly) : new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

    private static bool Take(ITestMethod method)
    {
        try
        {
            File.Open(Path.Combine(_claims!, $"{method.TestClass.Class.Name}.{method.Method.Name}"), FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException) { return false; }
    }

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages) : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> cases, IMessageSink sink, ITestFrameworkExecutionOptions options)
        {
            using var runner = new AssemblyRunner(TestAssembly, cases, DiagnosticMessageSink, sink, options);
            await runner.RunAsync();
        }
    }

    private sealed class AssemblyRunner(ITestAssembly assembly, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageSink sink, ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, cases, messages, sink, options)
    {
        protected override Task<RunSummary> RunTestCollectionAsync(IMessageBus bus, ITestCollection collection, IEnumerable<IXunitTestCase> cases, CancellationTokenSource cancellation) =>
            new CollectionRunner(collection, cases, DiagnosticMessageSink, bus, TestCaseOrderer, new(Aggregator), cancellation).RunAsync();
    }

    private sealed class CollectionRunner(ITestCollection collection, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageBus bus, ITestCaseOrderer order, ExceptionAggregator faults, CancellationTokenSource cancellation)
        : XunitTestCollectionRunner(collection, cases, messages, bus, order, faults, cancellation)
    {
        protected override Task<RunSummary> RunTestClassAsync(ITestClass testClass, IReflectionTypeInfo type, IEnumerable<IXunitTestCase> cases) =>
            new ClassRunner(testClass, type, cases, DiagnosticMessageSink, MessageBus, TestCaseOrderer, new(Aggregator), CancellationTokenSource, CollectionFixtureMappings).RunAsync();
    }

    private sealed class ClassRunner(ITestClass testClass, IReflectionTypeInfo type, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageBus bus, ITestCaseOrderer order, ExceptionAggregator faults, CancellationTokenSource cancellation, IDictionary<Type, object> fixtures)
        : XunitTestClassRunner(testClass, type, cases, messages, bus, order, faults, cancellation, fixtures)
    {
        protected override Task<RunSummary> RunTestMethodAsync(ITestMethod method, IReflectionMethodInfo info, IEnumerable<IXunitTestCase> cases, object[] arguments) =>
            Take(cases.First().TestMethod) ? base.RunTestMethodAsync(method, info, cases, arguments) : Task.FromResult(new RunSummary());
    }
}
