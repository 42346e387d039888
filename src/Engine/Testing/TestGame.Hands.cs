namespace Murrel;

public sealed partial class TestGame
{
    /// <summary>Mouse and keyboard of the player.</summary>
    public Hands Hands => field ??= new(this);
}
