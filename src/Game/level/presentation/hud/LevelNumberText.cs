/*
 * Fills a label once, when the component starts, with a text chosen by the kind of level. GetText
 * tests the kinds in a fixed order and the first match wins, so a VIP or cooking level is settled
 * before the selected level is looked at.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Number of the current level.</summary>
public sealed class LevelNumberText : Component
{
    [Authored] internal Label m_Text;

    /// <summary>Returns the text. For cooking venues, whose levels have no numbers, it is the venue's name.</summary>
    public static string GetText()
    {
        // The id is raised by one for display, so id 0 reads as 1.
        if (VIPUtils.IsInVIPLevel())
            return Format("PauseMenu:Level:VIPInfo", VIPUtils.GetCurrentLevelId() + 1);
        var selection = LevelSelectionController.Instance;
        if (CookingUtils.IsInCookingLevel())
            return StringManager.Instance.GetString(selection.SelectedVenue?.locIdName ?? "");
        // Without a selected level the text is empty, and the cases below can read the level
        // unchecked.
        if (selection.SelectedLevel is not { } level)
            return "";
        if (selection.SelectedLTEventInstance is LTEventInstanceVVE venueEvent)
            return Format("supper:number", venueEvent.GetLevelNumberOfSequence(level.Path));
        return level.type == Level.LevelType.infinite
            ? Format("QuickPlay:Number", InfiniteQuickPlayCache.Instance.GetStatus().session.currentLevelCount + 1)
            : Format("PauseMenu:Level:Info", level.id);
    }

    protected override void Started() => m_Text.Text = GetText();

    private static string Format(string id, int number) => StringManager.Instance.GetString(id, number);
}
