namespace Ostrel.MurrelKovrel;

/// <summary>
/// Shows the text that a function gives as its "Output". Without a text, as after a function that fails, the label takes no room.
/// </summary>
public sealed class FunctionTextController : Component
{
    public const string FUNCTION_OUTPUT_NAME = "Output";

    [Data] NodeFunction? _function;
    [Data] Label _textField;
    [Data] bool _refreshOnStart;

    public void RefreshText()
    {
        if (_function == null) return;
        string text = "";
        try
        {
            // A function keeps its outputs, and one that breaks off must not answer with yesterday's.
            _function.SetOutputValue(FUNCTION_OUTPUT_NAME, null);
            _function.Execute(null);
            if (_function.GetOutputValue(FUNCTION_OUTPUT_NAME) is LocalizedText term) text = term.Text;
        }
        catch (Exception e)
        {
            Log.Error(e, this);
        }
        _textField.Text = text;
        _textField.Object.Active = text.Length > 0;
    }

    protected override void Start()
    {
        if (_refreshOnStart) RefreshText();
    }

    protected override void Check(Report report)
    {
        if (_function != null && !_function.Outputs.Any(IsText))
            report.Fault($"{_function.AssetPath} has no text \"{FUNCTION_OUTPUT_NAME}\" among its outputs.", nameof(_function));

        static bool IsText(NodeFunctionConnectionDefinition output) =>
            output is { ConnectionName: FUNCTION_OUTPUT_NAME, ConnectionTypeId: "LocalizedString" };
    }
}
