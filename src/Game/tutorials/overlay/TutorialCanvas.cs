using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Overlay of tutorials: Nell's speech bubble, the skip buttons and a full-screen button for "tap anywhere". It
/// persists when scenes change.
/// </summary>
public sealed class TutorialCanvas : Component
{
    public const string kTutorialCanvasPrefabName = "TutorialCanvas";

    /// <summary>Half height of the camera view at which arrows and highlights have their original size.</summary>
    private const float DefaultHalfHeight = 3.75f;

    private static readonly Colour s_Highlight = new(1, 0.92156863f, 0.015686275f);

    [Authored] internal Button SkipButton;

    /// <summary>Shown to testers only.</summary>
    [Authored] internal Button DebugSkipButton;

    [Authored] internal Button AnyTapButton;

    /// <summary>The heroine in the player's chosen outfit.</summary>
    [Authored] internal SkeletonGraphic TutorialAvatarTarget;

    [Authored] internal TutorialSpeechBubble SpeechBubble;

    /// <summary>Renders a speaker who is outside the screen.</summary>
    [Authored] internal OffscreenRenderToTexture? PimsySpeechBubbleOffscreenRender;

    /// <summary>Parent of both skip buttons.</summary>
    [Authored] internal CanvasTransform m_SkipCorner;

    /// <summary>
    /// Time before a tap anywhere closes a bubble. An earlier one may have been meant for the screen below.
    /// </summary>
    private const float SecondsToNotice = 1;

    /// <summary>Time in which a click may be the rest of a double click.</summary>
    private const float SecondsToSettle = 0.4f;

    /// <summary>True while a bubble waits until it takes clicks.</summary>
    private bool m_IsAnyTapAhead;

    private double m_BubbleTime;

    /// <summary>Zoom of the main camera relative to the usual view, which is 1.</summary>
    private static float Zoom
    {
        get
        {
            var camera = Runtime.Drawing.MainCamera;
            return camera == null ? 1 : camera.HalfHeight / DefaultHalfHeight;
        }
    }

    /// <summary>True while the player is offered a way out of a stuck tutorial.</summary>
    public bool IsAbortOffered { get; private set; }

    public bool IsSkipButtonVisible => SkipButton.SceneObject.IsActive;

    /// <summary>Draws a yellow outline around an element of the canvas.</summary>
    public static void AddHighlight(SceneObject element)
    {
        var outline = element.GetComponent<OutlineEffect>();
        if (outline == null)
            outline = element.AddComponent<OutlineEffect>();
        (outline.Colour, outline.Distance, outline.IsEnabled) = (s_Highlight, new Vector2(5), true);
    }

    public static void RemoveHighlight(SceneObject element)
    {
        var outline = element.GetComponent<OutlineEffect>();
        if (outline != null)
            outline.IsEnabled = false;
    }

    public void SetSkipButtonVisible(bool isVisible) => SkipButton.SceneObject.IsActive = isVisible;

    public void SetDebugSkipButtonVisible(bool isVisible)
    {
        if (CheatsController.Instance.Enabled)
            DebugSkipButton.SceneObject.IsActive = isVisible;
    }

    /// <summary>Shows the button that aborts a stuck tutorial which cannot be skipped otherwise.</summary>
    public void SetAbortSkipButtonVisible(bool isVisible)
    {
        if (IsAbortOffered == isVisible)
            return;
        IsAbortOffered = isVisible;
        if (!isVisible)
            SpeechBubble.Hide();
        else if (!SpeechBubble.IsVisible)
        {
            TutorialManager.Instance.ShowTutorialText(
                StringManager.Instance.GetString("Tutorials:stuckMessage"), "", hasNextButton: false,
                anchor: new Vector2(0, 0.5f), screenPosition: new Vector2(0, 0.17f), onComplete: null);
        }
        SetSkipButtonVisible(isVisible);
    }

    /// <summary>Returns whether a tap is meant for a bubble that waits for one, and not for what lies behind.</summary>
    internal bool TakesTapAt(Vector2 place) => TutorialManager.Instance.WaitsForAnyTap
        && Runtime.Clock.RealTime - m_BubbleTime > SecondsToSettle && SpeechBubble.Covers(place);

    /// <summary>Makes the next tap count wherever it is.</summary>
    public void EnableAnyTap(bool enabled)
    {
        TakeAnyTap(false);
        if (!enabled)
            return;
        (m_BubbleTime, m_IsAnyTapAhead) = (Runtime.Clock.RealTime, true);
    }

    public void InitializeTutorialAvatar()
    {
        TutorialAvatarTarget.Initialise(overwrite: false);
        var clothes = TutorialAvatarTarget.GetComponent<ManualAvatarEquipsComponent>();
        if (clothes != null)
            clothes.Initialize();
        // The closet may be open, whose figure goes on trying things.
        AvatarEquipManager.Instance.DressOther(TutorialAvatarTarget.SceneObject);
    }

    /// <summary>Keeps the rendered speaker in proportion to the bubble when the main camera zooms.</summary>
    public void UpdatePimsySpeechBubbleScale()
    {
        if (PimsySpeechBubbleOffscreenRender == null)
            return;
        var camera = PimsySpeechBubbleOffscreenRender.Camera;
        if (camera != null)
            camera.HalfHeight = Zoom * PimsySpeechBubbleOffscreenRender.TargetCameraSize;
    }

    /// <summary>Keeps the screen size of an element in the world constant.</summary>
    public void ScaleElementForMainCameraOrthoSize(SceneObject tutorialElement) =>
        tutorialElement.Transform.LocalScale = new Vector3(Zoom, Zoom, 1);

    public void OnSkipTutorialButtonClicked() => TutorialManager.Instance.SkipActiveTutorial();

    public void OnAnyTapButtonClicked() => TutorialManager.Instance.OnAnyTap();

    protected override void Created()
    {
        Runtime.Scenes.MakeSurvivor(SceneObject);
        if (!CheatsController.Instance.Enabled)
            DebugSkipButton.SceneObject.IsActive = false;
        SetSkipButtonVisible(false);
        EnableAnyTap(false);
        InitializeTutorialAvatar();
        SceneManager.Instance.OnStackModified += PlaceSkipButtons;
        PlaceSkipButtons();
    }

    /// <summary>
    /// An early click counts too, unless a button below has used it. In a shift it was meant for the game, except on the
    /// bubble.
    /// </summary>
    protected override void Frame()
    {
        if (!m_IsAnyTapAhead)
            return;
        var seconds = Runtime.Clock.RealTime - m_BubbleTime;
        // The button would miss the end of a click that has begun before.
        if (seconds >= SecondsToNotice && Runtime.Input.Touches.Length == 0)
        {
            TakeAnyTap(true);
            return;
        }
        var isInShift = SceneManager.Instance.GameplayInProgress;
        if (seconds <= SecondsToSettle || isInShift && !TakesTapAt(Runtime.Input.Pointer.Position))
            return;
        if (!isInShift && !SpeechBubble.IsAnyTapTextVisible)
            SpeechBubble.ShowAnyTapText();
        if (Runtime.Input.Touches is [{ Phase: TouchPhase.Ended, IsFromWheel: false }])
            OnAnyTapButtonClicked();
    }

    protected override void Destroyed()
    {
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnStackModified -= PlaceSkipButtons;
    }

    private void TakeAnyTap(bool isTaken)
    {
        m_IsAnyTapAhead = false;
        if (AnyTapButton == null)
            return;
        AnyTapButton.IsInteractable = isTaken;
        AnyTapButton.GetComponent<CanvasElement>()!.TakesRays = isTaken;
        // The hint promises that a tap counts.
        if (isTaken && !SpeechBubble.IsAnyTapTextVisible)
            SpeechBubble.ShowAnyTapText();
        else if (!isTaken)
            SpeechBubble.HideAnyTapText();
    }

    private void PlaceSkipButtons()
    {
        var scenes = SceneManager.Instance;
        ScreenSign? sign = null;
        var top = scenes.GetTopLoadedSceneIndex();
        for (var index = top; index >= 0 && sign == null; index--)
        {
            if (scenes.GetSceneAtIndex(index) is { IsLoaded: true } scene)
                sign = SceneUtils.GetComponentInScene<ScreenSign>(scene);
            if (index < top && sign != null && sign.m_IsOnlyOnTop)
                sign = null;
        }
        m_SkipCorner.AnchoredPosition = sign == null ? Vector2.Zero : sign.m_SkipWay;
    }
}
