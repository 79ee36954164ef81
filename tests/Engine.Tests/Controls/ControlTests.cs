/*
 * Checks how buttons, toggles and sliders answer to presses, to changes made by code and to being
 * disabled or hidden. Events and looks are written into Recorder.Row, and AssertRow compares the
 * row and empties it, so each expected text covers what happened since the last check. The boxes
 * are 100 high and start at the lower edge, so the default height of 50 for a press hits them.
 */
namespace Marrowick.Engine.Tests;

public class ControlTests : CanvasTest
{
    private readonly Canvas m_Canvas;

    public ControlTests() => m_Canvas = AddCanvas();

    [Fact]
    public void A_button_looks_pressed_while_the_finger_is_on_it()
    {
        AddButton();
        Step();
        AssertRow("Normal(at once)");

        Press(50);
        AssertRow("Pressed");
        Move(300);
        AssertRow("Normal");
        Move(60);
        AssertRow("Pressed");
        Release();
        AssertRow("Normal clicked");

        Press(50);
        Move(300);
        Release();
        // A finger lifted outside the button gives no click, although the press began on it.
        AssertRow("Pressed Normal");
    }

    [Fact]
    public void A_button_that_cannot_be_used_is_grey_and_silent()
    {
        var button = AddButton();
        var group = m_Canvas.SceneObject.AddComponent<CanvasGroup>();
        button.SceneObject.AddComponent<ClickEntry>().Clicked.Add(_ => Recorder.Row.Add("heard"));
        Step();
        Recorder.Row.Clear();

        button.IsInteractable = false;
        Tap(50);
        AssertRow("Disabled heard");
        // The disabled button ignores taps but not code: raising the event directly still reaches
        // its listeners.
        button.Clicked.Raise();
        AssertRow("clicked");

        button.IsInteractable = true;
        group.IsInteractable = false;
        Tap(50);
        // Normal appears although no frame passes before the group blocks the button again, so the
        // look follows the property at once.
        AssertRow("Normal Disabled heard");
        group.IsEnabled = false;
        Tap(50);
        // A disabled group no longer blocks. The look goes from Disabled straight to Pressed.
        AssertRow("Pressed Normal clicked heard");
    }

    [Fact]
    public void A_button_that_was_hidden_while_pressed_comes_back_as_new()
    {
        var button = AddButton();
        Press(50);
        button.SceneObject.IsActive = false;
        Release();
        button.SceneObject.IsActive = true;
        Recorder.Row.Clear();
        Step();
        // The release was missed while the button was hidden, so neither the old press nor a click
        // may survive.
        AssertRow("Normal(at once)");
    }

    [Fact]
    public void One_toggle_of_a_group_is_checked()
    {
        var group = m_Canvas.SceneObject.AddComponent<ToggleSet>();
        var toggles = new[] { "a", "b" }.Select((name, i) =>
        {
            var toggle = AddBox(m_Canvas, name, x: i * 100).SceneObject.AddComponent<Toggle>();
            toggle.Group = group;
            toggle.Changed.Add(value => Recorder.Row.Add($"{name}:{value}"));
            return toggle;
        }).ToArray();

        Tap(50);
        AssertRow("a:True");
        Tap(150);
        AssertRow("a:False b:True");
        Tap(150);
        toggles[0].IsChecked = false;
        // The checked toggle cannot be tapped off while the group demands one, and unchecking the
        // other changes nothing, so there is no event.
        AssertRow("");
        toggles[0].IsChecked = true;
        AssertRow("b:False a:True");
        toggles[0].SceneObject.IsActive = false;
        Tap(150);
        // A hidden toggle stays a member of the group and is still unchecked when another takes
        // over.
        AssertRow("a:False b:True");
        group.AllowsNone = true;
        Tap(150);
        AssertRow("b:False");
    }

    [Fact]
    public void A_slider_follows_the_finger_within_its_limits()
    {
        var slider = AddBox(m_Canvas, "slider", x: 100, width: 200).SceneObject.AddComponent<Slider>();
        slider.Handle = AddBox(slider, "handle", width: 10).Transform;
        slider.Most = 10;
        slider.Changed.Add(value => Recorder.Row.Add($"{value}"));

        Press(200);
        Move(250);
        Move(700, 300);
        Release();

        // The slider spans 100 to 300, so 200 gives (200 - 100) / 200 * 10 = 5. At 700 the value
        // stops at the limit, and the drag goes on although the finger has left the slider.
        AssertRow("5 7.5 10");

        Press(150);
        Send(PlatformEventKind.PointerDown, 250, 50, finger: 1);
        // A second finger does not take over the slider while the first one holds it.
        AssertRow("2.5");
        slider.Value = 10;
        AssertRow("10");
        Assert.Equal(1, slider.Handle.AnchorMin.X);
        slider.Value = 10;
        // Setting the value it already has raises no event.
        AssertRow("");
    }

    private Button AddButton()
    {
        var button = AddBox(m_Canvas, "button").SceneObject.AddComponent<Button>();
        button.Clicked.Add(() => Recorder.Row.Add("clicked"));
        button.SceneObject.AddComponent<Look>();
        return button;
    }

    /// <summary>
    /// Writes down each state it is told to show, and whether the change comes without a
    /// transition.
    /// </summary>
    private sealed class Look : ControlLook
    {
        protected internal override void Show(ControlState state, bool atOnce) =>
            Recorder.Row.Add(atOnce ? $"{state}(at once)" : $"{state}");
    }
}
