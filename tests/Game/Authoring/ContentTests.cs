/*
 * Runs the check over the content as it stands, and fails listing each fault.
 */
namespace MurrelKovrel.Tests;

public sealed class ContentTests
{
    [Fact]
    public void All_content_is_sound()
    {
        using var engine = new Engine(new() { Headless = true });
        Assert.Equal("", string.Join('\n', engine.CheckContent().Faults));
    }
}
