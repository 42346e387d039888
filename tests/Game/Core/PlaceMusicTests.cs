/*
 * Follows the music of a run through its start, the launch into silence and the siren that brings
 * music back.
 */
using MurrelKovrel.Tests.Scavenge;

namespace MurrelKovrel.Tests.Core;

public class PlaceMusicTests
{
    [Fact]
    public void No_place_keeps_the_music_of_the_one_before()
    {
        using var run = new HouseRun();
        var heard = run.Game.Listen();
        // The peak is measured over all that sounds, so the other buses are muted to leave the
        // music.
        foreach (string other in (string[])["SFX", "Animation", "UIMenu"]) Sound.Bus("bus:/Master/" + other).Muted = true;
        bool HasMusic()
        {
            heard.Forget();
            run.Game.Run(1);
            return heard.Peak() > 0.01f;
        }
        Assert.True(HasMusic());

        run.Launch();
        Assert.True(run.Flow.PreGame);
        Assert.False(HasMusic());

        run.WaitForSiren();
        Assert.True(HasMusic());
    }
}
