/*
 * Checks the components that block input while a request is in flight or a scene change is
 * pending. Open loads a canvas with one button in the middle and lets the test add the blocker to
 * it. Send starts a request that stays open until m_Server answers it. IsTapped then makes a real
 * tap and tells whether the button heard it.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests what blocks input for some time.</summary>
public sealed class InputBlockerTests : GameTest
{
    private readonly ServerDouble m_Server;
    private int m_Taps;

    public InputBlockerTests() => m_Server = new ServerDouble();

    [Fact]
    public void A_canvas_waits_for_the_server_and_for_a_scene_that_is_announced()
    {
        var button = Open(canvas =>
        {
            canvas.AddComponent<DisableRaycasterWhileRequestInFlight>();
            canvas.AddComponent<DisableForPendingSceneChange>();
        });
        Assert.True(IsTapped());
        Send();
        Assert.False(IsTapped());
        // Posted twice but taken back once below: the announcements are not counted, so a single
        // false ends the wait.
        PendingSceneChangeEvent.Post(true);
        PendingSceneChangeEvent.Post(true);
        m_Server.Answer("{}");
        Step(2);
        // The server has answered, but the announced scene alone still blocks the canvas.
        Assert.False(IsTapped());
        PendingSceneChangeEvent.Post(false);
        Assert.True(IsTapped());
        // The canvas was blocked, not the button, whose own flag stays as it was.
        Assert.True(button.IsInteractable);
    }

    /// <summary>
    /// A button that was locked before the calls must not come back unlocked.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_button_is_grey_while_calls_follow_each_other_and_then_as_it_was(bool isInteractable)
    {
        var button = Open(static canvas =>
            canvas.FindBelow<Button>(withInactive: true)!.SceneObject.AddComponent<DisableButtonWhileRequestInFlight>());
        button.IsInteractable = isInteractable;
        Send();
        Step(2);
        Assert.False(button.IsInteractable);
        m_Server.Answer("{}");
        // Follows the answer without a frame between, so the button has no moment in which to turn
        // active.
        Send();
        Step(3);
        Assert.False(button.IsInteractable);
        m_Server.Answer("{}");
        Step(3);
        Assert.Equal(isInteractable, button.IsInteractable);
    }

    [Fact]
    public void A_grey_button_tells_what_it_waits_for()
    {
        Open(static canvas =>
        {
            // The canvas is still a draft here, hence the search among inactive objects.
            var waits = canvas.FindBelow<Button>(withInactive: true)!.SceneObject
                .AddComponent<DisableButtonWhileRequestInFlight>();
            (waits.m_RequestInFlightTitleKey, waits.m_RequestInFlightMessageKey) = ("Busy", "Wait");
        });
        Send();
        Step(2);
        // This tap is no click, but it opens the popup checked below.
        Assert.False(IsTapped());
        Step(15);
        Assert.StartsWith("Busy", TestPopups.ShownTitle);
    }

    [Fact]
    public void Some_canvases_can_be_reached_below_another_scene()
    {
        Open(static canvas => canvas.AddComponent<AlwaysEnableRaycaster>().raycaster = canvas.GetComponent<UIRaycaster>());
        // Makes another scene active, under which the button would count as covered without the
        // component.
        Host.Scenes.Active = Load(new Engine.Tests.TestScene("Above"), SceneLoadMode.Additive);
        Assert.True(IsTapped());
    }

    private Button Open(Action<SceneObject> add)
    {
        var canvas = CanvasDraft.Make("Canvas");
        var button = CanvasDraft.Box(canvas, "Button").AddComponent<Button>();
        // Runs before the scene is loaded, so the blockers are in place when the canvas starts.
        add(canvas);
        Load(new Engine.Tests.TestScene("Below", () => [canvas]));
        button.Clicked.Add(() => m_Taps++);
        return button;
    }

    private static void Send() =>
        SessionManager.Instance.ApiRequest(new HttpRequest(HttpMethod.kPost, "a", false, null, null));

    /// <summary>
    /// Has effects of its own: it taps the centre of the screen, where Open puts the button, and a
    /// success raises m_Taps.
    /// </summary>
    private bool IsTapped()
    {
        var before = m_Taps;
        new InputScript([$"tap {Host.Display.Size.Width / 2} {Host.Display.Size.Height / 2}"]).Play(Host);
        return m_Taps > before;
    }
}
