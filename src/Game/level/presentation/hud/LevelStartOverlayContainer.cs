/*
 * Takes the banner from its setup to the start of the level. Created fills in the texts and hides
 * the object until LevelStartOverlay activates it and calls StartIntro. StartOutro plays the
 * closing clip, whose end leads to OutroDone, and that either ends the banner or first asks for
 * the new item's window. Both ways finish in EndLevelOverlay, which raises OnEnded. DidFinish is
 * already true before that, even while the window is awaited.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Banner before a level. It shows how long the shift lasts, and the next goal.</summary>
public sealed partial class LevelStartOverlayContainer : Component
{
    public const string kIntroClip = "level_start_overlay_intro";

    /// <summary>Closing animation. It calls <see cref="OutroDone"/> at its end.</summary>
    public const string kOutroClip = "level_start_overlay_outro";

    private const string Bank = "SFX_Common_Venue";
    private const string StartSound = "event:/sfx/general_gameplay/level_start_overlay_start";
    private const string FinishSound = "event:/sfx/general_gameplay/level_start_overlay_finish";

    [Authored] internal SceneObject m_DismissButton;
    [Authored] internal CanvasTransform m_Banner;
    [Authored] internal SceneObject m_BannerTimeEndCondition;
    [Authored] internal SceneObject m_BannerCustomersEndCondition;
    [Authored] internal SceneObject m_IconCountDownTime;
    [Authored] internal SceneObject m_IconCountDownCustomer;
    [Authored] internal Label m_EndConditionText_Time;
    [Authored] internal Label m_EndConditionText_Customers;
    [Authored] internal SceneObject m_BannerEvent;
    [Authored] internal Label m_TitleEvent;

    /// <summary>Hidden in levels without goals, and in the story, where the window before has just shown them.</summary>
    [Authored] internal SceneObject m_Goal;

    private bool m_OutroStarted;

    /// <summary>True while a tutorial introduces a new item first.</summary>
    private bool m_AwaitsNewItem;

    /// <summary>Raised when the level may start.</summary>
    [PerGame]
    public static partial event Action OnEnded;

    public static bool DidFinish => GameState.Of<Shared>().DidFinish;

    public bool IntroStarted { get; private set; }

    public void StartIntro()
    {
        // Set before anything can fail, since LevelStartOverlay asks for it in each frame and
        // would otherwise start the intro again.
        IntroStarted = true;
        if (!Play(kIntroClip))
            return;
        // If the bank is not loaded yet, the sound is put off until OnBankLoaded hears of it.
        if (AudioBankUtils.Instance.IsBankLoaded(Bank))
            AudioManager.Instance.PlaySound(StartSound);
        else
            AudioBankUtils.Instance.OnBankLoaded += OnBankLoaded;
    }

    /// <summary>A click beside the banner also counts for what lies there.</summary>
    public void Dismiss()
    {
        var click = Runtime.Input.Pointer.Position;
        if (!m_Banner.Covers(click))
            TapSystem.TapAt(click);
        StartOutro();
    }

    public void StartOutro()
    {
        // A second call would replay the clip and the sound, or, without an animator, run
        // OutroDone twice.
        if (m_OutroStarted)
            return;
        m_OutroStarted = true;
        SceneNodeView.SetActive(m_DismissButton, false);
        // While the banner leaves, clicks are for what lies behind it.
        var caster = SceneObject.FindAbove<UIRaycaster>();
        if (caster != null)
            caster.IsEnabled = false;
        AudioManager.Instance.PlaySound(FinishSound);
        // Without an animator no clip can call OutroDone, and the level would wait forever, so it
        // is called here.
        if (!Play(kOutroClip))
            OutroDone();
    }

    public void OutroDone()
    {
        GameState.Of<Shared>().DidFinish = true;
        // Kept in a field because OnTutorialFinished must know later whether the banner is still
        // waiting.
        m_AwaitsNewItem = TutorialState.GetStateVariableValue<bool>(TutorialState.PauseIntroForNewItemModal);
        if (m_AwaitsNewItem)
            NewItemModalShouldAppearEvent.Post();
        else
            EndLevelOverlay();
    }

    public void EndLevelOverlay()
    {
        SceneObject.IsActive = false;
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenueGameplay1);
        InvokeUtils.ProtectedInvoke(OnEndedListeners);
    }

    public void DisplayEndConditionForLevel(Level? level)
    {
        var target = EndConditionUtils.GetEndConditionTargetForLevel(level);
        // Each type other than seconds is displayed as a number of customers.
        var isTimed = EndConditionUtils.GetEndConditionTypeForLevel(level) == Level.EndConditionType.seconds;
        SceneNodeView.SetActive([m_BannerTimeEndCondition, m_IconCountDownTime], isTimed);
        SceneNodeView.SetActive([m_BannerCustomersEndCondition, m_IconCountDownCustomer], !isTimed);
        var label = isTimed ? m_EndConditionText_Time : m_EndConditionText_Customers;
        // Seconds become minutes and two-digit seconds: 150 gives 2:30, and 65 gives 1:05.
        label.Text = isTimed ? $"{target / 60}:{target % 60:D2}" : StringUtils.FormatNumber(target);
    }

    public void DisplayEventBannerForLevel(Level? level)
    {
        // Only the first win condition is looked at. The pattern also fails for a null level and
        // for an empty list, so the event banner is left as it is.
        if (level?.winConditions is not [{ type: Level.WinConditionType.ProjectPoints }, ..]
            || LTEventUtils.GetCurrentEvent() is not { } current)
            return;
        SceneNodeView.SetActive(m_BannerEvent, true);
        m_TitleEvent.Localize(current.locIdTitle);
    }

    protected override void Created()
    {
        var level = LevelSelectionController.Instance.SelectedLevel;
        SceneObject.IsActive = false;
        // The flag lives in the shared game state and not in this object, so a new banner has to
        // clear what an earlier one set.
        GameState.Of<Shared>().DidFinish = false;
        DisplayEventBannerForLevel(level);
        DisplayEndConditionForLevel(level);
        // A null level passes the story test, so HasWinConditionsForLevel alone decides then.
        SceneNodeView.SetActive(
            m_Goal, level is not { type: Level.LevelType.story } && WinConditionUtils.HasWinConditionsForLevel(level));
    }

    protected override void Enabled()
    {
        GameEventManager.AddObserver<NewItemModalDismissedEvent>(OnNewItemSeen);
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        GameEventManager.RemoveObserver<NewItemModalDismissedEvent>(OnNewItemSeen);
        // StartIntro subscribes only if the bank was missing. Removing a handler that was not
        // added does nothing, so no check is needed.
        AudioBankUtils.Instance.OnBankLoaded -= OnBankLoaded;
    }

    private void OnNewItemSeen(GameEvent gameEvent) => EndLevelOverlay();

    /// <summary>Continues if the tutorial's window never appeared.</summary>
    private void OnTutorialFinished(GameEvent gameEvent)
    {
        var scenes = SceneManager.Instance;
        // The banner must still be waiting, with no scene change under way that could yet bring
        // the window. If the window is already open, its dismissal ends the banner through
        // OnNewItemSeen.
        if (m_AwaitsNewItem && !scenes.IsTransitioning && !scenes.IsSceneLoaded(ScenePaths.kNewItemModal))
            EndLevelOverlay();
    }

    private void OnBankLoaded(string bank)
    {
        // The event names the bank that was loaded. For another one the subscription stays, so
        // that the right one is still heard.
        if (bank != Bank)
            return;
        AudioBankUtils.Instance.OnBankLoaded -= OnBankLoaded;
        AudioManager.Instance.PlaySound(StartSound);
    }

    /// <summary>
    /// Returns false if there is no animator below this object, so that callers can go on without
    /// waiting for a clip.
    /// </summary>
    private bool Play(string clip)
    {
        var animator = SceneObject.FindBelow<Animator>();
        if (animator != null)
            animator.Play(clip);
        return animator != null;
    }

    private sealed class Shared
    {
        public bool DidFinish;
    }
}
