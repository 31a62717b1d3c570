using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Tests.SharedRun", "Tests")]

namespace Tests;

/// <summary>
/// Lets several processes share one run, since the tests within a process take turns: each runs the cases that no other has
/// taken yet. They tell each other by files in the folder that REACH_TEST_CLAIMS names; without it a process runs all.
/// A test that has ended does not wait for what it has left under way, which the loop would have to finish.
/// </summary>
public sealed class SharedRun(IMessageSink messages) : XunitTestFramework(messages)
{
    private static readonly string? _claims = Environment.GetEnvironmentVariable("REACH_TEST_CLAIMS");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assembly) =>
        new Executor(assembly, SourceInformationProvider, DiagnosticMessageSink);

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
        protected override async Task AfterTestAssemblyStartingAsync()
        {
            await base.AfterTestAssemblyStartingAsync();
            TestCollectionOrderer = new Order();
        }

        protected override Task<RunSummary> RunTestCollectionAsync(IMessageBus bus, ITestCollection collection, IEnumerable<IXunitTestCase> cases, CancellationTokenSource cancellation) =>
            new CollectionRunner(collection, cases, DiagnosticMessageSink, bus, TestCaseOrderer, new(Aggregator), cancellation).RunAsync();
    }

    /// <summary>
    /// What takes longest comes first, so that nobody waits for it in the end. The rest each process begins elsewhere, since tests that
    /// lie side by side need the same code, which fewer have to compile then.
    /// </summary>
    private sealed class Order : ITestCollectionOrderer
    {
        public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
        {
            var all = collections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal).ToLookup(TakesLong);
            var process = Enumerable.Range(0, int.MaxValue).First(number => Take($"process {number}"));
            var start = (int)(all[false].Count() * (process * 0.618 % 1));
            return [.. all[true], .. all[false].Skip(start), .. all[false].Take(start)];
        }

        // A class without a collection is one of its own, which is called after it.
        private static bool TakesLong(ITestCollection collection) =>
            typeof(SharedRun).Assembly.GetType(collection.DisplayName.Split(' ')[^1])?.IsDefined(typeof(TakesLongAttribute)) == true;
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
            new MethodRunner(method, Class, info, cases, DiagnosticMessageSink, MessageBus, new(Aggregator), CancellationTokenSource, arguments).RunAsync();
    }

    private sealed class MethodRunner(ITestMethod method, IReflectionTypeInfo type, IReflectionMethodInfo info, IEnumerable<IXunitTestCase> cases, IMessageSink messages, IMessageBus bus, ExceptionAggregator faults, CancellationTokenSource cancellation, object[] arguments)
        : XunitTestMethodRunner(method, type, info, cases, messages, bus, faults, cancellation, arguments)
    {
        private readonly object[] _constructorArguments = arguments;

        protected override Task<RunSummary> RunTestCaseAsync(IXunitTestCase test) =>
            !Take(test.UniqueID) ? Task.FromResult(new RunSummary())
            : test.GetType() == typeof(XunitTestCase) ? new CaseRunner(test, _constructorArguments, MessageBus, new(Aggregator), CancellationTokenSource).RunAsync()
            : base.RunTestCaseAsync(test);
    }

    private sealed class CaseRunner(IXunitTestCase test, object[] arguments, IMessageBus bus, ExceptionAggregator faults, CancellationTokenSource cancellation)
        : XunitTestCaseRunner(test, test.DisplayName, test.SkipReason, arguments, test.TestMethodArguments, bus, faults, cancellation)
    {
        protected override XunitTestRunner CreateTestRunner(ITest test, IMessageBus bus, Type type, object[] constructorArguments, MethodInfo method, object[] arguments, string skipReason, IReadOnlyList<BeforeAfterTestAttribute> around, ExceptionAggregator faults, CancellationTokenSource cancellation) =>
            new TestRunner(test, bus, type, constructorArguments, method, arguments, skipReason, around, faults, cancellation);
    }

    private sealed class TestRunner(ITest test, IMessageBus bus, Type type, object[] constructorArguments, MethodInfo method, object[] arguments, string skipReason, IReadOnlyList<BeforeAfterTestAttribute> around, ExceptionAggregator faults, CancellationTokenSource cancellation)
        : XunitTestRunner(test, bus, type, constructorArguments, method, arguments, skipReason, around, faults, cancellation)
    {
        protected override Task<decimal> InvokeTestMethodAsync(ExceptionAggregator faults) =>
            new Invoker(Test, MessageBus, TestClass, ConstructorArguments, TestMethod, TestMethodArguments, BeforeAfterAttributes, faults, CancellationTokenSource).RunAsync();
    }

    private sealed class Invoker(ITest test, IMessageBus bus, Type type, object[] constructorArguments, MethodInfo method, object[] arguments, IReadOnlyList<BeforeAfterTestAttribute> around, ExceptionAggregator faults, CancellationTokenSource cancellation)
        : XunitTestInvoker(test, bus, type, constructorArguments, method, arguments, around, faults, cancellation)
    {
        protected override object CallTestMethod(object instance)
        {
            // The context that is set here counts what awaits in methods without a result, and waits for it afterwards.
            if (instance is EngineTest && TestMethod.ReturnType == typeof(void)) Loop.Start();
            return base.CallTestMethod(instance);
        }
    }
}
