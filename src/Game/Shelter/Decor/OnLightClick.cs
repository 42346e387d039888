namespace Ostrel.MurrelKovrel;

/// <summary>A click on the lamp lets it flicker.</summary>
public class OnLightClick : Component, IMouseClick
{
    [Data(Required = true)] FlickerLights _flickerLights = null!;

    public void MouseClick()
    {
        if (!HandCursor.IsOverInterface) _flickerLights.StartFlicking();
    }
}
