/*
 * Builds the messages for failures inside nodes: the sealed classes pass their constructor values
 * through Text into a fixed sentence. TolvaneNode throws several of them while a node runs, and
 * its handlers then wrap them once in TolvaneNodeExecutionException. That wrapper derives from
 * Exception directly, so a catch for TolvaneNodeEditorException does not match a failure that is
 * already wrapped.
 */
using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>Base of what can go wrong inside a node.</summary>
public class TolvaneNodeEditorException(string message) : Exception(message)
{
    /// <summary>
    /// Static because the derived classes call it in their base constructor arguments, before an
    /// instance exists. A null value comes out as empty text.
    /// </summary>
    protected static string Text(string format, params object?[] values) => string.Format(CultureInfo.InvariantCulture, format, values);
}

/// <summary>The one wrapping of a failure: names the node, its number and its canvas, and passes all further nodes unchanged.</summary>
public class TolvaneNodeExecutionException(string message, Exception inner) : Exception(message, inner);

public sealed class FunctionNotImplementedException(string operation, string nodeId)
    : TolvaneNodeEditorException(Text("{0} function was not implemented in node {1} but it was invoked.", operation, nodeId));

/// <summary>
/// Types print with their namespace, so an int shows as System.Int32.
/// </summary>
public sealed class MismatchedOutputTypeException(Type found, Type asked)
    : TolvaneNodeEditorException(Text("This output is of the type {0}, not {1}", found, asked));

public sealed class NodeNotFoundException(string nodeId, string canvas)
    : TolvaneNodeEditorException(Text("Node of id: {0}, was not found on canvas: {1}.", nodeId, canvas));

public sealed class NodeOutputNotFoundException(int outputId, string nodeId)
    : TolvaneNodeEditorException(Text("The {0} output is not connected in {1}", outputId, nodeId))
{
    /// <summary>
    /// Kept apart from the message so that a handler can read the number without parsing text.
    /// </summary>
    public int OutputId => outputId;
    public string NodeId => nodeId;
}

/// <summary>
/// The node comes first in the constructor but second in the message, hence the swapped arguments.
/// </summary>
public sealed class NotConnectedOutputException(string nodeId, int output)
    : TolvaneNodeEditorException(Text("Node Output \"{0}\"was not connected in {1} node.", output, nodeId));

public sealed class NotExistingOutputException(string nodeId, int output)
    : TolvaneNodeEditorException(Text("{0} doesn't have output of id {1}", nodeId, output));

public sealed class WrongDecisionConnectionExcpetion(string nodeId)
    : TolvaneNodeEditorException(Text("Node \"{0}\" has wrong input connection with output connection or there are inconsistent data.",
        nodeId));
