/*
 * Spoils the key file of StoreCipher in several ways and checks that texts can still be enciphered
 * and read. Both tests open a TestGame first, then change store.key on disk between calls to
 * StoreCipher.OfThisPlayer. Asking for the cipher again stands for the next start, because it has
 * to cope with the file as it is then.
 */
namespace MurrelKovrel.Tests.Core;

public class StoreKeyTests
{
    static string KeyPath => Path.Combine(Files.Data, "store.key");

    [Theory]
    [InlineData("\"Iterations\":10000", "\"Iterations\":2000000000", false)]
    [InlineData("\"Iterations\":10000", "\"Iterations\":0", false)]
    [InlineData("{\"Password\":", "{\"Password\":null,\"Passphrase\":", false)]
    [InlineData("\"Salt\":\"", "\"Salt\":\"é", true)]
    public void A_damaged_key_is_kept_aside_and_the_next_start_works(string sound, string damaged, bool stillDeciphers)
    {
        using var game = TestGame.Open();
        // Encipher has to come before the read, within the same declaration, so that there is a
        // key file to damage.
        string before = StoreCipher.OfThisPlayer().Encipher("before"), file = File.ReadAllText(KeyPath).Replace(sound, damaged);
        File.WriteAllText(KeyPath, file);

        string after = StoreCipher.OfThisPlayer().Encipher("after");
        Assert.Equal(file, File.ReadAllText(KeyPath + ".kept1"));
        Assert.Equal("after", StoreCipher.OfThisPlayer().Decipher(after));
        if (stillDeciphers) Assert.Equal("before", StoreCipher.OfThisPlayer().Decipher(before));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("torn")]
    public void What_is_enciphered_can_be_read_whatever_has_become_of_the_key_meanwhile(string? file)
    {
        using var game = TestGame.Open();
        var cipher = StoreCipher.OfThisPlayer();
        File.Delete(KeyPath);
        if (file is not null) File.WriteAllText(KeyPath, file);
        string enciphered = cipher.Encipher("settings");
        Assert.Equal("settings", StoreCipher.OfThisPlayer().Decipher(enciphered));

        File.Delete(KeyPath);
        // With the key gone and its path made to fail, Encipher must throw rather than return a
        // text that a later cipher could not read.
        Files.Fail(KeyPath);
        Assert.Throws<IOException>(() => cipher.Encipher("settings"));
    }
}
