/*
 * Compiles small snippets in memory with the three analysers of Murrel.Analysis and compares the
 * ids of the errors that remain with the expected ones. Each theory puts its inline text into a
 * source template and passes it to Analyse, which returns sorted ids of compiler and analysers
 * alike. A snippet is therefore also checked for compiling, except where a test looks only at the
 * MURREL ids.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Murrel.Analysis;

namespace Murrel.Tests;

public class AnalysisTests
{
    /// <summary>
    /// The runtime lists the paths of its assemblies in one string, joined by the path separator.
    /// Only the ones named here are referenced, so a snippet that needs a type from another
    /// assembly gets compiler errors among its ids.
    /// </summary>
    static readonly MetadataReference[] References =
    [
        .. from path in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
           where Path.GetFileName(path) is "Murrel.Engine.dll" or "System.Runtime.dll" or "System.Private.CoreLib.dll"
               or "System.Numerics.Vectors.dll" or "System.Collections.dll"
           select MetadataReference.CreateFromFile(path)
    ];

    /// <summary>
    /// Names each rule of RepeatableGames as an error by its id, so that it reports whatever
    /// severity it has by default.
    /// </summary>
    static readonly Dictionary<string, ReportDiagnostic> OnlyInTheGame =
        new RepeatableGames().SupportedDiagnostics.ToDictionary(rule => rule.Id, _ => ReportDiagnostic.Error);

    /// <summary>
    /// MURREL001 is expected for null operators and patterns on a component or a type parameter
    /// bound to EngineObject, where == and != pass. MURREL002 is expected for interfaces such as
    /// IOpens, where == is refused as well, because Door, a component, implements it. IReads passes
    /// since only Book implements it, and IComparable&lt;Door&gt; passes although Door implements
    /// it, being declared outside the snippet.
    /// </summary>
    [Theory]
    [InlineData("door?.ToString()", "MURREL001")]
    [InlineData("door ?? new Door()", "MURREL001")]
    [InlineData("door ??= new Door()", "MURREL001")]
    [InlineData("door is null", "MURREL001")]
    [InlineData("door is not null", "MURREL001")]
    [InlineData("door is { }", "MURREL001")]
    [InlineData("door is { IsEnabled: true }", "MURREL001")]
    [InlineData("door switch { null => 1, _ => 2 }", "MURREL001")]
    [InlineData("any is null", "MURREL001")]
    [InlineData("any?.ObjectName", "MURREL001")]
    [InlineData("opens == null", "MURREL002")]
    [InlineData("null != opens", "MURREL002")]
    [InlineData("opens?.ToString()", "MURREL002")]
    [InlineData("door == null", null)]
    [InlineData("any != null", null)]
    [InlineData("door is Component", null)]
    [InlineData("(object?)door is Door { IsEnabled: true }", null)]
    [InlineData("Alive(opens)", null)]
    [InlineData("text?.Length", null)]
    [InlineData("text is null", null)]
    [InlineData("list ?? new()", null)]
    [InlineData("reads == null", null)]
    [InlineData("stranger == null", null)]
    public async Task Forms_that_miss_a_destroyed_object_are_refused(string expression, string? refused)
    {
        // The parameters offer one operand of each sort, and the expression becomes the method's
        // body. With two dollar signs only double braces insert a value, so the single braces stay
        // part of the snippet.
        var found = await Analyse($$"""
            using System;
            using System.Collections.Generic;
            using Murrel;
            using static Murrel.Objects;
            public interface IOpens { }
            public interface IReads { }
            public sealed class Book : IReads { }
            public sealed class Door : Component, IOpens, IComparable<Door> { public int CompareTo(Door? other) => 0; }
            public static class Snippet
            {
                public static object? Of<T>(Door? door, T? any, IOpens? opens, IReads? reads, string? text,
                    List<Door>? list, IComparable<Door>? stranger)
                    where T : EngineObject => {{expression}};
            }
            """);
        // The whole list is compared, so a second report or a compiler error fails the case too.
        Assert.Equal(refused is null ? [] : [refused], found);
    }

    /// <summary>
    /// CS0649 tells of a field that is never assigned, CS8618 of a non-nullable one left without a
    /// value. With [Data] both have to vanish. The cases with a constructor matter because the
    /// compiler then reports CS8618 at the constructor instead of the field.
    /// </summary>
    [Theory]
    [InlineData("[Data] Lamp _lamp;", "")]
    [InlineData("[Data] Lamp _lamp; public Room() { }", "")]
    [InlineData("Lamp _lamp;", "CS0649 CS8618")]
    [InlineData("Lamp _lamp; public Room() { }", "CS0649 CS8618")]
    public async Task Fields_that_content_files_fill_need_no_value_in_code(string members, string told)
    {
        // Lit reads the field on purpose: a private field that is neither read nor assigned would
        // bring CS0169 in place of CS0649.
        var found = await Analyse($$"""
            using Murrel;
            public sealed class Lamp : Component { }
            public sealed class Room : Component { {{members}} public Lamp Lit => _lamp; }
            """);
        Assert.Equal(told, string.Join(' ', found));
    }

    /// <summary>What would differ when a game is played again, each with a neighbour that would not.</summary>
    [Theory]
    [InlineData("static object Now => DateTime.Now;", "MURREL003")]
    [InlineData("static object Now => DateTimeOffset.UtcNow;", "MURREL003")]
    [InlineData("static object Now => Environment.TickCount64;", "MURREL003")]
    [InlineData("static object Now => new DateTime(1955, 3, 1).Date;", null)]
    [InlineData("static object Drawn => new Random(7);", "MURREL004")]
    [InlineData("static object Drawn => Random.Shared.Next();", "MURREL004")]
    [InlineData("static object Drawn => Guid.NewGuid();", "MURREL004")]
    [InlineData("static object Drawn => Guid.Empty;", null)]
    [InlineData("static object Read => File.ReadAllText(\"a\");", "MURREL005")]
    [InlineData("static object Read => new FileStream(\"a\", FileMode.Open);", "MURREL005")]
    [InlineData("static object Read => Path.Combine(\"a\", \"b\");", null)]
    [InlineData("static int _guests;", "MURREL006")]
    [InlineData("static int Guests { get; set; }", "MURREL006")]
    [InlineData("static int _guests; static void Begin() => _guests = 0;", "MURREL006")]
    [InlineData("static int _guests; [AtStart] static void Begin() => _guests = 0;", null)]
    [InlineData("static int _guests, _tins; [AtStart] static void Begin() => (_guests, _tins) = (0, 0);", null)]
    [InlineData("static readonly int Guests = 4; int _here;", null)]
    public async Task What_a_second_run_would_not_repeat_is_refused(string members, string? refused)
    {
        var found = await Analyse($$"""
            using System;
            using System.IO;
            using Murrel;
            public class Room { {{members}} }
            """);
        // Only the MURREL ids count here, because a member such as an unused "static int _guests;"
        // also brings a compiler warning, which Analyse turns into an error.
        Assert.Equal(refused is null ? [] : [refused], found.Where(id => id.StartsWith("MURREL", StringComparison.Ordinal)));
    }

    /// <summary>Warnings are errors here, as in the real build.</summary>
    static async Task<string[]> Analyse(string code)
    {
        // Nullable checks have to be on for CS8618 to appear at all, and a library needs no Main.
        var compilation = CSharpCompilation.Create("Snippet", [CSharpSyntaxTree.ParseText(code)], References,
            new(OutputKind.DynamicallyLinkedLibrary, generalDiagnosticOption: ReportDiagnostic.Error,
                nullableContextOptions: NullableContextOptions.Enable, specificDiagnosticOptions: OnlyInTheGame));
        ImmutableArray<DiagnosticAnalyzer> analysers = [new DestroyedObjects(), new AuthoredFields(), new RepeatableGames()];
        // This returns the compiler's diagnostics together with those of the analysers, and the
        // tests expect ids of both.
        var all = await compilation.WithAnalyzers(analysers).GetAllDiagnosticsAsync(TestContext.Current.CancellationToken);
        // Suppressed diagnostics stay in the list with a mark, so they are dropped by hand.
        // Sorting makes the order independent of where each was found, as in "CS0649 CS8618".
        return [.. all.Where(d => !d.IsSuppressed && d.Severity == DiagnosticSeverity.Error).Select(d => d.Id).Order()];
    }
}
