/*
 * Describes a chosen level in a label and can open its intro scene. Construction starts a refresh
 * of the limited time events, whose callback fills the status label. NavigateToMapThenIntro keeps
 * the selection and scene path in fields, because the jump to the map ends in a callback.
 * TrySelectLevel then passes the level and its event to LevelSelectionController and requests the
 * level's init before it pushes the scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Describes a level selected by a developer, and opens its intro.</summary>
public sealed class CheatLevelSelector
{
    private readonly Label? m_LTEventStatusText;
    private readonly Label? m_LevelPreviewText;
    private readonly Dictionary<Level.LevelType, Action<LevelPath>>? m_LevelTypeActionMap;

    /// <summary>Level that was described or opened last.</summary>
    private LevelSelection m_Selection;

    /// <summary>
    /// Kept in a field because the scene is pushed two callbacks after NavigateToMapThenIntro chose
    /// it: arrival on the map, then a successful init.
    /// </summary>
    private AssetPath m_ScenePath;

    /// <param name="levelTypeActionMap">Replacement actions for certain level types.</param>
    public CheatLevelSelector(
        Label? ltEventStatusText, Label? levelPreviewText,
        Dictionary<Level.LevelType, Action<LevelPath>>? levelTypeActionMap = null)
    {
        (m_LTEventStatusText, m_LevelPreviewText) = (ltEventStatusText, levelPreviewText);
        m_LevelTypeActionMap = levelTypeActionMap;
        m_LTEventStatusText.Write("Requesting Limited Time Event Instances.");
        LTEventManager.Instance.RefreshEventInstances(false, SetLTEventStatusText);
    }

    private static StaticConfigController VenuesConfig => StaticConfigController.Instance;

    /// <summary>
    /// Types without an intro of their own, such as story, fall through to kLevelIntro.
    /// </summary>
    public static AssetPath GetScenePathByLevelType(Level.LevelType type) => type switch
    {
        Level.LevelType.vip => ScenePaths.kVIPLevelIntro,
        Level.LevelType.nip => ScenePaths.kNIPEventLevelSelectModal_NIP1,
        Level.LevelType.episode => ScenePaths.kEpisodeLevelIntro,
        Level.LevelType.cooking => ScenePaths.kCookingLevelIntro,
        Level.LevelType.infinite => ScenePaths.kInfiniteQuickPlayLevelIntro,
        _ => ScenePaths.kLevelIntro,
    };

    public void SetLTEventStatusText(bool wasRefreshed) =>
        m_LTEventStatusText.Write(string.Join(".\n- ", LTEventManager.Instance.GetActiveEvents()));

    public void SetLevelPreviewText(LevelSelection selection)
    {
        m_Selection = selection;
        m_LevelPreviewText.Write(FormatLevelString(selection));
    }

    public static string FormatLevelString(LevelSelection selection)
    {
        // Checked before the lookup, so that an incomplete path gets its own message instead of
        // "not found".
        if (!selection.path.IsDefined)
            return $"{selection.path} has not defined the venue, chapter, and level.";
        if (VenuesConfig.GetLevelById(selection.path) is not { } level)
            return $"{selection.path} not found in {VenuesConfig}.";
        var text = $"{level}";
        if (LTEventManager.Instance.GetSelectedEvent(selection) is { } instance)
            text += $". {instance}";
        // A locked level only gets a suffix here; nothing in this class refuses to open it.
        return LevelSelectionController.IsFiniteLevelUnlocked(selection.path) ? text : $"{text} Locked";
    }

    /// <summary>Opens the intro even if the level is locked.</summary>
    public void NavigateToMapThenIntro(LevelSelection selection)
    {
        m_Selection = selection;
        m_ScenePath = GetScenePathByLevelType(selection.type);
        m_LevelPreviewText.Write($"Opening Level Intro for {selection}.");
        // A replacement action receives just the path and takes the place of the map jump, event
        // selection and init. An empty action therefore makes its level type open nothing.
        if (m_LevelTypeActionMap?.GetValueOrDefault(selection.type) is { } action)
            InvokeUtils.ProtectedInvoke(action, selection.path);
        else
            DeepLinkHelper.NavigateToMapAndRemovePopups(TrySelectLevelIfMapNavigationSucceeded);
    }

    private void TrySelectLevelIfMapNavigationSucceeded(bool hasArrived)
    {
        // Without arrival on the map, the selection held by LevelSelectionController stays
        // untouched.
        if (hasArrived)
            TrySelectLevel();
    }

    private void TrySelectLevel()
    {
        var instance = LTEventManager.Instance.GetSelectedEvent(m_Selection);
        var selection = LevelSelectionController.Instance;
        selection.SelectLTEventInstance(instance);
        selection.CheatSelected = true;
        // Has to come before CallLevelInit, which is given SelectedLevelType from the controller
        // and not the type in m_Selection.
        selection.SelectLevelPath(m_Selection.path);
        // Pauses automatic town popups until the intro is open.
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.CheatLevelSelectorGotoLevelIntro);
        // Both outcomes lead to Unpause: success once the scene push reports back, failure at
        // once. A path without it would leave the queue paused for this source.
        LevelConfigController.Instance.CallLevelInit(
            m_Selection.path, selection.SelectedLevelType, instance,
            (_, _) => SceneManager.Instance.TryPushScene(m_ScenePath, _ => Unpause()),
            (_, _, _) => Unpause());

        void Unpause()
        {
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.CheatLevelSelectorGotoLevelIntro);
        }
    }
}
