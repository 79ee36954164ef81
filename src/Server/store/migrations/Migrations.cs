namespace Marrowick.Server;

/// <summary>Migrates older saves step by step. New states and new members need no migration.</summary>
internal static class Migrations
{
    /// <summary>Version after the first step.</summary>
    private const int FirstVersion = 3;

    private static readonly Action<Database>[] s_Steps = [FirstFormat.Replace, WornSkins.Move];

    public static int LatestVersion => FirstVersion + s_Steps.Length - 1;

    public static long ReadVersion(Database database) => (long)database.Find("PRAGMA user_version")![0];

    /// <summary>Verifies the save, whatever version has written it.</summary>
    public static bool IsIntact(Database database) =>
        ReadVersion(database) < FirstVersion ? FirstFormat.IsIntact(database) : PlayerStore.IsIntact(database);

    /// <summary>Returns whether anything had to be migrated.</summary>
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
