using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets the player choose between the town on this device and the one that a code has found. Both stay on the server.
/// </summary>
public sealed class SaveFileConflict : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label currentSavefileProgress = null!;
    [Authored] internal Label otherSavefileDetails = null!;
    [Authored] internal Label otherSavefileProgress = null!;
    [Authored] internal ButtonAdv selectCurrentSaveButton = null!;
    [Authored] internal ButtonAdv selectOtherSaveButton = null!;

    /// <summary>Raised after the login that follows the choice. True when the other town was chosen.</summary>
    public static event Action<bool>? OnSaveFileSelected
    {
        add => GameState.Of<Listeners>().All += value;
        remove => GameState.Of<Listeners>().All -= value;
    }

    /// <param name="syncId">Code that led to the other town, or empty.</param>
    public static void Show(PlayerData current, PlayerData other, string syncId) =>
        SceneManager.Instance.ForcePushScene(
            ScenePaths.kSavefileConflictModal, scene => scene.Find<SaveFileConflict>()!.Populate(current, other, syncId));

    public void Populate(PlayerData player1, PlayerData player2, string syncId)
    {
        currentSavefileProgress.Text = StringManager.Instance.GetString("SaveFileConflict:ConflictString")
            .Replace("${PROGRESS}", GetPlayerProgress(player1, lineBreaks: false));
        otherSavefileDetails.Text = GetPlayerDetails(player2);
        otherSavefileProgress.Text = GetPlayerProgress(player2, lineBreaks: true);
        LocalSaveManager.Instance.SetPlayerConflictInProgress(true);
        selectCurrentSaveButton.onTapped.Add(() => SelectSaveFile(false, player1.Id, ""));
        selectOtherSaveButton.onTapped.Add(() => SelectSaveFile(true, player2.Id, syncId));
    }

    /// <summary>Keeps the current town.</summary>
    public void OnBackPressed() => selectCurrentSaveButton.onTapped.Raise();

    public void SelectSaveFile(bool useNewPlayer, string playerId, string syncId)
    {
        if (m_Window.IsClosing)
            return;
        selectCurrentSaveButton.IsInteractable = selectOtherSaveButton.IsInteractable = false;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        LocalSaveManager.Instance.SetPlayerConflictInProgress(false);
        // With a code, the login response contains the player id. The current one is kept until then, in case it fails.
        if (syncId.Length == 0)
            LocalSaveManager.Instance.SetPlayerId(playerId);
        m_Window.Leave();
        PlayerHttpController.Instance.RequestLogin(
            (_, _, _, _) => InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().All, useNewPlayer),
            syncId,
            forceSyncId: syncId.Length > 0);
    }

    /// <summary>Returns the last venue and the story progress in it.</summary>
    public static string GetPlayerProgress(PlayerData player, bool lineBreaks)
    {
        var (venue, chapter, level) = (0, 0, 0);
        foreach (var (id, progress) in player.VenueProgressMap)
        {
            var last = id > venue ? progress.chapters.Values.LastOrDefault(reached => IsOfStory(id, reached.id)) : null;
            if (last is { id: > 0 })
                (venue, chapter, level) = (id, last.id, last.furthestLevelUnlocked);
        }
        var number = venue == 0 ? 0 : StaticConfigController.Instance.GetCumulativeChapterNumber(venue, chapter);
        return StringManager.Instance
            .GetString($"SaveFileConflict:PlayerProgress:{(lineBreaks ? "NewLines" : "Spaces")}")
            .Replace("${CHAPTER}", $"{number}").Replace("${LEVEL}", $"{level}");
    }

    public static string GetPlayerDetails(PlayerData player) =>
        StringManager.Instance.GetString("SaveFileConflict:CreatedAt")
            .Replace("${USERNAME}", player.UserName)
            .Replace("${DATE}", TimeFormatUtils.FormatDate(player.CreatedAt));

    private static bool IsOfStory(int venueId, int chapterId) =>
        StaticConfigController.Instance.GetChapterByPath(new ChapterPath(venueId, chapterId)) is { type: ChapterType.Story };

    private sealed class Listeners
    {
        public Action<bool>? All;
    }
}
