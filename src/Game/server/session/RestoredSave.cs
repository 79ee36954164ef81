using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Notice that the saved game was unreadable and the server has restored a backup or started anew.</summary>
/// <param name="CopiedAt">Date of the backup, or null when there was none.</param>
public sealed record RestoredSave(DateTime? CopiedAt)
{
    public static RestoredSave Parse(DictParser parser) => new(
        parser.HasField("copiedAt") ? parser.GetDateTimeFromUnixTimeMs("copiedAt") : null);

    /// <summary>Shows the notice once per run, although the server repeats it at each login.</summary>
    public static void TellPlayer()
    {
        var notice = GameState.Of<Notice>();
        if (notice.WasShown || notice.Restored is not { } restored)
            return;
        notice.WasShown = true;
        var texts = StringManager.Instance;
        SceneUtils.DisplayGenericMessagePopup(
            texts.GetString("RestoredSave:Title"),
            restored.CopiedAt is { } date
                ? texts.GetString("RestoredSave:Copy", [WriteLocal(date)])
                : texts.GetString("RestoredSave:NoCopy"));
    }

    /// <summary>Called after a login.</summary>
    internal static void Keep(RestoredSave? restored) => GameState.Of<Notice>().Restored = restored;

    private static string WriteLocal(DateTime date) =>
        TimeFormatUtils.FormatDateAndTime(date + Runtime.Clock.LocalDate.Offset);

    private sealed class Notice
    {
        public RestoredSave? Restored;
        public bool WasShown;
    }
}
