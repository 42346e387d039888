namespace Murrel;

/// <summary>A component that wants to know when the renderer on its object comes into view and leaves it.</summary>
public interface ISeen
{
    void BecameVisible();
    void BecameInvisible();
}
