/*
 * Opens a box, lifts a copy of its gift out, lowers it again and closes the box. The public
 * methods differ in animation, gift and tag; OpenAndShow carries the tag through to PlayBoxClose,
 * which uses it to tell the controller what comes next. The controller must be set before a box is
 * opened, because the copy is placed under its BoxParent. Reset can break off this course at any
 * point.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One of several closed boxes. Its contents pop out when it opens.</summary>
public sealed class MG8Box : Component
{
    private const string Open = "Open", OpenWin = "Open_Win", OpenLose = "Open_Lose", Idle = "Idle";
    /// <summary>
    /// Tags say why a box was opened: Chosen leads to the shuffling, UserInput to the controller's
    /// initial animation, and ShowOnly to nothing further.
    /// </summary>
    private const string Chosen = "boxchoosen", UserInput = "userinput", ShowOnly = "showonly";

    [Authored] internal SkeletonAnimation m_SkeletonAnimation = null!;
    [Authored] internal SceneObject m_RightGift = null!;
    [Authored] internal SceneObject m_WrongGift = null!;

    private MG8BoxController m_BoxController = null!;
    private int m_Id;
    /// <summary>
    /// The latest copy of a gift, kept so that Reset can remove it when the routine is stopped
    /// before doing so itself.
    /// </summary>
    private SceneObject? m_Shown;

    public int GetID() => m_Id;

    public void SetID(int id) => m_Id = id;

    public void SetBoxController(MG8BoxController controller) => m_BoxController = controller;

    /// <summary>Shows the contents before the boxes are shuffled.</summary>
    public void BoxChoosen()
    {
        AudioManager.Instance.PlaySound(MG8BoxController.Sounds + "Box_opening");
        ShowRightGift(Open, Chosen);
    }

    public void RightBoxChoose()
    {
        AudioManager.Instance.PlaySound(MG8BoxController.Sounds + "Correct_click");
        ShowRightGift(OpenWin, UserInput);
    }

    public void WrongBoxChoosen()
    {
        const float height = 0.1f, scale = 0.6f;
        AudioManager.Instance.PlaySound(MG8BoxController.Sounds + "Incorrect_click");
        StartRoutine(OpenAndShow(OpenLose, m_WrongGift, height, scale, UserInput));
    }

    /// <summary>Reveals the right box after a wrong guess.</summary>
    public void ShowRightBox() => ShowRightGift(OpenWin, ShowOnly);

    public void PlayBoxClose(string tag)
    {
        // The box idles once the closing animation has ended, but the controller is told as soon
        // as closing begins.
        SkeletonUtils.Play(m_SkeletonAnimation, "Closed_option_2", animationLoop: false, _ => PlayIdle());
        if (tag == Chosen)
            m_BoxController.StartShuffling();
        else if (tag == UserInput)
            m_BoxController.RunInitialAnimation();
    }

    public void PlayIdle() => SkeletonUtils.Play(m_SkeletonAnimation, Idle, animationLoop: true, null);

    /// <summary>Closes the box and cancels its animations.</summary>
    internal void Reset()
    {
        // The routine must stop first; otherwise it would go on to move a destroyed gift and then
        // tell the controller to continue.
        StopRoutines();
        if (m_Shown != null)
            m_Shown.Destroy();
        PlayIdle();
    }

    private void ShowRightGift(string opening, string tag)
    {
        const float height = 0.2f, scale = 0.5f;
        StartRoutine(OpenAndShow(opening, m_RightGift, height, scale, tag));
    }

    private IEnumerator<Wait> OpenAndShow(string opening, SceneObject gift, float height, float scale, string tag)
    {
        const float way = 2, rising = 0.2f, staying = 0.5f;
        var isOpen = false;
        SkeletonUtils.Play(m_SkeletonAnimation, opening, animationLoop: false, _ => isOpen = true);
        // The gift must not appear before the opening animation has ended, which its callback
        // reports through isOpen.
        yield return Wait.Until(() => isOpen);
        var shown = m_Shown = gift.CopyUnder(m_BoxController.BoxParent);
        // For a box at height 1 and a right gift, low is 1.2 and high is 3.2. Rising, staying and
        // sinking take about 0.2 + 0.5 + 0.2 = 0.9 seconds.
        var low = Transform.Position + new Vector3(0, height, 0);
        var high = low + new Vector3(0, way, 0);
        (shown.Transform.Position, shown.Transform.LocalScale) = (low, new Vector3(scale, scale, 1));
        yield return Wait.For(StartRoutine(SmoothMove.Steps(shown.Transform, high, rising)));
        yield return Wait.Seconds(staying);
        yield return Wait.For(StartRoutine(SmoothMove.Steps(shown.Transform, low, rising)));
        shown.Destroy();
        // Comes last, so that the controller does not start shuffling while a gift is still in
        // view.
        PlayBoxClose(tag);
    }
}
