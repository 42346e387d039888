/*
 * Turns the words of a plan step into changes of the running game's assets, and reads those assets
 * back as text. Set and Now cut a text at its first space into a subject and a value, try the
 * fixed words and what belongs to the played graph first, and only then take the subject for an
 * asset's GUID. Now answers in the form of the question, so the caller can simply compare two
 * strings. Crew, store, day and ending are looked up at each use by GameManager.InShip, which
 * therefore has to be set before a step is played.
 */
using System.Globalization;
using Ostrel.Core;
using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>
/// The state that plans speak of, such as <c>var_cat_visits 3</c>: <c>given</c> sets it, <c>expect</c> looks at it, both in the same
/// words. Assets go by their GUIDs. Some words speak of the graph that is being played, if there is one.
/// </summary>
sealed class PlanState(NodeCanvas? subject = null)
{
    /// <summary>
    /// Stands for null in both directions: Asset turns the word into null, and Told writes null as
    /// this word.
    /// </summary>
    const string None = "none";

    readonly TolvaneEvent? _event = subject as TolvaneEvent;

    /// <summary>
    /// Questions to an event, by the word for yes; FlagOf leads the opposite words back to these
    /// keys. The casts under "drawn" and "yes" throw for other kinds of event, which the stage
    /// turns into a fault of the step.
    /// </summary>
    static readonly Dictionary<string, Func<TolvaneEvent, bool>> Flags = new()
    {
        ["executed"] = e => e is SurvivalEvent { WasEventExecuted: true } or ExpeditionEvent { WasEventExecuted: true },
        ["successful"] = e => e is SurvivalEvent { WasEventSuccessful: true } or ExpeditionEvent { WasEventSuccessful: true },
        ["scheduled"] = e => SchedulerManager.Instance!.Scheduler.Days.Any(day => day.Has(e)),
        ["drawn"] = e => ((SurvivalEvent)e).CanBeDrawn(false),
        ["yes"] = e => ((ConditionEvent)e).Result,
    };

    /// <summary>Makes it so.</summary>
    public void Set(string text)
    {
        var (about, value) = Split(text);
        switch (about)
        {
            case "draw":
                // "draw 0.25 0.5" hands over the array [0.25, 0.5]. The invariant culture keeps
                // the point a decimal point on every machine.
                Dice.Script([.. value.Split(' ').Select(v => double.Parse(v, CultureInfo.InvariantCulture))]);
                return;
            case "next":
                // The call on the left runs first and fills next, so the text assigned is the one
                // under whose key the list was found.
                ListWith(value, out var next).Next = next;
                return;
            case "crew":
                // The list is emptied first, so the step names the whole crew and not an addition
                // to it. Whoever then stands first is captain, and the flag is written for all
                // characters so that an earlier captain loses it.
                Crew.ResetCharFromList();
                foreach (string member in value.Split(' ')) Crew.AddCharToList((Character)Asset(member)!);
                foreach (var member in Crew.AllCharacters) member.RuntimeData.IsCaptain = member == Crew.CharactersInGame[0];
                return;
            case "traveller":
                OfGame<ExpeditionData>("run/system_expedition", "ship/systems/ship_airlock").RuntimeData.OngoingExpeditionData
                    .ExpeditionCharacter = (Character?)Asset(value);
                return;
            case "trip" when value == "under way":
                Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData.IsOngoing = true;
                return;
            case "last" when value.StartsWith("stay ", StringComparison.Ordinal):
                var before = Assets.Get<LastStay>("decks/last_stay");
                // The word "stay" is dropped: "last stay a b" gives the events a and b. BeginStay
                // has to run while they are set, so ResetData comes after it.
                before.Events = value.Split(' ')[1..];
                Assets.Get<RestingEvents>("decks/resting_events").BeginStay();
                before.ResetData();
                return;
            case "all" when value == "things":
                Assets.Get<ItemList>("run/items").GetItems().ForEach(item => item.Add());
                return;
            // Both flags are written together, because Now looks at IsGameWon only once
            // ShouldEndGame is true.
            case "won" or "lost":
                (Ending.ShouldEndGame, Ending.IsGameWon) = (true, about == "won");
                return;
            case "day":
                Day.CurrentDay = int.Parse(value, CultureInfo.InvariantCulture);
                return;
            case "days":
                ((ExpeditionEvent)_event!).ExpeditionLength = int.Parse(value, CultureInfo.InvariantCulture);
                return;
        }
        // The played event's own parameters come before the assets, so a parameter hides an asset
        // whose GUID equals its name. The value "none" passes null.
        if (_event != null && _event.CharacterParameters.Any(p => p.Name == about))
            _event.SetCharacterParameterByName(about, (Character?)Asset(value));
        else if (_event != null && _event.ItemParameters.Any(p => p.Name == about))
            _event.SetItemParameterByName(about, (IItem?)Asset(value));
        else SetAsset(Asset(about)!, value);
    }

    /// <summary>How it is now, in the words in which it was asked for.</summary>
    public string Now(string text)
    {
        var (about, value) = Split(text);
        // Answers with all members by ID in the order of the list, so an expectation has to name
        // everyone, in that order.
        if (about == "crew") return "crew " + string.Join(' ', Crew.CharactersInGame.Select(c => c.ID));
        if (about == "day") return $"day {Day.CurrentDay}";
        // A match repeats the key as the plan wrote it, short or whole. Otherwise the answer is
        // the full term of the text that really comes next.
        if (about == "next")
            return ListWith(value, out var wanted).Next is var next && next == wanted ? $"next {value}" : $"next {next.Term}";
        // One answer serves both words: "won" asked of a lost game gives "lost", and of a running
        // game "not over".
        if (text is "won" or "lost") return Ending.ShouldEndGame ? Ending.IsGameWon ? "won" : "lost" : "not over";
        // Without a GUID these words are about the goal being played. With one, the question
        // reaches StateOf through Value.
        if (subject is Goal goal && text is ("open" or "achieved" or "failed")) return StateOf(goal);
        // Flag throws on words it does not know, so FlagOf is asked first and other texts go on to
        // the outputs, places and assets.
        if (_event != null && FlagOf(text) is not null) return Flag(_event, text);
        if (subject is NodeFunction function && function.Outputs.Any(output => output.ConnectionName == about))
            return $"{about} {Told(function.GetOutputValue(about))}";
        // The answer has quotation marks, so the plan must write them too. Commas between them do
        // not split the item when the plan is read.
        if (Slide.HasPlace(about)) return $"{about} \"{Slide.Read(about)}\"";
        // With the variable at 0, "var_cat_visits 1" comes back as "var_cat_visits 0", which the
        // caller reports as the difference.
        return $"{about} {Value(Asset(about)!, value)}";
    }

    /// <summary>The node that writes this text and others in turn.</summary>
    /// <param name="name">The key below the graph that is being played, or the whole key.</param>
    DisplayNextTextNode ListWith(string name, out LocalizedText text)
    {
        // All canvases are searched, not just the played one, so a whole key can reach a list in
        // another graph.
        var lists = Assets.All<NodeCanvas>().SelectMany(canvas => canvas.nodes).OfType<DisplayNextTextNode>().ToArray();
        string own = subject == null ? "" : subject.ObjectName + "/";
        // For a graph g and the name x, g/x is sought in all lists before x is, so the played
        // graph's own text wins.
        foreach (string key in new[] { own + name, name })
        {
            text = new(key);
            foreach (var list in lists)
                if (list.Texts.Contains(text)) return list;
        }
        throw new ArgumentException($"No DisplayNextTextNode has the text \"{name}\".");
    }

    /// <summary>
    /// The first case that fits is taken, so guarded cases must stay above the unguarded one for
    /// the same type. A value that no case knows throws, so that a misspelt step cannot pass
    /// unnoticed.
    /// </summary>
    static void SetAsset(OstrelDataAsset asset, string value)
    {
        switch (asset)
        {
            case Variable variable:
                // A variable that holds assets gets the one with this GUID, or null for "none".
                // Any other gets the text converted to its own type, so "3" becomes the number 3
                // in an int variable.
                variable.SetValue(
                    typeof(OstrelDataAsset).IsAssignableFrom(variable.GetVariableType) ? Asset(value)
                    : Convert.ChangeType(value, variable.GetVariableType, CultureInfo.InvariantCulture));
                break;
            case Character member when value.StartsWith("need_", StringComparison.Ordinal):
                // The first cut left "need_x 40"; this second one gives "need_x", prefix included,
                // and "40".
                var (need, amount) = Split(value);
                member.RuntimeData.SetNeedValue(need, float.Parse(amount, CultureInfo.InvariantCulture));
                break;
            case Character member when value.StartsWith("gets ", StringComparison.Ordinal):
                // The ration goes by the member's place in CharactersInGame, so a step that
                // changes the crew has to come before this one.
                Assets.Get<RationingData>("run/rationing")
                    .RationItemForCharacter(Crew.CharactersInGame.IndexOf(member), (IItem)Asset(value["gets ".Length..])!);
                break;
            case Character member when value.StartsWith("not ", StringComparison.Ordinal):
                member.RuntimeData.RemoveStatus((CharacterStatus)Asset(value["not ".Length..])!);
                break;
            // Whatever the guards above let through is taken for the GUID of a status to add.
            case Character member:
                member.RuntimeData.AddStatus((CharacterStatus)Asset(value)!);
                break;
            // "level 2" matches with "2" as the level. A bare "level" matches too, and int.Parse
            // then throws on the empty text.
            case IItem item when Split(value) is ("level", var level):
                item.BaseRuntimeData.Level = int.Parse(level, CultureInfo.InvariantCulture);
                break;
            case ShipSystem system when Split(value) is ("level", var level):
                system.SystemLevel = int.Parse(level, CultureInfo.InvariantCulture);
                break;
            // Both words repair the airlock and make it available. "in use" also marks a trip as
            // ongoing, while "working" clears that mark.
            case ExpeditionData airlock when value is "working" or "in use":
                airlock.IsAvailable = airlock.RuntimeData.IsRepaired = true;
                airlock.RuntimeData.IsOngoing = value == "in use";
                break;
            case CraftingData workshop when value == "working":
                workshop.IsAvailable = workshop.RuntimeData.IsRepaired = true;
                break;
            case Deck deck when value is "on" or "off":
                deck.SetActive(value == "on");
                break;
            // Has no guard, so "0" and "1" are amounts here and never reach the Remove and Add
            // below.
            case ConsumableRemedium consumable:
                consumable.RuntimeData.Amount = float.Parse(value, CultureInfo.InvariantCulture);
                break;
            case IItem item when value == "away":
                item.BaseRuntimeData.IsOnExpedition = true;
                break;
            case IItem item when value == "0":
                item.Remove();
                break;
            case IItem item when value == "1":
                item.Add();
                break;
            case Resource resource:
                Store.SetResource(resource, int.Parse(value, CultureInfo.InvariantCulture));
                break;
            // Added before it is damaged, so the plan needs no earlier step that gives the item.
            case Item durable when value == "damaged":
                durable.Add();
                durable.SetDamage();
                break;
            case MurrelRemedium remedy when value == "damaged":
                remedy.Add();
                remedy.SetDamage();
                break;
            // Adds one entry to the expedition statistics and leaves the destination itself alone;
            // Value tells its Enabled, not this outcome.
            case ExpeditionDestination place when value is "visited" or "lost":
                StatsManager.Instance!.AddExpeditionStatsEntry(new() { DestinationId = place.StaticData.Id, IsSuccessful = value == "visited" });
                break;
            case EventTag tag when value == "forbidden":
                Assets.Get<EventTagList>("month/tags_forbidden").AddTag(tag);
                break;
            // "none" clears the picture, which Value then tells as "hidden".
            case VisualsData visual:
                visual.RuntimeData.VisualToDisplay = (VisualId)Asset(value)!;
                break;
            case Goal goal when value == "open":
                GoalManager.Instance!.AddActiveGoal(goal);
                break;
            case Goal goal when value == "achieved":
                GoalManager.Instance!.MarkGoalAsAchieved(goal);
                break;
            case Goal goal when value == "failed":
                GoalManager.Instance!.MarkGoalAsFailed(goal);
                break;
            case TolvaneEvent other when value == "scheduled":
                SchedulerManager.Instance!.Schedule(other, 1, 1, [], [], false, false);
                break;
            // FlagOf gives "successful" for the opposite word as well, so this case serves both.
            // The outcome is written as a saved state and read back by the event: executed, in its
            // end state, and FINISHED if that state is JUNKED, otherwise READY.
            case SurvivalEvent day when FlagOf(value) == "successful":
                day.Deserialize(Records.Write(new SurvivalCurrentStateWrapper
                {
                    WasEventExecute = true,
                    WasEventSuccessful = value == "successful",
                    CurrentState = day.EndState,
                    CurrentPhase = day.EndState == EEventState.JUNKED ? ETolvaneEventPhase.FINISHED : ETolvaneEventPhase.READY,
                }));
                break;
            default:
                throw new ArgumentException($"{asset.Guid} cannot be made \"{value}\".");
        }
    }

    /// <summary>
    /// Here too the first arm that fits answers, so an unrepaired airlock or workshop is "broken"
    /// before anyone asks whether it is available, and an item that is not available is "0" even if
    /// damaged. The wanted text chooses what is told where an asset has several sides: a character
    /// asked for "not x" gives "x" if the status is on, otherwise "not x".
    /// </summary>
    static string Value(OstrelDataAsset asset, string wanted) => asset switch
    {
        Variable variable => Told(variable.GetValue()),
        Character member when wanted.StartsWith("need_", StringComparison.Ordinal) && Split(wanted).About is var need =>
            $"{need} {Told(member.RuntimeData.GetNeedById(need)!.Value)}",
        Character member => member.RuntimeData.HasStatus(wanted.Replace("not ", ""))
            ? wanted.Replace("not ", "")
            : "not " + wanted.Replace("not ", ""),
        IItem item when Split(wanted).About == "level" => $"level {item.BaseRuntimeData.Level}",
        ShipSystem system when Split(wanted).About == "level" => $"level {system.SystemLevel}",
        ExpeditionData { RuntimeData.IsRepaired: false } or CraftingData { RuntimeData.IsRepaired: false } => "broken",
        ShipSystem system => system.IsAvailable ? "working" : "shut",
        ConsumableRemedium consumable => Told(consumable.RuntimeData.Amount),
        ExpeditionDestination place => place.Enabled ? "open" : "closed",
        EventTag tag => Assets.Get<EventTagList>("month/tags_forbidden").IsTagOnList(tag) ? "forbidden" : "not forbidden",
        Deck deck => deck.IsActive ? "on" : "off",
        IItem item => !item.BaseRuntimeData.IsAvailable ? "0" : item.IsDamaged() ? "damaged" : "1",
        Resource resource => Told(Store.GetResourceValue(resource)),
        TolvaneEvent other => Flag(other, wanted),
        Goal goal => StateOf(goal),
        DynamicEndGameText text => text.RuntimeData.RuntimeValue is { IsEmpty: false } line ? line.Term : None,
        VisualsData visual when visual.RuntimeData.VisualToDisplay == null => "hidden",
        VisualsData visual => wanted == "shown" ? wanted : visual.RuntimeData.VisualToDisplay!.Guid,
        EndGameCanvas canvas => new[] { Ending.MainQuestSummary, Ending.CaptainsFate, Ending.SessionSummary }.Contains(canvas)
            ? "chosen"
            : "not chosen",
        _ => throw new ArgumentException($"A plan cannot look at {asset.Guid}."),
    };

    /// <summary>
    /// Achieved goes before failed and failed before open, so a decided goal is not told as open
    /// even while it is among the active ones.
    /// </summary>
    static string StateOf(Goal goal) =>
        GoalManager.Instance!.IsGoalAchieved(goal) ? "achieved" : GoalManager.Instance.IsGoalFailed(goal) ? "failed"
        : GoalManager.Instance.ActiveGoals.Contains(goal) ? "open" : "not given";

    /// <summary>"successful" or "unsuccessful", "drawn" or "not drawn", "yes" or "no", and the state in the decks.</summary>
    static string Flag(TolvaneEvent about, string wanted)
    {
        string flag = FlagOf(wanted) ?? throw new ArgumentException($"An event is never \"{wanted}\".");
        // "active", "discarded" and "junked" have no entry in Flags. They are answered with the
        // real state in small letters, so "active" asked of a junked event gives "junked".
        if (!Flags.TryGetValue(flag, out var holds)) return ((SurvivalEvent)about).CurrentState.ToString().ToLowerInvariant();
        if (holds(about)) return flag;
        // Only these forms come back, so an expectation has to say "unsuccessful" or "no"; "not
        // successful" would match neither answer.
        return flag switch { "successful" => "unsuccessful", "yes" => "no", _ => "not " + flag };
    }

    /// <summary>
    /// Leads a word or its opposite to its key in Flags, as "not drawn" to "drawn". The three deck
    /// states stand for themselves, and null means that the text is no flag, which lets Now try
    /// other readings.
    /// </summary>
    static string? FlagOf(string text) => text switch
    {
        "unsuccessful" => "successful",
        "no" => "yes",
        "active" or "discarded" or "junked" => text,
        _ when text.StartsWith("not ", StringComparison.Ordinal) && Flags.ContainsKey(text["not ".Length..]) => text["not ".Length..],
        _ => Flags.ContainsKey(text) ? text : null,
    };

    /// <summary>
    /// Items are tested before assets, because an item that is also an asset is to be told by its
    /// ItemId and not its GUID. Booleans have their own arm since Convert.ToString would write
    /// "True".
    /// </summary>
    static string Told(object? value) => value switch
    {
        null => None,
        bool b => b ? "true" : "false",
        IItem item => item.BaseStaticData.ItemId,
        OstrelDataAsset asset => asset.Guid,
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };

    static (string About, string Value) Split(string text)
    {
        // Only the first space cuts: "a b c" gives "a" and "b c". A single word gets an empty
        // value, never null.
        int space = text.IndexOf(' ');
        return space < 0 ? (text, "") : (text[..space], text[(space + 1)..].Trim());
    }

    public static EndGameRuntimeData Ending => OfGame<EndGameData>("run/ending", "ship/day/ship_ending").RuntimeData;
    static SurvivalData Day => OfGame<SurvivalData>("run/day", "ship/day/ship_day");
    static PlayerResources Store => OfGame<PlayerResources>("run/playerResource_store", "ship/stores/ship_store");
    public static CharacterList Crew => OfGame<CharacterList>("run/crew", "ship/run/ship_crew");

    /// <summary>
    /// Asks anew at each call, because the same stage plays plans ashore and aboard in turn.
    /// Without a GameManager the shelter's asset is taken.
    /// </summary>
    static T OfGame<T>(string inShelter, string aboard) where T : Asset =>
        Assets.Get<T>(GameManager.Instance != null && GameManager.Instance.InShip ? aboard : inShelter);

    /// <summary>
    /// Null comes back only for "none". An unknown GUID throws, so a misspelt one is not mistaken
    /// for an empty value. The comparison heeds upper and lower case.
    /// </summary>
    public static OstrelDataAsset? Asset(string guid)
    {
        if (guid == None) return null;
        foreach (var asset in Assets.All<OstrelDataAsset>())
            if (asset.Guid == guid) return asset;
        throw new ArgumentException($"There is no asset with the GUID \"{guid}\".");
    }
}
