/*
 * Checks a Dropdown from opening its list to choosing by tap, key or code. The constructor builds
 * a hidden list with one row as the pattern. Opening puts a filled list below the dropdown under
 * the name Dropdown.ListName, and closing removes it. The Changed event writes the chosen index
 * into Recorder.Row, so an empty row means that nothing was chosen.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class DropdownTests : CanvasTest
{
    private readonly Canvas m_Canvas;
    private readonly Dropdown m_Dropdown;

    /// <summary>Fills y from 300 to 340. The rows of its list are 40 high and begin below it.</summary>
    public DropdownTests()
    {
        m_Canvas = AddCanvas();
        m_Dropdown = AddBox(m_Canvas, "dropdown", y: 300, height: 40).SceneObject.AddComponent<Dropdown>();
        m_Dropdown.Caption = AddLabel(m_Dropdown);
        var list = AddBox(m_Dropdown, "list", y: -120, height: 120);
        var row = AddBox(list, "row", height: 40);
        (row.Transform.AnchorMin, row.Transform.AnchorMax) = (new Vector2(0, 1), new Vector2(0, 1));
        // The row hangs on the upper edge of the list, with its own lower edge 40 below that. The
        // three rows of the open list thus cover 260 to 300, 220 to 260 and 180 to 220.
        row.Transform.AnchoredPosition = new Vector2(0, -40);
        list.Transform.Pivot = new Vector2(0, 1);
        list.Transform.AnchoredPosition = default;
        AddLabel(row);
        m_Dropdown.Row = row.SceneObject.AddComponent<Toggle>();
        m_Dropdown.List = list.SceneObject;
        m_Dropdown.List.IsActive = false;
        m_Dropdown.AddOptions(["Any", "1", "2"]);
        m_Dropdown.Changed.Add(index => Recorder.Row.Add($"{index}"));
        // Covers the place of the list, but is drawn below it.
        AddBox(m_Canvas, "later", y: 180, height: 120).SceneObject.AddComponent<ClickEntry>()
            .Clicked.Add(_ => Recorder.Row.Add("later"));
    }

    [Fact]
    public void A_tap_opens_the_list_and_another_one_chooses()
    {
        Tap(50, 320);
        Assert.Equal(["Any", "1", "2"], m_Dropdown.SceneObject.FindChild(Dropdown.ListName)!
            .FindAllBelow<Label>().Select(label => label.Text));
        // Height 240 lies in the second row, which has index 1 and happens to read "1" as well.
        Tap(50, 240);

        AssertRow("1");
        Assert.Equal("1", m_Dropdown.Caption!.Text);
        Assert.Null(m_Dropdown.SceneObject.FindChild(Dropdown.ListName));
        Tap(50, 240);
        // With the list gone, the same tap reaches the box that it had covered.
        AssertRow("later");
    }

    [Fact]
    public void The_list_closes_when_something_else_is_pressed_or_the_game_destroys_it()
    {
        Tap(50, 320);
        Tap(500, 600);
        Assert.False(m_Dropdown.IsOpen);

        Tap(50, 320);
        m_Dropdown.SceneObject.FindChild(Dropdown.ListName)!.Destroy();
        Step();
        // An open list takes the keys. If the game destroys it, the dropdown must let go of them,
        // or the keyboard would stay occupied.
        Assert.Null(Host.Input.TextTaker);
        Tap(50, 320);
        Assert.True(m_Dropdown.IsOpen);
        AssertRow("");
    }

    [Fact]
    public void Keys_choose_too()
    {
        Tap(50, 320);
        // The dropdown wants keys but no writing, so the window is not asked for text input.
        Assert.False(Window.TakesText);
        foreach (var key in new[] { Key.Down, Key.Down, Key.Down, Key.Up, Key.Enter })
            Press(key);
        // The mark starts at 0 and stops at the last option instead of wrapping: 1, 2, 2, then up
        // to 1.
        AssertRow("1");

        Tap(50, 320);
        Press(Key.Down);
        Press(Key.Escape);
        AssertRow("");
        Assert.False(m_Dropdown.IsOpen);
        // Escape drops the marked row and keeps the index chosen before.
        Assert.Equal(1, m_Dropdown.Index);
    }

    [Fact]
    public void Code_chooses_within_the_options()
    {
        m_Dropdown.Index = 9;
        m_Dropdown.Index = 2;
        m_Dropdown.SetIndexWithoutNotify(0);
        m_Dropdown.Index = -5;
        // 9 is cut to 2, and setting 2 again is silent. -5 becomes -1, which means that no option
        // is chosen.
        AssertRow("2 -1");
        Assert.Equal("", m_Dropdown.Caption!.Text);

        m_Dropdown.ClearOptions();
        Assert.Equal(-1, m_Dropdown.Index);
        Tap(50, 320);
        Assert.False(m_Dropdown.IsOpen);
        m_Dropdown.AddOptions(["new"]);
        // The first option added to an empty dropdown is chosen at once.
        Assert.Equal((0, "new"), (m_Dropdown.Index, m_Dropdown.Caption.Text));
    }

    [Fact]
    public void A_list_that_would_leave_the_screen_hangs_higher()
    {
        // Nine rows of 40 need 360, but there are only 300 below the dropdown, so the list has to
        // move up by 60.
        m_Dropdown.AddOptions(Enumerable.Range(3, 6).Select(number => $"{number}"));
        Tap(50, 320);
        // Nine rows from the lower edge of the screen; this is the second from below.
        Tap(50, 60);
        AssertRow("7");
    }

    private static Label AddLabel(Component parent)
    {
        var label = SceneObject.Create("Label", parent.SceneObject).AddComponent<Label>();
        // The text lies over its box, and presses are meant for the box.
        label.TakesRays = false;
        return label;
    }

    /// <summary>
    /// Both events arrive within one frame, so a key must count even if it is already up again when
    /// the frame runs.
    /// </summary>
    private void Press(Key key)
    {
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: key));
        Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: key));
        Step();
    }
}
