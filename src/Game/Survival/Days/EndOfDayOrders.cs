/*
 * Fixes the sequence of callbacks inside each layer of the day change, while EndOfDayListenerList
 * sets the sequence of the layers. A lower number runs earlier, wherever its constant is declared,
 * and numbers are compared only within one layer. EndOfDayManager passes such constants when it
 * registers, and its content check hands the authored registrations to the check here, which
 * compares them with the numbers in use. Those are read from the constants by reflection, so a new
 * constant in a layer open to authors is reserved without further code.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// The order numbers of the game's own end-of-day callbacks, one class for each layer. Every registration takes its number from
/// here, and the content check keeps authored events off them.
/// </summary>
public static class EndOfDayOrders
{
    public static class EndGame
    {
        public const int DecorRests = 3;
    }

    public static class PreEventSystems
    {
        public const int ConsoleChoice = 1;
        public const int ConsoleEventWindow = 2;
        public const int ConsoleLog = 3;
        public const int ExpeditionLeaves = 4;
        public const int CraftingStarts = 5;
        public const int WorkshopRepair = 6;
        public const int CraftingGoesOn = 7;
        public const int ScheduleDay = 20;
        public const int ConsoleReportCount = 90;
    }

    public static class ReportEvents
    {
        public const int DayEvents = 0;
    }

    public static class Update
    {
        public const int Needs = 5;
        public const int Expedition = 10;
        public const int LastingStatuses = 15;
    }

    public static class SystemEvents
    {
        public const int Scheduled = 5;
        public const int ChangedStatuses = 10;
        public const int MemberDecks = 15;
        public const int Landing = 25;
    }

    public static class Goals
    {
        public const int EndOfRun = 4;
        public const int Continuable = 6;
        public const int Evaluation = 20;
    }

    public static class PrepareSystem
    {
        public const int Journal = 2;
        public const int ConsoleDayCounter = 3;
        public const int ConsoleDayText = 4;
        public const int NextDay = 100;
        public const int DecorEnds = 999;
        /// <summary>
        /// Shares 999 with DecorEnds. The list refuses whichever registers second, unless that one
        /// sets forceOrder; then they run as registered.
        /// </summary>
        public const int ConsoleSkippedDays = 999;
        public const int Save = 1000;
    }

    public static class ActionEvents
    {
        public const int DayEvent = 0;
        public const int LateEnding = 1000;
    }

    /// <summary>
    /// UpdateVisualLayer also runs this layer alone, so a callback here can be called without a day
    /// having ended.
    /// </summary>
    public static class Visuals
    {
        public const int Shelves = 0;
        public const int DayCounter = 1;
        public const int Seats = 1;
        public const int Lamps = 2;
        public const int RationScreens = 3;
        public const int Things = 4;
        public const int Systems = 5;
        public const int Trays = 6;
        public const int Looks = 7;
        public const int JournalPages = 7;
        public const int Sounds = 8;
        /// <summary>
        /// The largest int puts it behind smaller numbers, so Spots at 9 still runs earlier.
        /// </summary>
        public const int Film = int.MaxValue;
        public const int Spots = 9;
    }

    public static class Reset
    {
        public const int MapCross = 1;
        public const int RationPlan = 5;
        public const int CraftingPanel = 10;
        public const int ConsoleContents = 25;
        public const int RationToggles = 30;
        public const int LogPanel = 35;
        public const int Radio = 40;
        public const int MemberTooltips = 999;
        public const int Film = int.MaxValue;
    }

    /// <summary>
    /// RegisterOnDayStarted does not look for taken numbers, so Journal and Decor can both stand at
    /// 1.
    /// </summary>
    public static class ChangeFinished
    {
        public const int ConsoleLog = 0;
        public const int Journal = 1;
        public const int Decor = 1;
        public const int ConsoleGoals = 10;
        public const int Film = int.MaxValue;
    }

    /// <summary>The numbers that are in use in each layer that is open to authors.</summary>
    internal static readonly Dictionary<EndOfDayProcessingSlot, int[]> Taken = new()
    {
        [EndOfDayProcessingSlot.Update] = NumbersOf(typeof(Update)),
        [EndOfDayProcessingSlot.SystemEvents] = NumbersOf(typeof(SystemEvents)),
        [EndOfDayProcessingSlot.GoalLayer] = NumbersOf(typeof(Goals)),
        [EndOfDayProcessingSlot.PrepareSystemLayer] = NumbersOf(typeof(PrepareSystem)),
        [EndOfDayProcessingSlot.Reset] = NumbersOf(typeof(Reset)),
    };

    /// <summary>
    /// GetRawConstantValue throws on a field that is no constant, and the cast needs an int, so
    /// these layer classes may expose only public int constants.
    /// </summary>
    static int[] NumbersOf(Type layer) => [.. layer.GetFields().Select(field => (int)field.GetRawConstantValue()!)];

    internal static void Check(Report report, List<CustomEndOfDayProcessingRegistrationData?> registrations)
    {
        var seen = new HashSet<(EndOfDayProcessingSlot, int)>();
        foreach (var one in registrations)
        {
            if (one == null) continue;
            // In Update, 10 belongs to Expedition and is a fault at once; 7 is free for the first
            // registration, and a fault for the second because Add then returns false.
            if (one.Priority < 0) report.Fault(one, "No order number is negative.", "Priority");
            else if (Taken[one.ProcessingSlot].Contains(one.Priority) || !seen.Add((one.ProcessingSlot, one.Priority)))
                report.Fault(one, $"{one.Priority} is taken in this layer.", "Priority");
            // Tested apart from the number, so one registration can get two faults. IsValid keeps
            // such an entry from being registered in Wake.
            if (one.EventToRun == null) report.Fault(one, "There is no event to run.");
        }
    }
}
