/*
 * Opens a game without a scene and expects SoundProof.Faults to find nothing in its sounds.
 */
namespace MurrelKovrel.Tests;

public sealed class AllSoundsTests
{
    [Fact]
    public void Every_sound_of_the_game_can_be_heard_and_neither_clips_drifts_nor_clicks()
    {
        using var game = TestGame.Open();
        Assert.Empty(SoundProof.Faults());
    }
}
