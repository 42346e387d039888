using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using MurrelKovrel.Tests.Shares;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(SharedQueue))]

namespace MurrelKovrel.Tests.Shares;

/// <summary>
/// "dotnet test" starts this program several times side by side. Each of them takes the next test that none has taken yet, so that all end at
/// about the same time, whatever tests there are. Started in another way, the program runs all its tests.
/// </summary>
public sealed class SharedQueue : XunitTestFramework
{
    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) =>
        new Executor((IXunitTestAssembly)CreateDiscoverer(assembly).TestAssembly);

    sealed class Executor(IXunitTestAssembly assembly) : XunitTestFrameworkExecutor(assembly)
    {
        public override async ValueTask RunTestCases(IReadOnlyCollection<IXunitTestCase> testCases, IMessageSink executionMessageSink,
            ITestFrameworkExecutionOptions executionOptions, CancellationToken cancellationToken) =>
            await new Runner().Run(TestAssembly, testCases, executionMessageSink, executionOptions, cancellationToken);
    }

    sealed class Runner : XunitTestAssemblyRunner
    {
        /// <summary>How the names of the classes end that take longest. They come first, so that none begins when all others have ended.</summary>
        static readonly string[] Longest =
            ["Tour", "PlanTests", "RunnerTests", "RunningTests", "StandingTests", "GrabbingTests", "LeavingTests", "ConclusionTests",
                "EveryLauncherTests"];

        readonly Taken? _taken = Environment.GetCommandLineArgs().Contains("--dotnet-test-pipe") ? new() : null;

        protected override List<(IXunitTestCollection Collection, List<IXunitTestCase> TestCases)> OrderTestCollections(
            XunitTestAssemblyRunnerContext ctxt) =>
            [.. base.OrderTestCollections(ctxt).OrderByDescending(one => Longest.Any(one.TestCases[0].TestClassName.EndsWith))];

        protected override async ValueTask<RunSummary> RunTestCollection(XunitTestAssemblyRunnerContext ctxt,
            IXunitTestCollection testCollection, IReadOnlyCollection<IXunitTestCase> testCases)
        {
            if (_taken is null) return await base.RunTestCollection(ctxt, testCollection, testCases);
            var sum = new RunSummary();
            foreach (var together in testCases.GroupBy(Piece))
                if (_taken.Add(together.Key)) sum.Aggregate(await base.RunTestCollection(ctxt, testCollection, [.. together]));
            return sum;
        }

        /// <summary>Each case is taken on its own, unless its class makes something that all cases of a method share.</summary>
        static string Piece(IXunitTestCase test) =>
            test.TestMethod.TestClass.ClassFixtureTypes.Count > 0 ? test.TestMethod.UniqueID : test.UniqueID;
    }

    /// <summary>The tests that have been taken, in a file that all programs started by the same "dotnet test" share.</summary>
    sealed class Taken
    {
        readonly HashSet<string> _known = [];
        readonly string _file = Path.ChangeExtension(Assembly.GetExecutingAssembly().Location, ".taken");
        long _read;

        public Taken()
        {
            int parent = OperatingSystem.IsWindows() ? ParentOnWindows() : getppid();
            using var caller = Process.GetProcessById(parent);
            using var file = Open();
            using var reader = new StreamReader(file);
            string run = "Run by " + parent;
            // An earlier process may have had the same number.
            if (reader.ReadLine() == run && File.GetLastWriteTime(_file) >= caller.StartTime) return;
            file.SetLength(0);
            file.Write(System.Text.Encoding.ASCII.GetBytes(run + "\n"));
        }

        /// <summary>False when another program has taken it.</summary>
        public bool Add(string test)
        {
            if (_known.Contains(test)) return false;
            using var file = Open();
            file.Position = _read;
            using var reader = new StreamReader(file);
            while (reader.ReadLine() is { } line) _known.Add(line);
            bool isFree = _known.Add(test);
            if (isFree) file.Write(System.Text.Encoding.ASCII.GetBytes(test + "\n"));
            _read = file.Length;
            return isFree;
        }

        FileStream Open()
        {
            while (true)
                try
                {
                    return new(_file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                }
                catch (IOException)
                {
                    Thread.Sleep(1);
                }
        }

        static int ParentOnWindows()
        {
            var about = new nint[6];
            _ = NtQueryInformationProcess(-1, 0, about, about.Length * nint.Size, out _);
            return (int)about[5];
        }

        [DllImport("libc")] static extern int getppid();
        [DllImport("ntdll")] static extern int NtQueryInformationProcess(nint process, int kind, nint[] about, int size, out int written);
    }
}
