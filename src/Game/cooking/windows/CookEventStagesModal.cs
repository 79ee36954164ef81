using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the stages of a cooking event and leads to the current one.</summary>
public sealed class CookEventStagesModal : PlainWindow
{
    /// <summary>The first slot stands for the time before the first stage.</summary>
    [Authored] internal CookEventStagesModalSlot[] m_StageSlots = [];
    [Authored] internal SceneObject m_OkButton = null!;

    /// <summary>In the same order as <see cref="m_Labels"/>.</summary>
    [Authored] internal string[] m_StringIds_Preview = [];
    [Authored] internal string[] m_StringIds_Active = [];

    /// <summary>Title, upper text, lower text and button text.</summary>
    [Authored] internal Label[] m_Labels = [];

    private LTEventGroup? m_EventGroup;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <param name="onComplete">Receives whether the window was opened.</param>
    public static void Open(LTEventGroup? eventGroup, Action<bool>? onComplete)
    {
        if (eventGroup is not { events.Count: > 0 })
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        SceneUtils.PushAndFill<CookEventStagesModal>(
            ScenePaths.kCookEventStagesModal,
            modal =>
            {
                modal.Populate(eventGroup);
                InvokeUtils.ProtectedInvoke(onComplete, true);
            },
            () => InvokeUtils.ProtectedInvoke(onComplete, false));
    }

    public void Populate(LTEventGroup eventGroup)
    {
        m_EventGroup = eventGroup;
        UpdateDisplay();
    }

    public void UpdateDisplay()
    {
        if (m_EventGroup is not { } group)
            return;
        m_OkButton.IsActive = PopulateStageSlots(Now, group);
        PopulateLabels(Now, group);
    }

    /// <returns>Whether a stage is running.</returns>
    public bool PopulateStageSlots(DateTime now, LTEventGroup group)
    {
        foreach (var (i, slot) in m_StageSlots.Index())
        {
            slot.SceneObject.IsActive = i <= group.GetMaxStageOrder();
            if (slot.SceneObject.IsActive)
                slot.Populate(group.GetEventStageWithOrder(Math.Max(i, LTEventGroup.kFirstEventStageOrder)), isPreviewStage: i == 0);
        }
        return group.GetActiveEventStage(now) is not null;
    }

    public void PopulateLabels(DateTime now, LTEventGroup group)
    {
        var ids = group.IsPreviewStageActive(now) ? m_StringIds_Preview : m_StringIds_Active;
        foreach (var (label, id) in m_Labels.Zip(ids))
            label.Localize(id);
    }

    public void OnOkButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        if (!m_Window.IsMoving && !m_Window.IsClosing)
            m_Window.Leave(GotoCookingLevelIntro);
    }

    /// <summary>Returns to the level intro if the player came from there, otherwise opens it.</summary>
    public void GotoCookingLevelIntro()
    {
        if (!SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kCookingLevelIntro))
            CookingUtils.LoadLevelIntro(m_EventGroup?.GetActiveEventStage(Now));
    }
}
