/*
 * Builds the templates of three kinds of bubble and adds them to the bundle. The message bubble
 * and the tooltip share Make, which lays out the body and its tip, and AddAnimator, which stores
 * their clips; these clips scale only the body, and the tip follows as its child. The hover hint
 * has a canvas of its own and is built without either helper, with its tip beside the bubble
 * instead of inside it.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Explanatory bubbles that the game copies to where they are needed. Their origin is the tip.</summary>
internal sealed class BubbleTemplates(BundleDraft bundle, Artwork art)
{
    private const float Width = 330;

    /// <summary>Distance from the explained thing to the lower edge of the bubble.</summary>
    private const float Lift = 46;

    /// <summary>
    /// First state added to both animators, where the body has scale 0.
    /// </summary>
    private const string Hidden = "Hidden";

    public SceneObject AddBubble()
    {
        var (root, words, tip) = Make("MessageBubble");
        var bubble = root.Object.AddComponent<MessageBubble>();
        (bubble.m_Bubble, bubble.m_Tip) = (words.Transform, tip);
        bubble.m_Message = words.Paragraph("", TextStyle.Body);
        root.Object.AddComponent<MessageBubbleDisplayed>();
        // ShowBubble runs into the displayed state by itself when it ends, and that state loops.
        // Hiding has no such link, so HideBubble ends at scale 0 and stays the last state unless
        // something else plays another.
        bubble.m_Animator = AddAnimator(root, new AnimatorData()
            .AddState(Hidden, Gone(root, words))
            .AddState("ShowBubble", Coming(root, words))
            .AddState(MessageBubbleDisplayed.State, There(root, words), loops: true)
            .AddState("HideBubble", Going(root, words))
            .AtEnd("ShowBubble", MessageBubbleDisplayed.State));
        return bundle.Add("Prefabs/MessageBubble", root.Object);
    }

    public SceneObject AddTooltip()
    {
        var (root, words, tip) = Make("Tooltip");
        var tooltip = root.Object.AddComponent<Tooltip>();
        (tooltip.m_Bubble, tooltip.m_Tip) = (words.Transform, tip);
        tooltip.m_DismissButton = words.Layer("Dismiss").AsButton();
        // Takes the dismiss layer out of the column that Make sets up, so that it neither takes up
        // room nor pushes the text down.
        tooltip.m_DismissButton.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        tooltip.m_Label = words.Paragraph("", TextStyle.Body);
        tooltip.m_Animator = AddAnimator(root, new AnimatorData()
            .AddState(Hidden, Gone(root, words))
            .AddState("Tooltip_Display", Coming(root, words))
            .AddState("Tooltip_Dismiss", Going(root, words)));
        return bundle.Add("Prefabs/Tooltip", root.Object);
    }

    /// <summary>Adds the bubble of all <see cref="HoverHint"/>s, with its canvas.</summary>
    public void AddHoverHint()
    {
        const float reach = 18;
        var screen = Pane.Overlay("HoverHint", art);
        // One below the highest possible order, which leaves a single value for something that
        // must lie above the hints.
        screen.Object.GetComponent<Canvas>()!.SortingOrder = int.MaxValue - 1;
        var shown = screen.Object.AddComponent<HoverHintBubble>();
        shown.m_All = screen.Object.AddComponent<CanvasGroup>();
        var bubble = screen.Middle("Bubble", 300, 50);
        bubble.Fill("bubble");
        shown.m_Label = bubble.Write("", TextStyle.Body.Centred);
        shown.m_Label.Block.HasEvenLines = true;
        // Anchors at opposite corners with no offset and no extra size make the label exactly as
        // large as the bubble, whatever size the bubble is given later.
        var room = shown.m_Label.Transform;
        (room.AnchorMin, room.AnchorMax) = (Vector2.Zero, Vector2.One);
        room.AnchoredPosition = room.SizeDelta = Vector2.Zero;
        var tip = screen.Picture("bubble-tip", 0, 0).Transform;
        tip.AnchorMin = tip.AnchorMax = new Vector2(0.5f);
        (shown.m_Bubble, shown.m_Tip, shown.m_Reach) = (bubble.Transform, tip, reach * Pane.Unit);
        bundle.Add("Prefabs/HoverHint", screen.Object);
    }

    /// <summary>
    /// The clips are drafted from the root, which carries the animator, but scale the body. The
    /// single key is at time 0, so the length is given to Finish.
    /// </summary>
    private static AnimationClip Gone(Pane root, Pane words) =>
        new ClipDraft(root.Object).Scale(words.Object, (0, 0)).Finish(100);

    /// <summary>
    /// Overshoots: the body grows from 0 to 1.06 at 150 and settles at 1 at 220.
    /// </summary>
    private static AnimationClip Coming(Pane root, Pane words) =>
        new ClipDraft(root.Object).Scale(words.Object, (0, 0), (150, 1.06f), (220, 1)).Finish();

    private static AnimationClip There(Pane root, Pane words) =>
        new ClipDraft(root.Object).Scale(words.Object, (0, 1)).Finish(100);

    private static AnimationClip Going(Pane root, Pane words) =>
        new ClipDraft(root.Object).Scale(words.Object, (0, 1), (140, 0)).Finish();

    /// <summary>
    /// The clips are stored under the root's name, for example MessageBubble_clips, so two
    /// templates in one bundle need different names.
    /// </summary>
    private Animator AddAnimator(Pane root, AnimatorData clips)
    {
        var animator = root.Object.AddComponent<Animator>();
        animator.Data = bundle.Add($"{root.Object.Name}_clips", clips);
        return animator;
    }

    /// <summary>Grows upwards from the tip with its text.</summary>
    private (Pane Root, Pane Words, CanvasTransform Tip) Make(string name)
    {
        var root = Pane.Template(name, art, 0, 0);
        // The rectangle runs from -165 to 165, centred on the origin. With the pivot at the middle
        // of the lower edge, the body grows upwards when its text needs more height and also
        // scales from there.
        var words = root.Part("Bubble", new Rect(-Width / 2, 0, Width, 60));
        (words.Transform.Pivot, words.Transform.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(0, Lift) * Pane.Unit);
        // Starts at scale 0 like the hidden state, so that a fresh copy isn't seen before its
        // animator runs.
        words.Transform.LocalScale = new Vector3(0, 0, 1);
        words.Fill("bubble");
        var tip = words.Picture("bubble-tip", 0, 0).Transform;
        tip.AnchorMin = tip.AnchorMax = new Vector2(0.5f, 0);
        tip.AnchoredPosition = Vector2.Zero;
        words.Column(top: 13, side: 20, bottom: 15, gap: 0);
        return (root, words, tip);
    }
}
