using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The server could not read the saved game, and goes on with something else.</summary>
/// <param name="CopiedAt">When the copy was made that it has taken. Null: there was none.</param>
public sealed record RestoredSave(DateTime? CopiedAt)
{
    public static RestoredSave Parse(DictParser parser) => new(
        parser.HasField("copiedAt") ? parser.GetDateTimeFromUnixTimeMs("copiedAt") : null);

    /// <summary>The server tells it at each login, the player reads it once.</summary>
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

    /// <summary>After a login.</summary>
    internal static void Keep(RestoredSave? restored) => GameState.Of<Notice>().Restored = restored;

    /// <summary>In a form that reads the same in all languages.</summary>
    private static string WriteLocal(DateTime date) =>
        (date + Runtime.Clock.LocalDate.Offset).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    private sealed class Notice
    {
        public RestoredSave? Restored;
        public bool WasShown;
    }
}
