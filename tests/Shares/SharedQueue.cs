using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;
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

        protected override async ValueTask<RunSummary> RunTestCollections(XunitTestAssemblyRunnerContext ctxt, Exception? exception)
        {
            var sum = await base.RunTestCollections(ctxt, exception);
            if (_taken?.Lost() is { Length: > 0 } lost)
                ctxt.Aggregator.Add(new InvalidOperationException($"{lost.Length} tests were begun by a program that ended before them."));
            return sum;
        }

        protected override async ValueTask<RunSummary> RunTestCollection(XunitTestAssemblyRunnerContext ctxt,
            IXunitTestCollection testCollection, IReadOnlyCollection<IXunitTestCase> testCases)
        {
            if (_taken is null) return await base.RunTestCollection(ctxt, testCollection, testCases);
            var sum = new RunSummary();
            foreach (var together in testCases.GroupBy(Piece))
            {
                if (!_taken.Add(together.Key)) continue;
                sum.Aggregate(await base.RunTestCollection(ctxt, testCollection, [.. together]));
                _taken.End(together.Key);
            }
            return sum;
        }

        /// <summary>Each case is taken on its own, unless its class makes something that all cases of a method share.</summary>
        static string Piece(IXunitTestCase test) =>
            test.TestMethod.TestClass.ClassFixtureTypes.Count > 0 ? test.TestMethod.UniqueID : test.UniqueID;
    }

    /// <summary>
    /// The tests that have been taken, in a file that all programs started by the same "dotnet test" share. Each line has the program that runs
    /// a test, and then 0 when it has been run.
    /// </summary>
    sealed class Taken
    {
        readonly Dictionary<string, int> _known = [];
        readonly string _file;
        long _read;

        public Taken()
        {
            int parent = OperatingSystem.IsWindows() ? ParentOnWindows() : getppid();
            string program = Assembly.GetExecutingAssembly().Location;
            _file = Path.ChangeExtension(program, $".{parent}.taken");
            foreach (string old in Directory.GetFiles(Path.GetDirectoryName(program)!, "*.taken"))
                if (!int.TryParse(old.Split('.')[^2], out int caller) || !IsRunning(caller)) File.Delete(old);

            using var file = Open();
            using var run = Process.GetProcessById(parent);
            // An earlier process may have had the same number.
            if (File.GetLastWriteTime(_file) < run.StartTime) file.SetLength(0);
        }

        /// <summary>False when another program has taken it.</summary>
        public bool Add(string test)
        {
            if (_known.ContainsKey(test)) return false;
            using var file = Open();
            Read(file);
            bool isFree = !_known.ContainsKey(test);
            if (isFree) Write(file, Environment.ProcessId, test);
            return isFree;
        }

        public void End(string test)
        {
            using var file = Open();
            Read(file);
            Write(file, 0, test);
        }

        /// <summary>What a program has taken that ended before it had run it.</summary>
        public string[] Lost()
        {
            using var file = Open();
            Read(file);
            return [.. _known.Where(one => one.Value != 0 && !IsRunning(one.Value)).Select(one => one.Key)];
        }

        void Read(FileStream file)
        {
            file.Position = _read;
            using var reader = new StreamReader(file, leaveOpen: true);
            while (reader.ReadLine()?.Split(' ', 2) is [var program, var test]) _known[test] = int.Parse(program, CultureInfo.InvariantCulture);
            _read = file.Length;
        }

        void Write(FileStream file, int program, string test)
        {
            _known[test] = program;
            file.Write(Encoding.ASCII.GetBytes($"{program} {test}\n"));
            _read = file.Length;
        }

        static bool IsRunning(int program) => Process.GetProcesses().Any(one => one.Id == program);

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
