namespace Marrowick.LongTests;

/// <summary>Damages files as failing disks and power cuts do.</summary>
internal static class Damage
{
    private const int Sector = 512;

    /// <returns>Description of the damage.</returns>
    public static string Do(string file, Random chance)
    {
        var bytes = File.ReadAllBytes(file);
        // Most of a database is empty space, where damage has no effect.
        int[] used = [.. Enumerable.Range(0, bytes.Length).Where(place => bytes[place] != 0)];
        var at = used[chance.Next(used.Length)];
        var sector = bytes.AsMemory(at / Sector * Sector, Math.Min(Sector, bytes.Length - at / Sector * Sector));
        (string What, Action Do)[] ways =
        [
            ("emptied", () => bytes = []),
            ("cut short", () => bytes = bytes[..at]),
            ("with a sector of noise", () => chance.NextBytes(sector.Span)),
            ("with a sector of zeros", () => sector.Span.Clear()),
            ("with one wrong bit", () => bytes[at] ^= (byte)(1 << chance.Next(8))),
        ];
        var (what, spoil) = ways[chance.Next(ways.Length)];
        spoil();
        File.WriteAllBytes(file, bytes);
        return $"{Path.GetFileName(file)} {what}";
    }
}
