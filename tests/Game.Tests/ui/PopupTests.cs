/*
 * Plays taps, drags and Escape against the generic message and question popups over a small map
 * scene. Messages wait in line, and an open one is a scene of its own next to the map, so the
 * scene count tells whether a popup is still there. The delegates write to m_Told, which makes
 * both the order and the number of answers visible. TestPopups plays the input and reads the
 * title, which is empty when nothing is shown.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class PopupTests : GameTest
{
    private readonly List<string> m_Told = [];

    public PopupTests()
    {
        Load(new Engine.Tests.TestScene("Map", () =>
        {
            var canvas = CanvasDraft.Make("Canvas", order: 5);
            CanvasDraft.Box(canvas, "House").AddComponent<ButtonAdv>();
            return [canvas];
        }));
        // A tap that falls through a popup to the house leaves "house" in m_Told and so spoils the
        // exact lists the tests expect.
        Host.Scenes.Find<ButtonAdv>()!.onTapped.Add(() => m_Told.Add("house"));
    }

    [Fact]
    public void Messages_of_one_frame_come_one_after_the_other_and_then_the_map_can_be_tapped_again()
    {
        for (var i = 1; i <= 3; i++)
            Show($"{i}");
        Step(15);
        // Two scenes, the map and one popup: the other two messages are waiting, not stacked.
        Assert.Equal(("1", 2), (TestPopups.ShownTitle, Host.Scenes.All.Count));
        // The house is directly behind the button.
        TestPopups.Tap("OK");
        Assert.Equal("2", TestPopups.ShownTitle);
        TestPopups.PressEscape();
        Assert.Equal("3", TestPopups.ShownTitle);
        TestPopups.Tap("OK");
        Assert.Equal("", TestPopups.ShownTitle);
        Assert.Equal(["1", "2", "3"], m_Told);
        TestPopups.Tap("House");
        Assert.Equal("house", m_Told[^1]);
    }

    [Fact]
    public void A_finger_that_leaves_the_button_leaves_the_message_open()
    {
        Show("1");
        Step(15);
        var place = TestPopups.PlaceOf("OK");
        // The finger goes down on the button but comes up 300 to the right of it, which must not
        // count as a tap.
        TestPopups.Play($"drag {place.X} {place.Y} {place.X + 300} {place.Y} 0.2", frames: 15);
        Assert.Equal("1", TestPopups.ShownTitle);
        Assert.Empty(m_Told);
    }

    [Fact]
    public void A_second_tap_right_after_the_first_does_not_answer_the_next_message()
    {
        Show("1");
        Show("2");
        Step(15);
        var place = TestPopups.PlaceOf("OK");
        // Both taps hit the same place. The first closes message 1, and the second comes too early
        // to count for message 2.
        for (var i = 0; i < 2; i++)
            TestPopups.Play($"tap {place.X} {place.Y}", frames: 3);
        Step(15);
        Assert.Equal("2", TestPopups.ShownTitle);
    }

    [Theory]
    [InlineData(1.4, "1")]
    [InlineData(2, "")]
    public void Fast_clicks_do_not_answer_what_opens_under_them_before_the_player_can_have_seen_it(
        double seconds, string shown)
    {
        Show("1");
        Host.Step();
        // The clock for the clicks starts when the transition is over, so the seconds do not
        // include the time the popup takes to open.
        while (SceneManager.Instance.IsTransitioning)
            Host.Step();
        var (place, start) = (TestPopups.PlaceOf("OK"), Runtime.Clock.RealTime);
        // A click is played on every pass. After 1.4 seconds of this the message is still open,
        // and after 2 seconds one of the clicks has closed it.
        while (Runtime.Clock.RealTime < start + seconds)
        {
            new InputScript([$"tap {place.X} {place.Y}"]).Play(Host);
            Step(1);
        }
        Step(15);
        Assert.Equal(shown, TestPopups.ShownTitle);
    }

    [Fact]
    public void What_is_shown_while_the_last_message_goes_or_when_it_is_gone_is_not_lost()
    {
        SceneUtils.DisplayGenericMessagePopup("1", "", "", () => Show("3"));
        Step(15);
        // Two frames are enough to start the closing but not to finish it, so message 2 arrives
        // while 1 is still going.
        TestPopups.Tap("OK", frames: 2);
        Show("2");
        Step(15);
        Assert.Equal("2", TestPopups.ShownTitle);
        TestPopups.Tap("OK");
        // Message 3 is requested by the closing delegate of 1, after 2 was already waiting, and so
        // comes behind it.
        Assert.Equal("3", TestPopups.ShownTitle);
    }

    [Fact]
    public void A_message_that_may_not_be_closed_stays_until_another_one_or_a_tutorial_takes_its_place()
    {
        SceneUtils.DisplayGenericMessagePopup("1", "", "Shop", () => m_Told.Add("1"), disallowClosing: true);
        Step(15);
        // These taps call the delegate both times although the popup stays open.
        TestPopups.Tap("OK");
        TestPopups.Tap("OK");
        Assert.Equal("1", TestPopups.ShownTitle);
        SceneUtils.DisplayGenericMessagePopup("2", "", buttonText: null, () => m_Told.Add("2"));
        TestPopups.Tap("OK");
        Assert.Equal("2", TestPopups.ShownTitle);
        // A null button text hides the button, so this message has to be ended by the event.
        Assert.False(Host.Scenes.Find<GenericMessagePopup>()!.m_Button!.IsActive);
        ForceDismissGenericMessagePopUpEvent.Post();
        Step(15);
        Assert.Equal("", TestPopups.ShownTitle);
        // Two entries come from the taps on the message that stayed, the third "1" from its making
        // way for 2. The forced dismissal also calls the delegate of the message it removes.
        Assert.Equal(["1", "1", "1", "2"], m_Told);
    }

    [Theory]
    [InlineData("Yes", true)]
    [InlineData("No", false)]
    [InlineData("Escape", false)]
    public void A_question_is_answered_once(string answer, bool isConfirmed)
    {
        SceneUtils.DisplayGenericLocalizedConfirmationPopup(
            "Unknown:Id", "", "", null, said => m_Told.Add($"{said}"));
        Step(15);
        // Missing texts are shown as their ids.
        Assert.Equal("Unknown:Id", TestPopups.ShownTitle);
        if (answer == "Escape")
            TestPopups.PressEscape();
        else
            TestPopups.Tap(answer);
        // Escape counts as a no, and the delegate runs once whichever way the question is closed.
        Assert.Equal([$"{isConfirmed}"], m_Told);
        Assert.Single(Host.Scenes.All);
    }

    [Fact]
    public void A_message_that_cannot_go_while_other_scenes_come_is_there_again()
    {
        Show("1");
        Step(15);
        TestPopups.Tap("OK", frames: 2);
        // The preload begins while the popup is closing and keeps it from going. The delegate must
        // not have run by then, so that the later Escape delivers the answer once.
        SceneManager.Instance.ScenePreloadInProgress(true);
        Step(15);
        SceneManager.Instance.ScenePreloadInProgress(false);
        Assert.Empty(m_Told);
        TestPopups.PressEscape();
        Assert.Equal(["1"], m_Told);
        Assert.Single(Host.Scenes.All);
    }

    private void Show(string title) =>
        SceneUtils.DisplayGenericMessagePopup(title, "", messagePopupClosedDelegate: () => m_Told.Add(title));
}
