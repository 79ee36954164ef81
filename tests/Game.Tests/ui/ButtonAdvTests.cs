/*
 * Checks how ButtonAdv follows a finger from press to release. The constructor loads a canvas with
 * buttons A and B, each with a face to scale, and attaches listeners that write every event to one
 * shared list. The tests send pointer events at the buttons' positions, let frames pass for the
 * scaling, and compare the list and the scale of the face.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class ButtonAdvTests : GameTest
{
    private readonly List<string> m_Told = [];

    public ButtonAdvTests()
    {
        Load(new Engine.Tests.TestScene("Map", () =>
        {
            var canvas = CanvasDraft.Make("Canvas");
            foreach (var (name, x) in new[] { ("A", -200), ("B", 200) })
            {
                var button = CanvasDraft.Box(canvas, name, x).AddComponent<ButtonAdv>();
                // Set on both buttons, so that a press on one shuts out the other while it lasts.
                button.m_UniqueGlobalInput = true;
                button.m_ScaleTarget = SceneObject.Draft("Face", button.SceneObject);
                // An uneven scale at rest shows that a press multiplies it: 2 and 1 become 1.8 and
                // 0.9, with depth left at 1. A button that went back to (1, 1, 1) would fail.
                button.m_ScaleTarget.Transform.LocalScale = new Vector3(2, 1, 1);
            }
            return [canvas];
        }));
        foreach (var button in Host.Scenes.Active!.FindAll<ButtonAdv>())
        {
            var name = button.SceneObject.Name;
            button.onSelected.Add(() => m_Told.Add(name + " down"));
            button.onDeselected.Add(() => m_Told.Add(name + " left"));
            button.onTapped.Add(() => m_Told.Add(name + " tapped"));
            button.Clicked.Add(() => m_Told.Add(name + " clicked"));
        }
    }

    private ButtonAdv A => Host.Scenes.Active!.Find<ButtonAdv>()!;

    /// <summary>
    /// Relies on FindAll giving the buttons in the order in which they were added to the canvas.
    /// </summary>
    private ButtonAdv B => Host.Scenes.Active!.FindAll<ButtonAdv>()[1];

    [Fact]
    public void A_button_shrinks_under_the_finger_and_counts_the_tap_when_it_is_up_again()
    {
        Send(PlatformEventKind.PointerDown, A);
        // The scale changes over several frames, so it is read only after these.
        Step(5);
        Assert.Equal(new Vector3(1.8f, 0.9f, 1), A.m_ScaleTarget!.Transform.LocalScale);
        Assert.Equal(["A down"], m_Told);
        Send(PlatformEventKind.PointerUp, A);
        Step(5);
        Assert.Equal(new Vector3(2, 1, 1), A.m_ScaleTarget.Transform.LocalScale);
        // The order matters too: onTapped runs before Clicked, and neither runs before the
        // release.
        Assert.Equal(["A down", "A tapped", "A clicked"], m_Told);
    }

    [Fact]
    public void A_finger_that_goes_elsewhere_gives_the_press_up()
    {
        Send(PlatformEventKind.PointerDown, A);
        // Leaving A ends its press at once. The release over B gives B nothing, as no press began
        // there.
        Send(PlatformEventKind.PointerMoved, B);
        Send(PlatformEventKind.PointerUp, B);
        Step(5);
        Assert.Equal(["A down", "A left"], m_Told);
        Assert.Equal(new Vector3(2, 1, 1), A.m_ScaleTarget!.Transform.LocalScale);
    }

    [Fact]
    public void A_button_that_is_locked_or_hidden_under_the_finger_does_not_stay_pressed()
    {
        Send(PlatformEventKind.PointerDown, A);
        // Locked during the press, the button grows back but reports neither a tap nor a
        // deselection.
        A.IsInteractable = false;
        Send(PlatformEventKind.PointerUp, A);
        Step(5);
        Assert.Equal(new Vector3(2, 1, 1), A.m_ScaleTarget!.Transform.LocalScale);
        A.IsInteractable = true;
        Send(PlatformEventKind.PointerDown, A);
        Step(5);
        A.SceneObject.IsActive = false;
        Step(5);
        // Only the two presses were heard: neither locking nor hiding raises onDeselected.
        Assert.Equal(["A down", "A down"], m_Told);
        // The button is inactive by now, so the A property would no longer find it.
        Assert.Equal(
            new Vector3(2, 1, 1),
            Host.Scenes.Active!.Find<ButtonAdv>(withInactive: true)!.m_ScaleTarget!.Transform.LocalScale);
    }

    [Fact]
    public void Of_two_buttons_pressed_at_once_only_the_first_counts()
    {
        Send(PlatformEventKind.PointerDown, A);
        Send(PlatformEventKind.PointerDown, B, finger: 1);
        Send(PlatformEventKind.PointerUp, A);
        // A is already up, yet this release does not count, because B was pressed while A was
        // held.
        Send(PlatformEventKind.PointerUp, B, finger: 1);
        Assert.DoesNotContain("B tapped", m_Told);
        Step(3);
        Send(PlatformEventKind.PointerDown, B);
        Send(PlatformEventKind.PointerUp, B);
        Assert.Contains("B tapped", m_Told);
    }

    private void Send(PlatformEventKind kind, ButtonAdv place, int finger = 0)
    {
        // Each event gets a frame of its own, so those sent in a row are not handled together.
        Host.Send(new PlatformEvent(kind, finger, CanvasDraft.PlaceOf(place)));
        Step();
    }
}
