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
    const string KeyFile = "store.key";
    const string LettersAndDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>
    /// The values in the player's config.json, else those in store.key, which is made the first time. Whoever wants to read
    /// enciphered files on another machine takes that file along.
    /// </summary>
    public static StoreCipher OfThisPlayer()
    {
        string? password = Configuration.Text("storePassword"), salt = Configuration.Text("storeSalt");
        int? iterations = Configuration.Number("storeIterations");
        var kept = password is null || salt is null || iterations is null ? Kept() : null;
        return new(password ?? kept!.Password, salt ?? kept!.Salt, iterations ?? kept!.Iterations);
    }

    public string Encipher(string text)
    {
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
        string path = Path.Combine(Files.Data, KeyFile);
        if (Files.Exists(path))
        {
            if (Read(path) is { } kept) return kept;
            OldFile.Keep(path, Files.Read(path), onlyUser: true);
        }
        var drawn = Drawn();
        Files.Write(path, Encoding.UTF8.GetBytes(Records.Write(drawn)), onlyUser: true);
        return drawn;
    }

    static StoreKey? Read(string path)
    {
        try
        {
            var kept = Records.Read<StoreKey>(Encoding.UTF8.GetString(Files.Read(path)));
            return kept.Password.Length > 0 && kept.Salt.Length > 0 && kept.Iterations > 0 ? kept : null;
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    static StoreKey Drawn()
    {
        while (true)
        {
            var drawn = new StoreKey
            {
                Password = RandomNumberGenerator.GetString(LettersAndDigits, PasswordLength),
                Salt = RandomNumberGenerator.GetString(LettersAndDigits, SaltLength),
                Iterations = Iterations,
            };
            byte[] key = new StoreCipher(drawn.Password, drawn.Salt, Iterations).KeyFor(Encoding.UTF8.GetBytes(drawn.Salt));
            if (!DES.IsWeakKey(key) && !DES.IsSemiWeakKey(key)) return drawn;
        }
    }

    sealed class StoreKey
    {
        public string Password = "", Salt = "";
        public int Iterations;
    }
}
