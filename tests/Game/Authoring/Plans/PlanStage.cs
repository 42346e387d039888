using MurrelKovrel.Tests.Graphs;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>Where plans are played: the real content, the whole family at home, a run that has just begun; or the same aboard.</summary>
public sealed class PlanStage : IDisposable
{
    readonly TestGame _game = TestGame.Open(files: [Stage.Scene, ShipStage.Scene]);
    readonly Journal _journal = new(Assets.Get<EndOfDayListenerList>("run/end_of_day"));
    readonly TakenWays _ways = new();
    int _unfinished;
    bool _aboard;

    /// <summary>Ways through the graphs that nothing has taken yet.</summary>
    internal IEnumerable<string> Left => _ways.Left;

    internal void Play(Plan plan)
    {
        _unfinished++;
        var subject = GraphGame.Get<NodeCanvas>(plan.Event);
        _aboard = plan.Event.StartsWith("ship/", StringComparison.Ordinal);
        if (_aboard) ShipStage.Begin(_game);
        else Stage.Begin(_game);
        GameManager.Instance!.InShip = _aboard;
        var state = new PlanState(subject);
        foreach (var step in plan.Steps)
        {
            int told = _game.Log.Count;
            try
            {
                Play(subject, state, step);
            }
            catch (Exception e) when (e is not PlanFault)
            {
                throw step.Fault(e.Message);
            }
            if (_game.Log.Skip(told).FirstOrDefault(l => l.Level == LogLevel.Error) is { } error) throw step.Fault(error.ToString());
        }
        _unfinished--;
    }

    void Play(NodeCanvas subject, PlanState state, PlanStep step)
    {
        switch (step.Verb)
        {
            case "given":
                foreach (string item in step.Items) state.Set(item);
                break;
            case "expect":
                foreach (string item in step.Items)
                    if (state.Now(item) is var now && now != item) throw step.Fault($"Expected \"{item}\", but it is \"{now}\".");
                break;
            case "answer" when _aboard:
                Printout.CardFor(step.Items[0]).Object.Get<Toggle>()!.On = true;
                break;
            case "answer":
                Journal.Pick(step.Items[0]);
                break;
            case "action" when subject is SurvivalEvent:
                ((SurvivalEvent)subject).Run();
                Read(subject, step);
                break;
            case "run" when subject is EndGameCanvas ending:
                Compare("The slide", step, Slide.Write(ending));
                break;
            case "report" when subject is SurvivalEvent && _aboard:
                Printout.Screen.SetPlayerChoice();
                Printout.Screen.PrepareEventView();
                Read(subject, step);
                break;
            case "report" when subject is SurvivalEvent:
                MurrelEventManager.UnlockChoice();
                Read(subject, step);
                break;
            case "start" or "return" when subject is ExpeditionEvent:
            case "run" when subject is not (SurvivalEvent or ExpeditionEvent):
                Read(subject, step);
                break;
            default:
                throw step.Fault($"\"{step.Verb}\" is no step in the plan of {subject.GetType().Name}.");
        }
    }

    /// <summary>Runs one phase, has it laid out, and compares what the player reads, from the top of the page down.</summary>
    void Read(NodeCanvas subject, PlanStep step)
    {
        EventContentData[] printed = _aboard ? [.. TolvaneEventManager.Today] : [];
        Run(subject);
        if (!_aboard) Assets.Get<EndOfDayListenerList>("run/end_of_day").UpdateVisualLayer();
        _game.Tick();
        string own = subject.ObjectName + "/";
        string[] came = [.. (_aboard ? Printout.Since(printed) : _journal.Action.Concat(_journal.Report))
            .Select((entry, i) => entry.As(i < step.Items.Count ? step.Items[i] : ""))
            .Select(entry => entry.StartsWith(own, StringComparison.Ordinal) ? entry[own.Length..] : entry)];
        Compare(_aboard ? "The console" : "The journal", step, came);
    }

    /// <summary>One phase of an event; a goal decides once, a function runs on its own behalf.</summary>
    static void Run(NodeCanvas subject)
    {
        if (subject is Goal goal)
        {
            GoalManager.Instance!.AddActiveGoal(goal);
            goal.ExecuteStart();
        }
        else if (subject is NodeFunction function) function.Execute(null);
        else ((TolvaneEvent)subject).Run();
    }

    static void Compare(string page, PlanStep step, string[] came)
    {
        if (!came.SequenceEqual(step.Items))
            throw step.Fault($"{page} was expected to say [{string.Join(", ", step.Items)}], but it says [{string.Join(", ", came)}].");
    }

    /// <summary>Ends with the ways through the graphs that no plan has taken, unless a failure has to be read first.</summary>
    public void Dispose()
    {
        if (_unfinished == 0) Console.WriteLine(_ways.NotTaken());
        try
        {
            _game.Dispose();
        }
        catch (InvalidOperationException) when (_unfinished > 0)
        {
            // The case that failed has told it. Here it would be told again, once for every other case.
        }
    }
}
