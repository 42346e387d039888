/*
 * Holds the plain steps of a flow: its start, its end, a log line, a node that merely passes on,
 * and a remark. Execute does a node's work and then calls Continue(0), except in EndFlowNode,
 * which stops there. DebugLogNode is the only one whose inputs can grow, and its Check tries the
 * text out before a run.
 */
using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>Where functions, goals and endings begin.</summary>
[Node(ID, "Start")]
public class StartNode : FlowNode
{
    public const string ID = "GE_StartNode";

    protected override void Create() => CreateOutput("Out", "Flow");

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Ends a way through the graph.</summary>
[Node("EE_EndFlowNode", "End Flow")]
public class EndFlowNode : FlowNode
{
    protected override void Create() => CreateMutliInput("In", "Flow");

    protected override void Execute() { }
}

/// <summary>Writes a line into the log. "{0}" stands for the first connected value; what is missing reads "NULL".</summary>
[Node("GE_DebugLogNode", "Debug Log")]
public class DebugLogNode : FlowNode
{
    /// <summary>
    /// Inputs 0 and 1 are "In" and "Text", so values start at 2.
    /// </summary>
    const int FirstParameter = 2;

    [Data] string _textInput = "";

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Text", "String");
        // Makes "Param 0", so a new node has one place for a value.
        Grow();
        CreateOutput("Out", "Flow");
    }

    protected internal override bool Grow()
    {
        // Named before it is added: with two inputs the name is "Param 0", with three "Param 1",
        // which matches {0} and {1} in the text.
        CreateInput($"Param {Inputs.Count - FirstParameter}", "Object");
        return true;
    }

    protected override void Execute()
    {
        // Called for its effect on the ref argument: a connected text lands in _textInput, which
        // is formatted below.
        GetInputValue(1, ref _textInput);
        var values = new object[Inputs.Count - FirstParameter];
        for (int i = 0; i < values.Length; i++) values[i] = GetInputValue<object>(i + FirstParameter) ?? "NULL";
        // Written before the outputs are checked, so the line appears even when that check fails.
        Log.Info(string.Format(CultureInfo.InvariantCulture, _textInput, values), ParentCanvas);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected internal override void Check(Report report)
    {
        // A connected text is known only at run time, so there is nothing to try out.
        if (Inputs[1].isConnected) return;
        // Each value is replaced by a marker such as "<Param 0>". A marker that is absent from the
        // formatted line shows that the text never uses that input; this matters only for
        // connected ones.
        string[] values = [.. Inputs.Skip(FirstParameter).Select(input => $"<{input.Name}>")];
        try
        {
            string line = string.Format(CultureInfo.InvariantCulture, _textInput, values);
            for (int i = 0; i < values.Length; i++)
                if (Inputs[i + FirstParameter].isConnected && !line.Contains(values[i], StringComparison.Ordinal))
                    report.Fault($"The text has no place for \"{Inputs[i + FirstParameter].Name}\". Write {{{i}}} where it belongs.",
                        nameof(_textInput));
        }
        catch (FormatException)
        {
            report.Fault("The text has a place for a value that does not lead here, or a brace that has no partner.", nameof(_textInput));
        }
    }
}

/// <summary>Passes the flow on. Older graphs hold it.</summary>
[Node("EE_PauseEditorExecutionNode", "Pause Editor Execution"), Outdated]
public class PauseEditorExecutionNode : TolvaneNode
{
    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>A remark on the canvas; never runs.</summary>
[Node("GE_CommentNode", "Comment")]
public class CommentNode : TolvaneNode
{
    [Data] string _textInput = "";

    public string Text => _textInput;

    protected override void Create() { }
}
