/*
 * Looks up an element and a scroll view by their registered names and scrolls the view to the
 * element. By default ScrollRectUtils does the tween, while "useNormalized" selects the horizontal
 * scrolling implemented here. The step finishes right after the scroll has begun, or without one
 * if either object is missing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Scrolls a list to an element. The tutorial does not wait for it.</summary>
public sealed class AutoScrollScrollRectToElementTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<AutoScrollScrollRectToElementTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, AutoScrollScrollRectToElementTutorialStepComponent step)
    {
        var tutorials = TutorialManager.Instance;
        var element = tutorials.GetRegisteredObjectByName(StepParams.Text(step.stepParams, "elementName"));
        var list = tutorials.GetRegisteredObjectByName(StepParams.Text(step.stepParams, "scrollViewName"));
        var view = list == null ? null : list.GetComponent<ScrollView>();
        if (element != null && view != null)
        {
            if (StepParams.Flag(step.stepParams, "useNormalized") == true)
            {
                ScrollUsingNormalizedValue(view, element.Transform);
            }
            else
            {
                ScrollRectUtils.TweenToAnchor(
                    view, element.Transform, StepParams.Number(step.stepParams, "offsetInViewPort", 0.5f),
                    StepParams.Flag(step.stepParams, "clamp") ?? true);
            }
        }
        Finish(entity, step);
    }

    /// <summary>Scrolls horizontally, starting with a jump.</summary>
    public static void ScrollUsingNormalizedValue(ScrollView scrollView, Transform element)
    {
        // The jump is the share of the distance covered at once. The tween does the rest.
        const float jump = 0.3f, seconds = 0.3f;
        if (scrollView.Content == null)
            return;
        var visible = ScrollRectUtils.GetViewRect(scrollView).SizeDelta.X;
        var hidden = scrollView.Content.SizeDelta.X - visible;
        // If all the content fits, there is nothing to scroll, and the division below would have
        // no positive divisor.
        if (hidden <= 0)
            return;
        // Centres the element as far as the ends of the list allow. With 400 visible of 1000, 600
        // are hidden, and an element at 500 gives (500 - 200) / 600 = 0.5. One at 100 would give a
        // negative share and is clamped to 0.
        var target = Math.Clamp((element.LocalPosition.X - visible / 2) / hidden, 0, 1);
        // From 0 to a target of 0.5, this jumps to 0.15.
        Move(float.Lerp(scrollView.Position.X, target, jump));
        Tween.Value(() => scrollView.Position.X, Move, target, seconds).BoundTo(scrollView);

        void Move(float share) => scrollView.SetPosition(Axis.Horizontal, share);
    }
}
