namespace Murrel.Tests;

public sealed class SmallerPicturesTests
{
    [Fact]
    public void Each_smaller_picture_holds_the_means_of_the_one_before()
    {
        // Five wide: the last column of an odd width is left out, as on the card.
        byte[] pixels = new byte[SmallerPictures.Bytes(5, 2)];
        Assert.Equal((3, (5 * 2 + 2 + 1) * 4), (SmallerPictures.Levels(5, 2), pixels.Length));
        byte[] upper = [0, 4, 10, 20, 99], lower = [8, 5, 30, 40, 99];
        for (int x = 0; x < 5; x++)
        {
            (pixels[x * 4], pixels[x * 4 + 3]) = (upper[x], 255);
            (pixels[(5 + x) * 4], pixels[(5 + x) * 4 + 3]) = (lower[x], 255);
        }
        SmallerPictures.Add(pixels, 5, 2);
        Assert.Equal([4, 0, 0, 255, 25, 0, 0, 255, 15, 0, 0, 255], pixels[^12..]);
    }
}
