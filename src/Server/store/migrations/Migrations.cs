namespace Marrowick.Server;

/// <summary>
/// Brings an older save into today's form, one step after the other. New state, and new members of a state, need none.
/// </summary>
internal static class Migrations
{
    /// <summary>To which the first step leads.</summary>
    private const int FirstVersion = 3;

    private static readonly Action<Database>[] s_Steps = [FirstFormat.Replace, WornSkins.Move];

    public static int LatestVersion => FirstVersion + s_Steps.Length - 1;

    public static long ReadVersion(Database database) => (long)database.Find("PRAGMA user_version")![0];

    /// <summary>Whether all is as it was written, by whatever version of the game.</summary>
    public static bool IsIntact(Database database) =>
        ReadVersion(database) < FirstVersion ? FirstFormat.IsIntact(database) : PlayerStore.IsIntact(database);

    /// <summary>Returns whether there was anything to do.</summary>
    public static bool Run(Database database)
    {
        var first = Math.Max(ReadVersion(database) - FirstVersion + 1, 0);
        for (var i = first; i < s_Steps.Length; i++)
        {
            database.Change(() =>
            {
                s_Steps[i](database);
                database.Run($"PRAGMA user_version = {FirstVersion + i}");
            });
        }
        return first < s_Steps.Length;
    }
}
