using System.Globalization;
using System.Reflection;
using MurrelKovrel.Benchmarks;

// Content files name the game's classes as texts, so nothing else brings its assembly along.
Assembly.Load("MurrelKovrel");

// A month is no figure: "--runs 1000" plays that many, "--run 17 --player careful" tells one of them as a diary.
if (Months.Play(args) is { } months) return months;

// Each class of this kind is a figure; names of classes as arguments choose among them. The exit code is 0 only when none is above its limit.
Type[] figures = [.. typeof(Figure).Assembly.GetTypes().Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(Figure))).OrderBy(t => t.Name, StringComparer.Ordinal)];
string[] unknown = [.. args.Except(figures.Select(t => t.Name))];
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"There is no figure \"{string.Join(" ", unknown)}\". There are {string.Join(", ", figures.Select(t => t.Name))}.");
    return 2;
}
int above = 0;
foreach (var type in figures.Where(t => args.Length == 0 || args.Contains(t.Name)))
{
    var figure = (Figure)Activator.CreateInstance(type)!;
    double ratio = figure.Measure();
    if (ratio > figure.AtMost) above++;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{ratio,8:0.00}  (at most {figure.AtMost})  {figure.Name}{(ratio > figure.AtMost ? "  TOO SLOW" : "")}"));
}
return above == 0 ? 0 : 1;
