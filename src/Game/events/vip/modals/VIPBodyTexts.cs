using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What a window says while the levels belong to an event, and what it says to those who always have them.</summary>
internal static class VIPBodyTexts
{
    public static bool IsEvent => VIPManager.Instance.CurrentSession?.IsEvent() == true;

    public static void Write(Label? label, string eventId, string levelId)
    {
        var id = IsEvent ? eventId : levelId;
        if (label != null && id.Length > 0)
            label.Text = StringManager.Instance.GetString(id);
    }
}
