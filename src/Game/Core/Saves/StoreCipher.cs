using System.Security.Cryptography;
using System.Text;

namespace Ostrel.Core;

// DES is what the save files are written in. It is not meant to withstand anybody who has the player's folder.
#pragma warning disable CA5351

/// <summary>
/// Enciphers save files: Base64 of the salt and the DES text, whose key comes from password and salt.
/// </summary>
internal sealed class StoreCipher(string password, string salt, int iterations)
{
    public const int SaltLength = 10, PasswordLength = 14;
    const int Iterations = 10_000;

    /// <summary>Takes a second or so; a number far above it would keep the game from starting.</summary>
    const int MostIterations = 1_000_000;

    const string LettersAndDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>What store.key has to hold before anything is enciphered; none when that file is not used.</summary>
    StoreKey? _kept;

    static string KeyPath => Path.Combine(Files.Data, "store.key");

    /// <summary>
    /// The values in the player's config.json, else those in store.key, which is made the first time. Whoever wants to read
    /// enciphered files on another machine takes that file along.
    /// </summary>
    public static StoreCipher OfThisPlayer()
    {
        string? password = Configuration.Text("storePassword"), salt = Configuration.Text("storeSalt");
        int? iterations = Configuration.Number("storeIterations");
        var kept = password is null || salt is null || iterations is null ? Kept() : null;
        return new(password ?? kept!.Password, salt ?? kept!.Salt, iterations ?? kept!.Iterations) { _kept = kept };
    }

    /// <summary>Raises when the key cannot be kept, for nobody could read the text again.</summary>
    public string Encipher(string text)
    {
        if (_kept is not null) Keep(_kept);
        byte[] saltBytes = Encoding.UTF8.GetBytes(salt);
        if (saltBytes.Length != SaltLength)
            throw new CryptographicException($"The salt of the save files has to be {SaltLength} bytes long.");
        using var des = DES.Create();
        des.Key = KeyFor(saltBytes);
        byte[] cipher = des.EncryptCbc(Encoding.UTF8.GetBytes(text), saltBytes.AsSpan(0, 8));
        return Convert.ToBase64String([.. saltBytes, .. cipher]);
    }

    /// <summary>Raises when the text is not enciphered or the key is another one.</summary>
    public string Decipher(string text)
    {
        byte[] bytes = Convert.FromBase64String(text);
        if (bytes.Length < SaltLength) throw new CryptographicException("The text is too short to be enciphered.");
        using var des = DES.Create();
        des.Key = KeyFor(bytes[..SaltLength]);
        return Encoding.UTF8.GetString(des.DecryptCbc(bytes.AsSpan(SaltLength), bytes.AsSpan(0, 8)));
    }

    byte[] KeyFor(byte[] saltBytes) => Rfc2898DeriveBytes.Pbkdf2(password, saltBytes, iterations, HashAlgorithmName.SHA1, 8);

    static StoreKey Kept()
    {
        var key = Files.Exists(KeyPath) ? Read() ?? Drawn() : Drawn();
        Keep(key);
        return key;
    }

    /// <summary>Afterwards the file holds this key. What else lies in its place is kept beside it.</summary>
    static void Keep(StoreKey key)
    {
        if (Files.Exists(KeyPath))
        {
            if (Read() is { } there && there.Is(key)) return;
            OldFile.Keep(KeyPath, Files.Read(KeyPath), onlyUser: true);
        }
        Files.Write(KeyPath, Encoding.UTF8.GetBytes(Records.Write(key)), onlyUser: true);
    }

    /// <summary>None when the file is damaged. Without a sound salt it still deciphers, so that alone is drawn anew.</summary>
    static StoreKey? Read()
    {
        try
        {
            var kept = Records.Read<StoreKey>(Encoding.UTF8.GetString(Files.Read(KeyPath)));
            if (kept.Password is not { Length: > 0 } || kept.Iterations is < 1 or > MostIterations) return null;
            return Encoding.UTF8.GetByteCount(kept.Salt ?? "") == SaltLength ? kept : Drawn(kept.Password, kept.Iterations);
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    static StoreKey Drawn(string? password = null, int iterations = Iterations)
    {
        while (true)
        {
            var drawn = new StoreKey
            {
                Password = password ?? RandomNumberGenerator.GetString(LettersAndDigits, PasswordLength),
                Salt = RandomNumberGenerator.GetString(LettersAndDigits, SaltLength),
                Iterations = iterations,
            };
            byte[] key = new StoreCipher(drawn.Password, drawn.Salt, iterations).KeyFor(Encoding.UTF8.GetBytes(drawn.Salt));
            if (!DES.IsWeakKey(key) && !DES.IsSemiWeakKey(key)) return drawn;
        }
    }

    sealed class StoreKey
    {
        public string Password = "", Salt = "";
        public int Iterations;

        public bool Is(StoreKey other) => (Password, Salt, Iterations) == (other.Password, other.Salt, other.Iterations);
    }
}
