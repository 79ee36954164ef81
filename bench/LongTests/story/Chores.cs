using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>
/// Does what players do before they leave: reads letters, raises the levels of guests, and takes all rewards that wait.
/// Without it, a save would greet its player with the marks of many days.
/// </summary>
internal sealed class Chores(GameRun run, StoryPlayer player)
{
    private const int MostClicks = 80;

    /// <summary>Seconds between two clicks, for windows to open and close.</summary>
    private const double Pause = 1;

    private NewCharacterLibrarySlot? m_Guest;
    private int m_Letters;

    public void Do()
    {
        Visit("Letters", ReadLetter);
        Visit("icon-guests", RaiseGuest);
        Visit("Quests", () => run.TryTap("Collect"));
        Visit("HudBoardButton", () => run.TryTap("Collect all"));
        Visit("HudSecretMenuButton", () => run.TryTap("Collect all"));
    }

    /// <summary>Opens a screen from the town, does what there is to do, and returns.</summary>
    private void Visit(string button, Func<bool> tryDo)
    {
        // News and conversations may still follow.
        run.Wait(Pause);
        player.PlayUntil(IsInTown);
        if (!run.TryTap(button))
            return;
        run.Wait(2 * Pause);
        player.PlayUntil(static () => Pupil.Lesson is null);
        m_Letters = 0;
        m_Guest = null;
        for (var clicks = 0; clicks < MostClicks && tryDo(); clicks++)
            run.Wait(Pause);
        player.PlayUntil(IsInTown);
    }

    /// <summary>Whether the town's buttons can be clicked. They hide during conversations.</summary>
    private bool IsInTown() => run.TopScene == ScenePaths.kMap.name && run.IsAtRest
        && !SceneManager.Instance.StoryInProgress
        && run.FindButtonsInReach().Any(static button => button.Name == "icon-gear");

    private bool ReadLetter()
    {
        if (run.TryTap("Collect"))
            return true;
        var letters = run.FindAll("Envelope");
        if (m_Letters >= letters.Count)
            return false;
        run.Tap(letters[m_Letters++]);
        return true;
    }

    /// <summary>Selects the next guest who can reach a new level, or clicks the button for it.</summary>
    private bool RaiseGuest()
    {
        if (run.TryTap("Thanks") || run.TryTap("Close card"))
            return true;
        var next = run.Host.Scenes.FindAll<NewCharacterLibrarySlot>().FirstOrDefault(static slot =>
            slot.GetConfig() is { } guest && slot.GetCharacterData() is { } data
            && CharacterDataUtils.CanLevelUpNow(data, guest));
        if (next is null)
            return false;
        var isSelected = next == m_Guest;
        m_Guest = next;
        return run.TryTap(isSelected ? "LevelUpButton" : $"horizontal_scroller_character_{next.GetConfig()!.id}_button");
    }
}
