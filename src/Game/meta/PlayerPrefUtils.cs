using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Short queues in the preferences, each under its own key. Index 1 is the head and the newest entry; the tail is the
/// oldest.
/// </summary>
public static class PlayerPrefUtils
{
    private static Preferences Preferences => Runtime.Preferences;

    /// <param name="cap">Maximum number of entries. The oldest one is dropped.</param>
    public static void EnqueueData(string baseKey, string data, int cap)
    {
        for (var index = cap - 1; index >= 1; index--)
        {
            if (GetQueueData(baseKey, index) is { } entry)
                Preferences.SetText(KeyOf(baseKey, index + 1), entry);
        }
        Preferences.SetText(KeyOf(baseKey, 1), data);
    }

    /// <summary>Removes the head.</summary>
    public static void DequeueData(string baseKey, int cap)
    {
        var index = 2;
        for (; index <= cap && GetQueueData(baseKey, index) is { } entry; index++)
            Preferences.SetText(KeyOf(baseKey, index - 1), entry);
        Delete(baseKey, index - 1, cap);
    }

    public static string? GetHeadData(string baseKey) => GetQueueData(baseKey, 1);

    public static string? GetQueueData(string baseKey, int index) =>
        KeyOf(baseKey, index) is var key && Preferences.Has(key) ? Preferences.GetText(key, "") : null;

    public static string? GetTailData(string baseKey, int cap) => GetQueueData(baseKey, GetQueueLength(baseKey, cap));

    public static int GetQueueLength(string baseKey, int cap)
    {
        while (cap > 0 && string.IsNullOrEmpty(GetQueueData(baseKey, cap)))
            cap--;
        return Math.Max(cap, 0);
    }

    public static void ClearQueueData(string baseKey, int cap) => Delete(baseKey, 1, cap);

    private static string KeyOf(string baseKey, int index) => $"{baseKey}{index}";

    private static void Delete(string baseKey, int first, int last)
    {
        for (var index = first; index <= last; index++)
            Preferences.Delete(KeyOf(baseKey, index));
    }
}
