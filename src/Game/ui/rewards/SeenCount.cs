namespace Marrowick.Game;

/// <summary>Number of things that the player has already looked at, for marks that only announce further ones.</summary>
public static class SeenCount
{
    public static void Remember(string key, int count) => LocalSaveManager.Instance.SetIntValue(key, count);

    /// <summary>Returns how many were added since. Those that are gone are forgotten.</summary>
    public static int GetNew(string key, int count)
    {
        var seen = LocalSaveManager.Instance.GetIntValue(key, 0);
        if (seen > count)
            Remember(key, count);
        return Math.Max(count - seen, 0);
    }
}
