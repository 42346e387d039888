using System.Globalization;
using System.Reflection;
using MurrelKovrel.Benchmarks;

if (args is [StartToMenu.EmptyWindow]) return StartToMenu.ShowEmptyWindow();

// Content files name the game's classes as texts, so nothing else brings its assembly along.
Assembly.Load("MurrelKovrel");

if (args is [HeldInShelter.Alone]) return HeldInShelter.Tell();

// A fortnight is no figure: "--fortnights 100" plays that many for each player, "--fortnight 17 --player random" tells one.
if (Fortnights.Play(args) is { } fortnights) return fortnights;

// Nor are questions: "--questions FOLDER" collects the pages that ask something.
if (Questions.Play(args) is { } questions) return questions;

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

// Each class of this kind is a figure. Names of classes as arguments choose among them, "--counts" chooses those that only count. The exit
// code is 0 only when all were measured and hold.
Type[] figures = [.. typeof(Figure).Assembly.GetTypes().Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(Figure)))
    .OrderBy(t => t.Name, StringComparer.Ordinal)];
Type[] counts = [.. figures.Where(t => t.IsAssignableTo(typeof(ICounted)))];
string[] unknown = [.. args.Except(figures.Select(t => t.Name)).Except(["--counts"])];
if (unknown.Length > 0)
{
    Console.Error.WriteLine(
        $"There is no figure \"{string.Join(" ", unknown)}\". There are {string.Join(", ", figures.Select(t => t.Name))}.");
    return 2;
}
Type[] chosen = args.Length == 0 ? figures : [.. figures.Where(t => args.Contains(t.Name) || args.Contains("--counts") && counts.Contains(t))];
string[] failed = [.. chosen.Where(type => !((Figure)Activator.CreateInstance(type)!).Holds()).Select(type => type.Name)];
Console.WriteLine(failed.Length == 0 ? $"All {chosen.Length} hold." : $"{failed.Length} of {chosen.Length} do not hold: {string.Join(", ", failed)}");
return failed.Length == 0 ? 0 : 1;
