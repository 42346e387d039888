using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Murrel.Analysis;

namespace Murrel.Tests;

public class AnalysisTests
{
    static readonly MetadataReference[] References =
    [
        .. from path in ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
           where Path.GetFileName(path) is "Murrel.Engine.dll" or "System.Runtime.dll" or "System.Private.CoreLib.dll"
               or "System.Numerics.Vectors.dll" or "System.Collections.dll"
           select MetadataReference.CreateFromFile(path)
    ];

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
        Assert.Equal(refused is null ? [] : [refused], found);
    }

    [Theory]
    [InlineData("[Data] Lamp _lamp;", "")]
    [InlineData("[Data] Lamp _lamp; public Room() { }", "")]
    [InlineData("Lamp _lamp;", "CS0649 CS8618")]
    [InlineData("Lamp _lamp; public Room() { }", "CS0649 CS8618")]
    public async Task Fields_that_content_files_fill_need_no_value_in_code(string members, string told)
    {
        var found = await Analyse($$"""
            using Murrel;
            public sealed class Lamp : Component { }
            public sealed class Room : Component { {{members}} public Lamp Lit => _lamp; }
            """);
        Assert.Equal(told, string.Join(' ', found));
    }

    /// <summary>Warnings are errors here, as in the real build.</summary>
    static async Task<string[]> Analyse(string code)
    {
        var compilation = CSharpCompilation.Create("Snippet", [CSharpSyntaxTree.ParseText(code)], References,
            new(OutputKind.DynamicallyLinkedLibrary, generalDiagnosticOption: ReportDiagnostic.Error,
                nullableContextOptions: NullableContextOptions.Enable));
        ImmutableArray<DiagnosticAnalyzer> analysers = [new DestroyedObjects(), new AuthoredFields()];
        var all = await compilation.WithAnalyzers(analysers).GetAllDiagnosticsAsync(TestContext.Current.CancellationToken);
        return [.. all.Where(d => !d.IsSuppressed && d.Severity == DiagnosticSeverity.Error).Select(d => d.Id).Order()];
    }
}
