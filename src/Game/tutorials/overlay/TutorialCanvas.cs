using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// What a tutorial draws over the game: the bubble in which Nell explains, the buttons that skip, and one over the whole
/// screen for "tap anywhere". It outlives the scenes below it.
/// </summary>
public sealed class TutorialCanvas : Component
{
    public const string kTutorialCanvasPrefabName = "TutorialCanvas";

    /// <summary>Half of the height of a view in which arrows and lights have the size that they were drawn in.</summary>
    private const float UsualHalfHeight = 3.75f;

    private static readonly Colour s_Highlight = new(1, 0.92156863f, 0.015686275f);

    [Authored] internal Button? SkipButton;

    /// <summary>For testers.</summary>
    [Authored] internal Button? DebugSkipButton;

    [Authored] internal Button? AnyTapButton;

    /// <summary>The heroine, in what the player has dressed her in.</summary>
    [Authored] internal SkeletonGraphic? TutorialAvatarTarget;

    [Authored] internal TutorialSpeechBubble? SpeechBubble;

    /// <summary>For a speaker who is filmed elsewhere.</summary>
    [Authored] internal OffscreenRenderToTexture? PimsySpeechBubbleOffscreenRender;

    /// <summary>Holds both of these buttons.</summary>
    [Authored] internal CanvasTransform? m_SkipCorner;

    /// <summary>A way out of a tutorial that has been stuck is on offer.</summary>
    private bool m_AbortShown;

    /// <summary>The size of the main camera's picture, where 1 is the usual one.</summary>
    private static float Zoom
    {
        get
        {
            var camera = Runtime.Drawing.MainCamera;
            return camera == null ? 1 : camera.HalfHeight / UsualHalfHeight;
        }
    }

    public bool IsSkipButtonVisible => SkipButton != null && SkipButton.SceneObject.IsActive;

    /// <summary>Draws a yellow line around something on a canvas.</summary>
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

    public void SetSkipButtonVisible(bool isVisible)
    {
        if (SkipButton != null)
            SkipButton.SceneObject.IsActive = isVisible;
    }

    public void SetDebugSkipButtonVisible(bool isVisible)
    {
        if (DebugSkipButton != null && CheatsController.Instance.Enabled)
            DebugSkipButton.SceneObject.IsActive = isVisible;
    }

    /// <summary>The way out of a tutorial that cannot be skipped otherwise.</summary>
    public void SetAbortSkipButtonVisible(bool isVisible)
    {
        if (m_AbortShown == isVisible)
            return;
        m_AbortShown = isVisible;
        if (!isVisible)
        {
            if (SpeechBubble != null)
                SpeechBubble.Hide();
        }
        else if (SpeechBubble != null && !SpeechBubble.IsVisible)
        {
            TutorialManager.Instance.ShowTutorialText(
                StringManager.Instance.GetString("Tutorials:stuckMessage"), "", hasNextButton: false,
                anchor: new Vector2(0, 0.5f), screenPosition: new Vector2(0, 0.17f), onComplete: null);
        }
        SetSkipButtonVisible(isVisible);
    }

    /// <summary>While it is on, the next tap counts wherever it goes.</summary>
    public void EnableAnyTap(bool enabled)
    {
        if (AnyTapButton != null)
        {
            AnyTapButton.IsInteractable = enabled;
            AnyTapButton.GetComponent<CanvasElement>()!.TakesRays = enabled;
        }
        if (SpeechBubble == null)
            return;
        if (enabled)
            SpeechBubble.ShowAnyTapText();
        else
            SpeechBubble.HideAnyTapText();
    }

    public void InitializeTutorialAvatar()
    {
        if (TutorialAvatarTarget == null)
            return;
        TutorialAvatarTarget.Initialise(overwrite: false);
        var clothes = TutorialAvatarTarget.GetComponent<ManualAvatarEquipsComponent>();
        if (clothes != null)
            clothes.Initialize();
        var wardrobe = AvatarEquipManager.Instance;
        wardrobe.SetTarget(TutorialAvatarTarget.SceneObject);
        wardrobe.TryEquipSavedOutfit();
        wardrobe.Optimize();
    }

    /// <summary>The filmed speaker stays as large as the bubble when the main camera zooms.</summary>
    public void UpdatePimsySpeechBubbleScale()
    {
        if (PimsySpeechBubbleOffscreenRender == null)
            return;
        var camera = PimsySpeechBubbleOffscreenRender.Camera;
        if (camera != null)
            camera.HalfHeight = Zoom * PimsySpeechBubbleOffscreenRender.TargetCameraSize;
    }

    /// <summary>Something among the things of the world keeps its size on the screen.</summary>
    public void ScaleElementForMainCameraOrthoSize(SceneObject tutorialElement) =>
        tutorialElement.Transform.LocalScale = new Vector3(Zoom, Zoom, 1);

    public void OnSkipTutorialButtonClicked() => TutorialManager.Instance.SkipActiveTutorial();

    public void OnAnyTapButtonClicked() => TutorialManager.Instance.OnAnyTap();

    protected override void Created()
    {
        Runtime.Scenes.MakeSurvivor(SceneObject);
        if (DebugSkipButton != null && !CheatsController.Instance.Enabled)
            DebugSkipButton.SceneObject.IsActive = false;
        SetSkipButtonVisible(false);
        EnableAnyTap(false);
        InitializeTutorialAvatar();
        SceneManager.Instance.OnStackModified += PlaceSkipButtons;
        PlaceSkipButtons();
    }

    protected override void Destroyed()
    {
        if (SceneManager.InstanceOrNull is { } scenes)
            scenes.OnStackModified -= PlaceSkipButtons;
    }

    private void PlaceSkipButtons()
    {
        if (m_SkipCorner == null)
            return;
        var scenes = SceneManager.Instance;
        ScreenSign? sign = null;
        for (var index = scenes.GetTopLoadedSceneIndex(); index >= 0 && sign == null; index--)
        {
            if (scenes.GetSceneAtIndex(index) is { IsLoaded: true } scene)
                sign = SceneUtils.GetComponentInScene<ScreenSign>(scene);
        }
        m_SkipCorner.AnchoredPosition = sign == null ? Vector2.Zero : sign.m_SkipWay;
    }
}
