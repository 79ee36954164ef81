using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Texts of a window for event sessions and for permanent ones.</summary>
internal static class VIPBodyTexts
{
    public static bool IsEvent => VIPManager.Instance.CurrentSession?.IsEvent() == true;

    public static void Write(Label? label, string eventId, string levelId)
    {
        var id = IsEvent ? eventId : levelId;
        if (label != null && id.Length > 0)
            label.Localize(id);
    }
}
