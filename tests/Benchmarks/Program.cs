using System.Globalization;
using System.Reflection;
using MurrelKovrel.Benchmarks;

if (args is [StartToMenu.EmptyWindow]) return StartToMenu.ShowEmptyWindow();

// Content files name the game's classes as texts, so nothing else brings its assembly along.
Assembly.Load("MurrelKovrel");

// A fortnight is no figure: "--fortnights 100" plays that many for each player, "--fortnight 17 --player random" tells one.
if (Fortnights.Play(args) is { } fortnights) return fortnights;

// Nor is a month: "--runs 1000" plays that many, "--run 17 --player careful" tells one of them as a diary.
// Both take "--difficulty 0" or "--challenge sale"; "--runs 200 --others" plays all such games.
if (Months.Play(args) is { } months) return months;

// Nor is a house: "--houses 120" plays that many, "--house 17 --runner poor" tells one of them and draws its way.
if (Houses.Play(args) is { } houses) return houses;
// Nor is a monkey: "--monkeys 200" lets that many loose, "--monkey 17" one of them again.
if (Monkeys.Play(args) is { } monkeys) return monkeys;
// Nor is a damaged file: "--damages 400" spoils that many, "--damage 17" one of them again.
if (Damages.Play(args) is { } damages) return damages;

// Nor is a killed program: "--kills 40" kills that many in the middle of saving, "--kill 17" one of them again.
if (Kills.Play(args) is { } kills) return kills;

// Each class of this kind is a figure; names of classes as arguments choose among them. The exit code is 0 only when all were measured and
// hold.
Type[] figures = [.. typeof(Figure).Assembly.GetTypes().Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(Figure)))
    .OrderBy(t => t.Name, StringComparer.Ordinal)];
string[] unknown = [.. args.Except(figures.Select(t => t.Name))];
if (unknown.Length > 0)
{
    Console.Error.WriteLine(
        $"There is no figure \"{string.Join(" ", unknown)}\". There are {string.Join(", ", figures.Select(t => t.Name))}.");
    return 2;
}
int failed = 0;
foreach (var type in figures.Where(t => args.Length == 0 || args.Contains(t.Name)))
{
    var figure = (Figure)Activator.CreateInstance(type)!;
    double ratio = figure.Measure();
    string remark = double.IsNaN(ratio) ? "  NOT MEASURED" : ratio > figure.AtMost ? "  TOO SLOW" : "";
    if (remark.Length > 0) failed++;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{ratio,8:0.00}  (at most {figure.AtMost})  {figure.Name}{remark}"));
}
return failed == 0 ? 0 : 1;
