namespace Murrel;

/// <summary>Finds what an author probably meant.</summary>
public static class Nearest
{
    /// <summary>A question to put after a fault, with a space before it; empty when nothing known is similar.</summary>
    public static string To(string name, IEnumerable<string> known)
    {
        // What was moved keeps its own name.
        string own = OwnName(name);
        string[] moved = own == name ? [] : [.. known.Where(other => OwnName(other) == own).Take(2)];
        if (moved is [var one]) return $" Did you mean \"{one}\"?";

        string? best = null;
        int least = Math.Max(2, name.Length / 3) + 1;
        foreach (string other in known)
        {
            if (Math.Abs(other.Length - name.Length) >= least) continue;
            int distance = Distance(name.ToUpperInvariant(), other.ToUpperInvariant());
            if (distance >= least) continue;
            (best, least) = (other, distance);
        }
        return best is null ? "" : $" Did you mean \"{best}\"?";
    }

    static string OwnName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>How many letters must be put in, taken out or changed.</summary>
    static int Distance(string a, string b)
    {
        int[] row = [.. Enumerable.Range(0, b.Length + 1)];
        for (int i = 1; i <= a.Length; i++)
        {
            int corner = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int change = corner + (a[i - 1] == b[j - 1] ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
