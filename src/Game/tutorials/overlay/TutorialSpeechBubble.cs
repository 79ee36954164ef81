/*
 * Shows a line of tutorial text with an animated speaker, sized to the text and placed at a screen
 * position or beside a target. TryCreateSpeechBubble turns step parameters into a call of
 * TutorialManager, while the two Show overloads do the work here: Fill sets handler, text, width
 * and anchor, then the bubble is placed, then Appear reveals it. While there is a target, Frame
 * places the bubble anew at intervals, because the target or camera may move. Hide restores the
 * widths recorded in Created, which must therefore run before the first Show. The "tap anywhere"
 * hint has its own show and hide methods.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Speech bubble of tutorials. Its width fits the text, and it stands beside its subject or anywhere on the screen.
/// </summary>
public sealed class TutorialSpeechBubble : Component
{
    // Canvas units.
    private const float s_MinSpeechBubbleTextWidth = 300;
    private const float s_MaxSpeechBubbleTextWidth = 500;
    private const float RoomBesideText = 20;

    /// <summary>Preferred number of text lines, as long as the bubble can be wide enough.</summary>
    private const float DefaultLines = 3;

    /// <summary>
    /// Played when a step names no animation, and again on Hide.
    /// </summary>
    private const string s_defaultAnimationName = "Idle1";
    private const float MaxAnyTapTextTweenScale = 1.2f;
    private const float SecondsBetweenChecks = 0.25f;
    private const string EpisodeCurrency = "${EPISODE_CURRENCY}";

    /// <summary>Parent of all visible parts.</summary>
    [Authored] internal SceneObject m_SpeechBubbleObjects;

    [Authored] internal CanvasTransform m_SpeechBubbleHeadBgTransform;
    [Authored] internal SkeletonGraphic m_SpeechBubbleHeadAnimation;
    [Authored] internal CanvasTransform m_SpeechBubbleTextBgTransform;
    [Authored] internal Label m_SpeechBubbleText;
    [Authored] internal SceneObject m_SpeechBubbleNextButtonObject;

    /// <summary>Hint that a tap anywhere continues.</summary>
    [Authored] internal SceneObject m_AnyTapText;

    private SceneObject? m_Target;
    private bool m_UseSmartPositioning;
    private float m_TimeSinceLastSmartPositionCheck;
    /// <summary>
    /// Both widths are read once in Created, before any text resizes the parts; read later, they
    /// would hold the size for some earlier text.
    /// </summary>
    private float m_SpeechBubbleObjectsOriginalWidth;
    private float m_SpeechBubbleTextOriginalWidth;
    /// <summary>
    /// The current half of the pulse. It must be killed before another starts, or two tweens would
    /// drive the same scale.
    /// </summary>
    private Tween? m_AnyTapTween;
    private Action? m_CompletionHandler;

    public bool IsVisible => m_SpeechBubbleObjects.IsActive;

    public bool IsAnyTapTextVisible => m_AnyTapText.IsActive;

    /// <summary>
    /// Place holds the bubble's point on the screen, while Objects is shifted against it by the
    /// anchor. Moving one leaves the other's setting intact.
    /// </summary>
    private CanvasTransform Place => (CanvasTransform)Transform;

    private CanvasTransform Objects => (CanvasTransform)m_SpeechBubbleObjects.Transform;

    /// <summary>Shows the step's text, if it has any.</summary>
    /// <param name="completionHandler">Called by the bubble's button; null hides the bubble.</param>
    /// <returns>Whether a text was shown.</returns>
    public static bool TryCreateSpeechBubble(
        IReadOnlyDictionary<string, string> speechBubbleParams, Action? completionHandler)
    {
        if (StepParams.Text(speechBubbleParams, TutorialStepSystem.SpeechBubbleTextParam) is not { Length: > 0 } said)
            return false;
        var tutorials = TutorialManager.Instance;
        var text = FindText(said, StepParams.Text(speechBubbleParams, TutorialStepSystem.SpeechBubbleTextInsertParam));
        var animation = StepParams.Text(speechBubbleParams, TutorialStepSystem.SpeechBubbleAnimationParam) ?? "";
        // Only the exact text "1" shows the button.
        var hasNext = StepParams.Text(speechBubbleParams, TutorialStepSystem.SpeechBubbleShowNextButtonParam) == "1";
        var anchor = StepParams.Pair(
            speechBubbleParams, TutorialStepSystem.SpeechBubbleAnchorParam, new Vector2(0.5f));
        var target = tutorials.GetRegisteredObjectByName(
            StepParams.Text(speechBubbleParams, TutorialStepSystem.SpeechBubbleEntityParam));
        // NaN marks a missing position, since 0 is a valid coordinate. It equals nothing, not even
        // itself, hence the IsNaN test.
        var nowhere = new Vector2(float.NaN);
        var place = StepParams.Pair(speechBubbleParams, TutorialStepSystem.SpeechBubblePositionParam, nowhere);
        // A target wins over a position. With neither, the null target leaves the bubble where it
        // is.
        if (target != null || float.IsNaN(place.X))
            tutorials.ShowTutorialText(text, animation, hasNext, anchor, target, completionHandler);
        else
            tutorials.ShowTutorialText(text, animation, hasNext, anchor, place, completionHandler);
        return true;
    }

    /// <summary>Shows the bubble beside the target, or at its current position.</summary>
    /// <param name="anchor">Point of the bubble that is placed at the position, relative to its lower left corner (0 to
    /// 1).</param>
    public void Show(
        string text, string headAnimation, bool hasNextButton, Vector2 anchor, SceneObject? target, Action? onComplete)
    {
        // Fill comes first because the placement below depends on the width that the text gives
        // the bubble.
        Fill(text, headAnimation, anchor, onComplete);
        m_Target = target;
        if (target != null)
        {
            m_UseSmartPositioning = true;
            // Places the bubble at once; otherwise it would appear at its old place until the next
            // check in Frame.
            SmartPositioningUpdate();
        }
        Appear(hasNextButton);
    }

    /// <param name="anchorInParent">Position on the screen, from 0 to 1.</param>
    public void Show(
        string text, string headAnimation, bool hasNextButton, Vector2 anchor, Vector2 anchorInParent,
        Action? onComplete)
    {
        Fill(text, headAnimation, anchor, onComplete);
        // Without this, Frame would soon pull the bubble back to the previous target.
        ForgetTarget();
        AnchorToParent(anchorInParent);
        Appear(hasNextButton);
        AudioManager.Instance.PlaySound("event:/sfx/tutorials/tutorial_text_bubble_pop");
    }

    public void Hide()
    {
        // The handler is dropped without being called, so hiding a bubble does not complete its
        // step.
        m_CompletionHandler = null;
        m_SpeechBubbleText.Text = "";
        AnchorToParent(new Vector2(0.5f));
        ForgetTarget();
        PlayHead(s_defaultAnimationName);
        m_SpeechBubbleTextBgTransform.SetSize(Axis.Horizontal, m_SpeechBubbleTextOriginalWidth);
        m_SpeechBubbleText.Transform.SetSize(Axis.Horizontal, m_SpeechBubbleTextOriginalWidth);
        Objects.SetSize(Axis.Horizontal, m_SpeechBubbleObjectsOriginalWidth);
        SceneNodeView.SetActive(m_SpeechBubbleNextButtonObject, false);
        m_SpeechBubbleObjects.IsActive = false;
    }

    /// <summary>Returns whether a place on the screen is on the bubble, its speaker or its hint.</summary>
    public bool Covers(Vector2 place) =>
        IsVisible && (Objects.Covers(place) || ((CanvasTransform)m_AnyTapText.Transform).Covers(place));

    /// <summary>Shows the "tap anywhere" hint, which pulses beside the end of the text.</summary>
    public void ShowAnyTapText()
    {
        m_AnyTapTween?.Kill();
        m_AnyTapTween = null;
        m_AnyTapText.IsActive = true;
        var (place, text) = (m_AnyTapText.Transform, m_SpeechBubbleText.Transform);
        // Full size again before measuring and pulsing, so that the first tween grows the hint.
        place.LocalScale = Vector3.One;
        // Converts the label's right edge from its own space through the world into that of
        // Objects, because the text's width differs from bubble to bubble.
        var end = Objects.FromWorld(text.ToWorld(new Vector3(text.Rect.Max.X, 0, 0))).X;
        place.LocalPosition = place.LocalPosition with { X = end };
        DoAnyTapTextTween();
    }

    public void HideAnyTapText()
    {
        // Killed before the scale is reset, or the tween would go on changing it.
        m_AnyTapTween?.Kill();
        m_AnyTapTween = null;
        m_AnyTapText.Transform.LocalScale = Vector3.One;
        m_AnyTapText.IsActive = false;
    }

    public void OnSpeechBubbleNextButton()
    {
        // The handler stays set after the call, so closing the bubble is its own task, and a
        // further click calls it again until Hide or the next Fill replaces it.
        if (m_CompletionHandler is { } complete)
            complete();
        else
            Hide();
    }

    protected override void Created()
    {
        m_SpeechBubbleObjectsOriginalWidth = Objects.Size.X;
        m_SpeechBubbleTextOriginalWidth = m_SpeechBubbleText.Transform.Size.X;
    }

    protected override void Frame()
    {
        if (m_UseSmartPositioning)
        {
            m_TimeSinceLastSmartPositionCheck += Runtime.Clock.FrameTime;
            // Checking at intervals saves work, but the bubble follows a moving target in steps.
            if (m_TimeSinceLastSmartPositionCheck > SecondsBetweenChecks)
            {
                SmartPositioningUpdate();
                m_TimeSinceLastSmartPositionCheck = 0;
            }
        }
        var canvas = TutorialManager.Instance.TutorialCanvas;
        if (IsVisible && canvas != null)
            canvas.UpdatePimsySpeechBubbleScale();
    }

    /// <param name="said">Text id, or the text itself.</param>
    /// <param name="inserts">Comma-separated values or text ids to insert.</param>
    private static string FindText(string said, string? inserts)
    {
        var strings = StringManager.Instance;
        // Text that is no known id is returned as it is, without inserts or currency name.
        if (!strings.HasString(said))
            return said;
        // Inserts are split at every comma and not trimmed, so a value cannot contain a comma, and
        // a space after one becomes part of the next value.
        var text = inserts is null
            ? strings.GetString(said)
            : strings.GetString(said, Array.ConvertAll(
                inserts.Split(','), insert => strings.HasString(insert) ? strings.GetString(insert) : insert));
        // Replaced last, so an inserted string may contain the placeholder too.
        return text.Contains(EpisodeCurrency)
            ? text.Replace(EpisodeCurrency, strings.GetStringOrEmpty(CurrencyUtils.GetActiveEpisodeCurrency()?.name))
            : text;
    }

    private void Fill(string text, string headAnimation, Vector2 anchor, Action? onComplete)
    {
        m_CompletionHandler = onComplete;
        // The order matters: the anchor's shift is computed from the bubble's new size. An empty
        // animation name falls back to the default, but null would throw.
        SetTextAndBubbleSize(text);
        SetToPositionAnchor(anchor);
        PlayHead(headAnimation.Length > 0 ? headAnimation : s_defaultAnimationName);
    }

    private void Appear(bool hasNextButton)
    {
        SceneNodeView.SetActive(m_SpeechBubbleNextButtonObject, hasNextButton);
        SceneNodeView.SetActive(m_SpeechBubbleObjects, true);
    }

    private void ForgetTarget()
    {
        m_Target = null;
        m_UseSmartPositioning = false;
        m_TimeSinceLastSmartPositionCheck = 0;
    }

    private void PlayHead(string animation) =>
        SkeletonUtils.SetAnimationName(m_SpeechBubbleHeadAnimation, animation, isLooped: true);

    private static float Measure(Label label)
    {
        try
        {
            return label.GetLayoutSize(Axis.Horizontal).Preferred;
        }
        catch (Exception exception)
        {
            DebugUtils.LogError(
                "Failed to get preferred values. Was the text null or containing unexpected characters?",
                unrepeatedDetails: $"Text: <{label.Text}>", forwardedException: exception);
            // Zero is clamped to the minimum width by the caller, so the bubble still appears.
            return 0;
        }
    }

    private void SetTextAndBubbleSize(string? text)
    {
        if (text is null)
        {
            DebugUtils.LogError(
                "Expected caller to define text. Setting empty text.", unrepeatedDetails: $"Text: <{text}>");
        }
        var label = m_SpeechBubbleText;
        label.Text = text ?? "";
        // A preferred width of 1200 gives 1200 / 3 = 400. One of 600 gives 200, raised to 300, so
        // the text takes about two lines; one of 2400 gives 800, cut to 500, so it takes about
        // five.
        var width = Math.Clamp(Measure(label) / DefaultLines, s_MinSpeechBubbleTextWidth, s_MaxSpeechBubbleTextWidth);
        m_SpeechBubbleTextBgTransform.SetSize(Axis.Horizontal, width);
        label.Transform.SetSize(Axis.Horizontal, width + RoomBesideText);
        // Keeps the original difference between bubble and text width: if they were 700 and 420, a
        // width of 400 gives 700 - 420 + 400 = 680.
        Objects.SetSize(
            Axis.Horizontal, m_SpeechBubbleObjectsOriginalWidth - m_SpeechBubbleTextOriginalWidth + width);
    }

    private void SetToPositionAnchor(Vector2 anchor)
    {
        // Shifts the bubble so that its anchor point lies on the root. For anchor (0, 0.5) and
        // size 600 by 200 the shift is (300, 0), which puts the middle of the left edge there;
        // (0.5, 0.5) gives no shift.
        var way = (new Vector2(0.5f) - anchor) * Objects.Size;
        Objects.LocalPosition = new Vector3(way, Objects.LocalPosition.Z);
    }

    private void AnchorToParent(Vector2 anchorInParent)
    {
        // Equal anchors tie the bubble to one point of its parent instead of stretching it between
        // two.
        Place.AnchorMin = Place.AnchorMax = anchorInParent;
        Place.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>
    /// Places the bubble above targets in the lower half of the screen and below all others, with the speaker on top of
    /// it.
    /// </summary>
    private void SmartPositioningUpdate()
    {
        const float rightEdge = 0.95f, way = 0.25f;
        if (m_Target == null)
            return;
        var (screen, target) = (Runtime.Display.Size, TutorialPointers.ScreenPointOf(m_Target));
        var canvas = SceneObject.FindAbove<Canvas>();
        var factor = canvas == null ? 1 : canvas.ScaleFactor;
        // Sizes are in canvas units and the target's point is in pixels, so the scale factor
        // converts them before they are combined.
        var head = m_SpeechBubbleHeadBgTransform.Size.X * factor;
        var half = Objects.Size.X / 2 * factor;
        // Aims to put the left edge one head's width left of the target, within the screen. With a
        // width of 1920, half 300, head 150 and target 1700, the wish is 1850 and the right limit
        // 1824 - 300 = 1524, which wins. The left limit is applied last, so it prevails if the
        // bubble is too wide for both.
        var x = Math.Max(Math.Min(target.X + half - head, rightEdge * screen.Width - half), half);
        // On a screen 1080 high, a target at 300 puts the bubble at 300 + 270 = 570. One exactly
        // in the middle, at 540, counts as upper half and gives 270.
        var y = target.Y + way * screen.Height * (target.Y < screen.Height / 2 ? 1 : -1);
        Transform.Position = new Vector3(x, y, 0);
    }

    private void DoAnyTapTextTween()
    {
        var place = m_AnyTapText.Transform;
        // Each end starts the opposite half, from 1 to 1.2 and back, until the tween is killed.
        // The field is renewed every time so that Kill reaches the running one.
        m_AnyTapTween = place
            .TweenScale(place.LocalScale.X > 1 ? 1 : MaxAnyTapTextTweenScale, 1)
            .OnEnd(DoAnyTapTextTween);
    }
}
