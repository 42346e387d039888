/*
 * Keeps components marked with DormantAttribute inside the legacy scenes and checks that those
 * scenes and their texts are complete. Check makes three passes over the report; the first two
 * share the local functions that map an object to the file of its root.
 */
using Ostrel.Legacy;

namespace Ostrel.Tolvane;

/// <summary>The older components stand only in scenes that begin with the shelf's keeper, and their keys are in the book.</summary>
sealed class OldStockRule : ContentRule
{
    const string Folder = "scenes/legacy/";

    protected override void Check(Report report)
    {
        // An object whose root has no file gets the empty string, which does not contain the
        // folder, so it counts as outside the old stock.
        string SceneOf(SceneObject part) => report.FileOf(part.Root) ?? "";
        bool IsOldStock(SceneObject part) => SceneOf(part).Contains(Folder, StringComparison.Ordinal);

        foreach (var one in InterfaceRule.InScenes<Component>(report))
            if (!IsOldStock(one.Object) && one.GetType().IsDefined(typeof(DormantAttribute), inherit: true))
                report.Fault(one, $"A {one.GetType().Name} must not start in the game's own flow. It belongs in a scene of \"{Folder}\".");

        // DistinctBy keeps the first root of each scene, and the ShelfKeeper has to be on that
        // object itself.
        foreach (var first in report.All<SceneObject>().Where(one => one.Parent == null && IsOldStock(one)).DistinctBy(SceneOf))
            if (first.Get<ShelfKeeper>() == null)
                report.Fault(first, "A scene of the old stock has to begin with the template \"legacy/room\".");

        // A key may be in any one of the books. Texts with an empty key are skipped.
        var books = report.All<OldBook>().ToList();
        foreach (var text in report.All<OldText>().Where(one => one.Key.Length > 0 && !books.Exists(book => book.Has(one.Key))))
            report.Fault(text, $"The book has no key \"{text.Key}\".", "_key");
    }
}
