/*
 * Checks which animation state a ScreenTransitionAnimator plays when a screen comes or goes. The
 * constructor loads a scene with two screens that share m_Data: "Free" has no setter, while the
 * root above "Left" carries one for SlideLeft. State reads the name of the current animator state,
 * so the clips need a length but no content.
 */
using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

public sealed class ScreenTransitionTests : GameTest
{
    private readonly AnimatorData m_Data = new AnimatorData().AddState("Stay", new AnimationClip());

    public ScreenTransitionTests()
    {
        foreach (var state in new[] { "EnterScreenTop", "EnterScreenRight", "ExitScreenLeft" })
            m_Data.AddState(state, new AnimationClip { Length = 1 });
        Load(new TestScene("Screen", () => [MakeScreen("Free"), MakeScreen("Left", ScreenTransitionAnimator.SequenceType.SlideLeft)]));
    }

    private string State(string screen) => Find(screen).GetComponent<Animator>()!.CurrentState()!.Name;

    [Fact]
    public void A_screen_comes_in_as_the_setter_above_it_says_unless_it_is_covered()
    {
        // Without a setter a screen comes from the top. SlideLeft brings it in from the right,
        // since it moves to the left.
        Assert.Equal(("EnterScreenTop", "EnterScreenRight"), (State("Free"), State("Left")));

        // The added scene covers the screen. Switching the screen off and on would otherwise start
        // its way in again and replace "Stay".
        Load(new TestScene("Window"), SceneLoadMode.Additive);
        Find("Free").IsActive = false;
        Find("Free").GetComponent<Animator>()!.Play("Stay");
        Find("Free").IsActive = true;
        Step(3);
        Assert.Equal("Stay", State("Free"));
    }

    [Fact]
    public void The_end_of_a_way_is_told_once()
    {
        var ends = 0;
        var screen = Find("Free").GetComponent<ScreenTransitionAnimator>()!;
        screen.DoPerformOutro(ScreenTransitionAnimator.SequenceType.SlideLeft, () => ends++);
        Assert.Equal("ExitScreenLeft", State("Free"));
        // The test reports the end of the animation itself, twice; the delegate must be dropped
        // after the first report.
        screen.OnAnimationT0();
        screen.OnAnimationT0();
        Assert.Equal(1, ends);
    }

    /// <summary>
    /// The screens are in the first scene, also when a window lies over it. Inactive ones are
    /// included because a test looks for a screen it has switched off.
    /// </summary>
    private SceneObject Find(string name) => Host.Scenes.All[0].FindAll<Animator>(withInactive: true)
        .Single(animator => animator.SceneObject.Name == name).SceneObject;

    private SceneObject MakeScreen(string name, ScreenTransitionAnimator.SequenceType? chosen = null)
    {
        var root = SceneObject.Draft($"{name} root");
        // The setter goes on the root and not on the screen, so the animator has to look for it
        // further up.
        if (chosen is { } sequence)
            root.AddComponent<ScreenTransitionTypeSetter>().m_TransitionType = sequence;
        var screen = SceneObject.Draft(name, root);
        var animator = screen.AddComponent<Animator>();
        animator.Data = m_Data;
        screen.AddComponent<ScreenTransitionAnimator>().m_Animator = animator;
        return root;
    }
}
