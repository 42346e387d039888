namespace Murrel;

/// <summary>Switches the maps of one category on, with the layout for the player's language, as soon as input is ready.</summary>
public sealed class PlaygroundMaps : Component
{
    [Data(Required = true)] string category = "";

    protected internal override void Frame()
    {
        if (!Input.Ready) return;
        Input.Player(0).SwitchMaps(true, category, Input.Vocabulary.KeyboardLayouts[KeyRow.Layout]);
        SwitchedOn = false;
    }
}
