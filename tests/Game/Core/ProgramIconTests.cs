using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace MurrelKovrel.Tests.Core;

public class ProgramIconTests
{
    /// <summary>After a change of the picture: dotnet run --project src/Desktop -c Release -- --icon src/Desktop/icon.ico</summary>
    [Fact]
    public void The_programs_file_has_the_icon_of_its_window()
    {
        using var game = TestGame.Open();
        byte[] kept = File.ReadAllBytes(KeptIcon()), painted = IconFile.Of(game.Engine.Content.Program["icon"]!.Read<Sprite>()!);
        using SKBitmap keptPicture = Largest(kept), picture = Largest(painted);
        Assert.Equal((256, 256), (picture.Width, picture.Height));
        // Machines differ a little along the edges.
        Assert.Equal(0, keptPicture.Pixels.Zip(picture.Pixels).Count(pair =>
            Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Alpha - pair.Second.Alpha) > 40));
    }

    /// <summary>The last one in the file.</summary>
    static SKBitmap Largest(byte[] icon)
    {
        var about = icon.AsSpan(6 + 16 * (icon[4] - 1));
        int length = BinaryPrimitives.ReadInt32LittleEndian(about[8..]), place = BinaryPrimitives.ReadInt32LittleEndian(about[12..]);
        return SKBitmap.Decode(icon.AsSpan(place, length).ToArray());
    }

    static string KeptIcon([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../../src/Desktop/icon.ico");
}
