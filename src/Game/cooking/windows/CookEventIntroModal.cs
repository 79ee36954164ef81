/*
 * Presents a cooking event instance in the style of its venue, with a countdown to its end. Show
 * turns down invalid instances and other event types, otherwise pushes the scene and calls
 * Populate, which also marks the instance as viewed. Frame then updates the timer and closes the
 * window when the event has ended. The action button, closing and destruction all lead to
 * RunDoneAction, which runs a pending action only once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Announces a new stage of the cooking event, once per stage.</summary>
public sealed class CookEventIntroModal : PlainWindow
{
    [Authored] internal Image m_ModalContainer = null!;
    [Authored] internal Label m_TitleText = null!;
    [Authored] internal Label m_BodyText = null!;
    [Authored] internal SceneObject m_TimerContainer = null!;
    [Authored] internal Label m_TimerText = null!;
    [Authored] internal AsyncImageLAF m_EventImage = null!;
    [Authored] internal VenueModalStyle[] m_VenueModalStyles = [];

    private LTEventInstance? m_EventInstance;
    /// <summary>
    /// Last second written to the label, so the text is rebuilt only when it changes. The initial
    /// -1 equals no second that is shown.
    /// </summary>
    private int m_DisplayedTimeInSeconds = -1;
    private Action? m_OnDoneAction;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <param name="onDone">Called when the window is open or could not be opened.</param>
    public static void Show(LTEventInstance? cookEventInst, Action? onDone)
    {
        if (!LTEventInstance.IsValid(cookEventInst)
            || !LTEventUtils.IsEventInstanceOfType(LTEventType.cooking, cookEventInst!))
        {
            // Runs although nothing opens, since a caller waiting for it would otherwise never
            // continue.
            InvokeUtils.ProtectedInvoke(onDone);
            return;
        }
        SceneUtils.PushAndFill<CookEventIntroModal>(
            ScenePaths.kCookEventIntroModal,
            modal =>
            {
                // Null is passed because onDone already runs on opening; handing it over would run
                // it again on closing.
                modal.Populate(cookEventInst!, null);
                InvokeUtils.ProtectedInvoke(onDone);
            },
            () => InvokeUtils.ProtectedInvoke(onDone));
    }

    public void Populate(LTEventInstance eventInst, Action? onDoneAction)
    {
        (m_EventInstance, m_OnDoneAction) = (eventInst, onDoneAction);
        var venueId = eventInst.chapterPath.venueId;
        // A venue without a style is only logged: the window keeps its authored look, and the
        // timer and the viewed mark are still set.
        if (Array.Find(m_VenueModalStyles, style => style.venueId == venueId) is { } style)
            Apply(style);
        else
            DebugUtils.LogError($"CookEventIntroModal: no modal style defined for venue '{venueId}'!", maxRepetitions: 1);
        ShowTimeLeft();
        ViewedItemManager.Instance.MarkViewed(
            ViewedItemType_IntId.CookEventInstance_Intro, eventInst.instanceId, true);
    }

    public void OnActionButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        // A second tap while the window leaves could wrap the action again and load the level
        // intro twice.
        if (m_Window.IsMoving || m_Window.IsClosing)
            return;
        // Held in a local because the field is overwritten on the next line and cleared before the
        // lambda runs. The earlier action follows when LoadLevelIntro reports back.
        var before = m_OnDoneAction;
        m_OnDoneAction = () => CookingUtils.LoadLevelIntro(m_EventInstance, _ => InvokeUtils.ProtectedInvoke(before));
        m_Window.Leave(RunDoneAction);
    }

    public override void OnClosePressed() => Leave(RunDoneAction);

    protected override void Started() => AudioManager.Instance.PlaySound("event:/sfx/store/piggy_bank_sequence_intro");

    protected override void Frame()
    {
        if (m_EventInstance is not { } instance || m_Window.IsClosing)
            return;
        ShowTimeLeft();
        if (instance.HasEnded(Now))
            OnClosePressed();
    }

    /// <summary>
    /// Covers a window that is removed without Leave. After a normal leave the field is already
    /// null, so nothing runs twice.
    /// </summary>
    protected override void Destroyed() => RunDoneAction();

    private void Apply(VenueModalStyle style)
    {
        if (style.panelSprite != null)
            m_ModalContainer.Sprite = style.panelSprite;
        // Alpha is set to 1, so the transparency of the style's colour has no effect.
        if (style.applyColor)
            m_ModalContainer.Colour = style.modalColor.WithAlpha(1);
        m_TitleText.Localize(style.titleLocId);
        m_BodyText.Localize(style.descLocId);
        m_EventImage.SetSpriteAsync(style.eventImage);
    }

    private void ShowTimeLeft()
    {
        // Rounded up, so 0.3 s left still shows as 1 and the timer disappears only at zero.
        var seconds = (int)Math.Ceiling(m_EventInstance!.GetTimeLeft(Now));
        GameObjectUtils.LazySetActive(m_TimerContainer, seconds >= 1);
        if (seconds < 1 || seconds == m_DisplayedTimeInSeconds)
            return;
        m_DisplayedTimeInSeconds = seconds;
        m_TimerText.Text = LTEventUtils.DescribeTimeLeft(seconds, "cook_event:stages:ends");
    }

    private void RunDoneAction()
    {
        var action = m_OnDoneAction;
        // Cleared before the call, so that an action which destroys this window does not run again
        // through Destroyed.
        m_OnDoneAction = null;
        InvokeUtils.ProtectedInvoke(action);
    }

    /// <summary>Style of the window for one kitchen.</summary>
    internal sealed class VenueModalStyle
    {
        public int venueId;
        public Colour modalColor;
        public string titleLocId = "";
        public string descLocId = "";
        public AssetPath eventImage;
        public Sprite? panelSprite;
        public bool applyColor;
    }
}
