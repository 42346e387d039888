using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Ship;

// The words of the plans and of SurvivalRun, with the console's windows behind them. Assets go by their GUIDs. Each begins and ends in
// the cabin; a log that is open, or unread on day 1, is read first. What a window refuses fails with a sentence.
public sealed partial class Lifeboat
{
    /// <summary>What the console says this morning: in the log about the day before, and on the screen of the new one.</summary>
    public static string Report => string.Join(", ", Printout.Today.Take(TolvaneEventManager.ReportCount));
    public static string Action => string.Join(", ", Printout.Today.Skip(TolvaneEventManager.ReportCount));

    /// <summary>The day's event, none when there is none.</summary>
    public static SurvivalEvent? Event => SchedulerManager.Instance!.Scheduler.CurrentScheduledDay?.SurvivalEvent;

    public static ExpeditionData Airlock => Assets.Get<ExpeditionData>("ship/systems/ship_airlock");
    public static CraftingData Workshop => Assets.Get<CraftingData>("ship/systems/ship_workshop");

    /// <summary>Makes it so, as in a plan. The cabin shows it after the next evening.</summary>
    public static void Given(string state)
    {
        foreach (string one in Parts(state)) new PlanState().Set(one);
    }

    /// <summary>It has to be so.</summary>
    public static void Expect(string state)
    {
        foreach (string one in Parts(state))
            if (new PlanState().Now(one) is var now && now != one)
                throw new InvalidOperationException($"Expected \"{one}\", but it is \"{now}\".");
    }

    /// <summary>The event comes next, if need be by force.</summary>
    public static void Tomorrow(string survivalEvent) =>
        SchedulerManager.Instance!.Schedule((SurvivalEvent)PlanState.Asset(survivalEvent)!, 1, true);

    /// <summary>Opens the window behind a thing of the cabin.</summary>
    public void Open(string thing)
    {
        if (Window is StarlogView || !Day.StarlogOpenedOnFirstDay) ReadLog();
        Click(thing);
        if (Window == null) throw new InvalidOperationException($"No window opens behind \"{thing}\".");
    }

    /// <summary>Answers the day's event with the card that a plan names so.</summary>
    public void Answer(string card)
    {
        Open("Screen");
        Click(Printout.CardFor(card).Object);
        Click("Enter");
    }

    /// <summary>Plans a ration for each of them on the clipboard, as far as it lasts. Tells whether it did for all.</summary>
    public bool Ration(string item, params string[] members)
    {
        Open("Day counter");
        bool lasts = true;
        foreach (string member in members)
        {
            var toggle = Part<EndOfDayView>().RationingBars[Crew.FindIndex(one => one.Guid == member)].Object
                .GetAllBelow<EndOfDayViewRationToggleController>().Single(one => one.Item.Guid == item).Toggle;
            if (!toggle.On) Click(toggle.Object);
            lasts &= toggle.On;
        }
        Click("Close");
        return lasts;
    }

    /// <summary>Sends somebody out this evening.</summary>
    /// <param name="taking">Items, divided by commas.</param>
    public void Send(string member, string to, string taking = "")
    {
        Open("Airlock");
        Use(Pins.Find(pin => pin.Destination!.Guid == to), $"The map has no pin for {to}.");
        Use("Accept");
        Use(Passports.Find(slot => slot.Character!.Guid == member && slot.Togglable), $"{member} may not go.");
        Use("Accept");
        foreach (var (item, pocket) in Parts(taking).Zip(Window!.Object.GetAllBelow<ItemSlotController>()))
            do
            {
                Use(pocket.Object.ObjectName + "/Open/Next");
                if (pocket.CurrentItemIndex < 0) throw new InvalidOperationException($"The pocket never offers {item}.");
            }
            while (Airlock.RuntimeData.PlannedExpeditionData.ExpeditionItems[^1].Guid != item);
        Use("Accept");
        Until(() => Window == null);
        Pass(WindowTime);
    }

    /// <summary>Has "ship_workshop" or "ship_airlock" mended this evening.</summary>
    public void Mend(string system)
    {
        Open(system == Workshop.Guid ? "Mincer" : "Airlock");
        Click("Mend tonight");
        if (!Thing("Mend tonight").Get<Toggle>()!.On) throw new InvalidOperationException($"{system} cannot be mended now.");
        Click("Done");
    }

    public void Make(string thing) => Work(EPlannedCraftingAction.CRAFT, thing);
    public void TakeApart(string thing) => Work(EPlannedCraftingAction.RECYCLE, thing);
    public void Repair(string thing) => Work(EPlannedCraftingAction.REPAIR, thing);
    public void Improve(string thingOrSystem) => Work(EPlannedCraftingAction.UPGRADE, thingOrSystem);

    /// <summary>The pins, passports and entries that the open window shows.</summary>
    public static List<MapPointController> Pins => Window!.Object.GetAllBelow<MapPointController>();
    public static List<ExpeditionCharacterSlotController> Passports => Window!.Object.GetAllBelow<ExpeditionCharacterSlotController>();
    public static List<CraftingCraftableController> Entries => Window!.Object.GetAllBelow<CraftingCraftableController>();

    /// <summary>Opens the workshop and presses the key of a kind of work.</summary>
    public void OpenList(EPlannedCraftingAction work)
    {
        Open("Mincer");
        Use(Window!.Object.GetAllBelow<CraftingActionToggleController>().Find(key => key.Action == work), "The workshop shows no keys.");
    }

    /// <summary>Clicks an entry of the workshop's list, after wheeling it into view.</summary>
    public void Choose(string thing)
    {
        var entry = Entries.Find(one => one.Subject.Guid == thing);
        if (entry != null)
        {
            var view = entry.Object.GetAbove<ScrollView>()!;
            Game.Hands.MoveTo(view.Object);
            Game.Tick();
            Game.Hands.Wheel(Entries.IndexOf(entry) < Entries.Count / 2 ? 20 : -20);
            Game.Tick();
        }
        Use(entry, $"The list has no {thing}.");
    }

    /// <summary>Clicks a thing of the open window, and waits for the card that moves then.</summary>
    public void Use(string path) => Use(Thing(path).Get<Box>(), path);

    public void Use(Component? thing, string refusal)
    {
        if (thing == null) throw new InvalidOperationException(refusal);
        Click(thing.Object);
        Pass(WindowTime);
    }

    void Work(EPlannedCraftingAction work, string thing)
    {
        OpenList(work);
        Choose(thing);
        Click("Confirm");
        if (!Workshop.RuntimeData.IsPlanned) throw new InvalidOperationException($"The workshop refuses {work} of {thing}.");
    }

    static string[] Parts(string text) => text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
}
