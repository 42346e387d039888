namespace Ostrel.MurrelKovrel;

/// <summary>A click on the lamp lets it flicker.</summary>
public class OnLightClick : Component, IMouseClick
{
    [Data] FlickerLights _flickerLights;

    public void MouseClick()
    {
        if (!HandCursor.IsOverInterface) _flickerLights.StartFlicking();
    }
}
