using MurrelKovrel.Tests.Menus;

namespace MurrelKovrel.Window.Tests;

public class MemoryTests(Display display)
{
    /// <summary>By itself the runtime would keep the room for minutes, and the player's other programs would not have it.</summary>
    [Fact]
    public void A_change_of_place_gives_back_what_the_old_place_has_left()
    {
        const int megabytes = 400;
        using var screen = new Tour(display);
        using var menu = new MenuVisit();
        // The second time it leaves nothing new by itself.
        ComeAgain();
        long before = Environment.WorkingSet;
        Litter(megabytes);
        Assert.InRange(More(), megabytes * 3 / 4, megabytes * 2);
        ComeAgain();
        Assert.InRange(More(), -megabytes, megabytes / 2);

        void ComeAgain()
        {
            GameManager.Instance!.LoadMenu();
            menu.Arrive();
        }

        long More() => (Environment.WorkingSet - before) >> 20;
    }

    /// <summary>In pieces of all sizes, as a place leaves them.</summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static void Litter(int megabytes)
    {
        var left = new List<byte[]>();
        for (int i = 0; i < megabytes; i++)
        {
            if (i % 2 == 0) left.Add(Touched(1 << 20));
            else
                for (int piece = 0; piece < 256; piece++) left.Add(Touched(1 << 12));
        }
        GC.KeepAlive(left);
    }

    static byte[] Touched(int bytes)
    {
        byte[] room = new byte[bytes];
        for (int i = 0; i < bytes; i += 4096) room[i] = 1;
        return room;
    }
}
