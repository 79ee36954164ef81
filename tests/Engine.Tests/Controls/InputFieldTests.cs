/*
 * Checks an InputField from the first tap to the end of the edit: typing, caret and selection,
 * clipboard, filters, text still being composed, and who owns the keyboard. Events go through the
 * Host as they would from a window, with a frame after nearly every one, and the tests then read
 * the field's text, its label or Recorder.Row. The row collects changes in quotes, and "sent:" and
 * "ended:" for the two ways an edit reports its text. Characters are 10 wide and start at the left
 * edge, so a press at x sets the caret near x / 10.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class InputFieldTests : CanvasTest
{
    /// <summary>
    /// One visible letter made of 8 characters: three pairs of surrogates and two joiners.
    /// </summary>
    private const string Family = "👨‍👩‍👧";

    private readonly Canvas m_Canvas;
    private readonly InputField m_Field;

    /// <summary>Input field at the lower left with characters of width 10: 20 of them fit.</summary>
    public InputFieldTests()
    {
        m_Canvas = AddCanvas();
        m_Field = AddField(m_Canvas, "field", x: 0);
        m_Field.Changed.Add(text => Recorder.Row.Add($"\"{text}\""));
        m_Field.Submitted.Add(text => Recorder.Row.Add($"sent:{text}"));
        m_Field.EditEnded.Add(text => Recorder.Row.Add($"ended:{text}"));
    }

    [Fact]
    public void Keys_write_where_the_player_has_pressed()
    {
        m_Field.Text = "harbour";
        Recorder.Row.Clear();
        Type("x");
        // A field that is not being edited ignores text.
        AssertRow("");

        // 31 is nearest to the gap after the third letter, so the hyphen goes between "har" and
        // "bour".
        Tap(31);
        Type("-");
        Press(Key.Right, Key.Backspace, Key.Home, Key.Delete, Key.End);
        Type("!");

        AssertRow("\"har-bour\" \"har-our\" \"ar-our\" \"ar-our!\"");
        Assert.Equal("ar-our!", m_Field.Label!.Text);
    }

    [Fact]
    public void Only_Enter_sends_and_every_other_end_keeps_the_text()
    {
        var other = AddField(m_Canvas, "other", x: 300);
        Tap(50);
        Type("ab");
        Press(Key.Enter);
        // Enter reports twice, first as sent and then as ended. The other ends in this test report
        // only the second.
        AssertRow("\"ab\" sent:ab ended:ab");

        // Nothing else was pressed since the last tap on the field.
        Tap(50);
        Press(Key.Backspace, Key.Escape);
        AssertRow("\"a\" ended:a");

        Tap(50);
        Tap(350);
        AssertRow("ended:a");
        Assert.True(other.IsEditing);
        Tap(50);
        m_Field.IsInteractable = false;
        Step();
        // A field that is made unusable during an edit ends it in the next frame.
        AssertRow("ended:a");
    }

    [Theory]
    [InlineData(PlatformEventKind.FocusLost)]
    [InlineData(PlatformEventKind.Minimised)]
    public void A_look_into_another_window_ends_the_edit_and_sends_nothing(PlatformEventKind leaving)
    {
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Tap(50);
        Type("12");
        Recorder.Row.Clear();

        Host.Send(new PlatformEvent(leaving));
        Step();
        AssertRow("ended:12");
        Host.Send(new PlatformEvent(PlatformEventKind.Restored));
        Host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        Step();

        // Coming back to the window does not resume the edit. The player has to press the field
        // again.
        Type("3");
        Assert.Equal("12", m_Field.Text);
        Assert.Null(Host.Input.TextTaker);
    }

    [Fact]
    public void A_key_that_ended_the_edit_does_nothing_in_the_game_while_it_is_held()
    {
        Tap(50);
        // The change matters: Escape ends an edit only if the text differs from what it was at the
        // start.
        Type("a");
        Send(PlatformEventKind.KeyDown, Key.Escape);
        Send(PlatformEventKind.KeyDown, Key.Escape);
        // The second event is the repeat of a key still held. It must not reach the game just
        // because the field no longer takes keys.
        Assert.False(Host.Input.IsHeld(Key.Escape));

        Send(PlatformEventKind.KeyUp, Key.Escape);
        Send(PlatformEventKind.KeyDown, Key.Escape);
        Assert.True(Host.Input.WentDown(Key.Escape));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("Nell", "")]
    [InlineData("Nell", "!")]
    [InlineData("", "a\b")]
    public void The_game_gets_Escape_unless_that_ends_a_change(string text, string typed)
    {
        m_Field.Text = text;
        m_Field.StartEdit();
        foreach (var letter in typed)
        {
            if (letter == '\b')
                Press(Key.Backspace);
            else
                Type($"{letter}");
        }
        // Compares the text, not the number of keys: a letter typed and deleted again counts as no
        // change.
        var isChanged = m_Field.Text != text;

        Send(PlatformEventKind.KeyDown, Key.Escape);

        // Without a change, the game sees Escape and the edit goes on. With one, the field uses up
        // the key and the edit ends.
        Assert.Equal((!isChanged, !isChanged), (Host.Input.WentDown(Key.Escape), m_Field.IsEditing));
    }

    [Fact]
    public void A_backspace_is_seen_for_one_frame()
    {
        Tap(50);
        Send(PlatformEventKind.KeyDown, Key.Backspace);
        Assert.True(m_Field.BackspaceWentDown);
        Send(PlatformEventKind.KeyDown, Key.Backspace);
        // A second press without a release is a repeat, so it does not count as going down again.
        Assert.False(m_Field.BackspaceWentDown);
    }

    /// <summary>One visible letter may consist of many characters.</summary>
    [Fact]
    public void Letters_are_never_taken_apart()
    {
        Tap(50);
        Type("a" + Family + "🇮🇹e\u0301");
        // The e and its separate accent are joined into one character.
        Assert.Equal("a" + Family + "🇮🇹é", m_Field.Text);
        // The font has none of them and shows a box for each.
        Step();
        Assert.Equal("a\0\0\0", m_Field.Label!.Text);

        // The caret steps over the last letter, then each Backspace removes a whole one: first the
        // flag, then the family.
        Press(Key.Left, Key.Backspace, Key.Backspace);
        Assert.Equal("aé", m_Field.Text);

        m_Field.CharacterLimit = 5;
        Type(Family + "bcdef");
        // The limit counts characters, not visible letters. With 2 of 5 used, the family with its
        // 8 does not fit, and what follows it is dropped too.
        Assert.Equal("aé", m_Field.Text);
        Type("bcdef");
        Assert.Equal("abcdé", m_Field.Text);
    }

    [Fact]
    public void A_selection_is_copied_cut_and_replaced()
    {
        m_Field.Text = "one two three";
        Tap(1);
        // Shift with three steps to the right selects "one", which is then copied and pasted at
        // the end.
        Hold(Key.Shift, Key.Right, Key.Right, Key.Right);
        Hold(Key.Control, Key.C, Key.End, Key.V);
        Assert.Equal("one two threeone", m_Field.Text);

        // A double click selects the word.
        Step(30);
        Tap(52);
        Tap(52);
        Hold(Key.Control, Key.X);
        // The word goes without its spaces, so two of them remain side by side.
        Assert.Equal(("one  threeone", "two"), (m_Field.Text, Host.Clipboard.Text));

        Step(30);
        Press(1);
        Move(44);
        Release();
        Type("5");
        // The drag runs from gap 0 to gap 4 and selects "one " with the space. Typing replaces it.
        Assert.Equal("5 threeone", m_Field.Text);

        // On a French keyboard, the letter A is where others have Q.
        Send(PlatformEventKind.KeyDown, Key.Control);
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.Q, Text: "a"));
        Send(PlatformEventKind.KeyUp, Key.Control);
        Type("x");
        // The shortcut goes by the letter the key writes, not by its place: this selected
        // everything, and x replaced it.
        Assert.Equal("x", m_Field.Text);
    }

    [Theory]
    [InlineData(InputLineType.SingleLine, "\u200BKEY-1\r\n", "KEY-1")]
    [InlineData(InputLineType.SingleLine, "a\r\nb\tc", "a b c")]
    [InlineData(InputLineType.MultiLineNewline, "a\r\nb\u2028c", "a\nb\nc")]
    [InlineData(InputLineType.SingleLine, "\u202Eevil\0\uD800<b>", "evil<b>")]
    public void What_is_pasted_is_cleaned(InputLineType lines, string pasted, string expected)
    {
        m_Field.LineType = lines;
        Paste(pasted);
        // A line break of two characters becomes one space or one new line. Invisible marks,
        // control characters and half a surrogate pair vanish.
        Assert.Equal(expected, m_Field.Text);
        Step();
        // The label must show the same text, so angle brackets in it are not read as formatting.
        Assert.Equal(expected, m_Field.Label!.Text);
    }

    [Fact]
    public void A_pasted_text_may_be_of_any_length_and_script()
    {
        const int length = 1_000_000;
        m_Field.CharacterLimit = 12;
        Paste(new string('字', length));
        // A limit of 12 cuts the text instead of refusing it.
        Assert.Equal(new string('字', 12), m_Field.Text);
        // One letter with a million accents is too long.
        Paste("a" + new string('\u0300', length) + "b");
        Assert.Equal(12, m_Field.Text.Length);

        m_Field.CharacterLimit = 0;
        foreach (var text in new[]
        {
            new string('x', length), string.Concat(Enumerable.Repeat(Family, length / 8)),
            new string('\0', length), string.Concat(Enumerable.Repeat("שלום العالم ", length / 12)),
        })
        {
            m_Field.Text = "";
            Paste(text);
            Step(2);
            // Even without a limit of its own, a field stops between 4000 and 5000 characters. The
            // lower end leaves room for cutting at a whole letter, and zero characters may all be
            // dropped.
            Assert.InRange(m_Field.Text.Length, text[0] == 0 ? 0 : 4000, 5000);
        }
    }

    [Theory]
    [InlineData(InputContent.Integer, "-1-2.5a", "-125")]
    [InlineData(InputContent.Decimal, "1.2.5", "1.25")]
    [InlineData(InputContent.Alphanumeric, " Ab-1é", "Ab1")]
    [InlineData(InputContent.EmailAddress, " nell@harbour.example@ ", "nell@harbour.example")]
    [InlineData(InputContent.Pin, "12 34x", "1234")]
    public void A_field_takes_only_what_belongs_there(InputContent content, string typed, string expected)
    {
        // The letters arrive in one event but are judged one by one against the text so far. For
        // an integer, a minus passes only at the start, so "-1-2.5a" becomes "-125".
        m_Field.Content = content;
        Tap(50);
        Type(typed);
        Assert.Equal(expected, m_Field.Text);
    }

    [Fact]
    public void A_validator_sees_each_letter_and_may_change_it()
    {
        // Returning the zero character refuses a letter. This one refuses x and whatever is not
        // added at the end, so the position must move on with each accepted letter.
        m_Field.Validator = (text, position, letter) => letter == 'x' || text.Length != position
            ? '\0'
            : char.ToUpperInvariant(letter);
        Tap(50);
        Type("dxelete");
        Assert.Equal("DELETE", m_Field.Text);
        Press(Key.Home);
        Type("a");
        Assert.Equal("DELETE", m_Field.Text);
    }

    [Fact]
    public void A_password_is_neither_shown_nor_copied()
    {
        m_Field.Content = InputContent.Password;
        Tap(50);
        Type("secret");
        Hold(Key.Control, Key.A, Key.C, Key.X);
        Step();
        // Copy and cut leave the clipboard empty, and cut does not remove the text either.
        Assert.Equal(("secret", "******", ""), (m_Field.Text, m_Field.Label!.Text, Host.Clipboard.Text));
    }

    [Fact]
    public void A_text_to_read_can_be_copied_but_not_changed()
    {
        m_Field.Text = "id-7";
        m_Field.IsReadOnly = true;
        Tap(50);
        Type("x");
        // Of these shortcuts, selecting and copying work, while cut and paste leave the text
        // alone.
        Hold(Key.Control, Key.A, Key.C, Key.X, Key.V);
        Press(Key.Backspace, Key.Delete);
        Assert.Equal(("id-7", "id-7"), (m_Field.Text, Host.Clipboard.Text));
    }

    [Fact]
    public void A_long_text_moves_so_that_the_caret_is_seen()
    {
        var label = m_Field.Label!.Transform;
        Tap(50);
        Type("abcdefghijklmnopqrstuvwxyz");
        Step();
        // 26 letters need 260 but only 200 are visible, so the text moves by the missing 60 and 2
        // more, which keep the caret in view at the right edge.
        Assert.Equal(-62, label.AnchoredPosition.X);
        // Selects the last visible letter, not the twentieth.
        Tap(189);
        Type("!");
        Assert.Equal("abcdefghijklmnopqrstuvwxy!z", m_Field.Text);

        Press(Key.Home);
        Step();
        Assert.Equal(0, label.AnchoredPosition.X);
        Press(Key.End, Key.Escape);
        Step();
        // After the edit the text returns to its beginning, although the caret was at the end.
        Assert.Equal(0, label.AnchoredPosition.X);
    }

    [Fact]
    public void The_caret_moves_from_line_to_line()
    {
        m_Field.LineType = InputLineType.MultiLineNewline;
        Tap(50);
        Type("abcd");
        Press(Key.Enter);
        Type("ef");
        // From the empty third line, the caret goes up to the first, one letter to the right and
        // down again. It keeps its column, so the 1 lands between e and f.
        Press(Key.Enter, Key.Up, Key.Up, Key.Right, Key.Down);
        Type("1");
        Press(Key.Home);
        Type("2");
        Press(Key.Up, Key.End);
        Type("3");
        // One step more than there are lines: the caret stays in the last one.
        Press(Key.Down, Key.Down, Key.Down);
        Type("4");
        Assert.Equal("abcd3\n2e1f\n4", m_Field.Text);
    }

    [Fact]
    public void A_text_that_is_put_together_is_shown_but_not_yet_written()
    {
        m_Field.Text = "ab";
        Tap(11);
        Recorder.Row.Clear();
        Host.Send(new PlatformEvent(PlatformEventKind.TextComposed, Text: "ni"));
        Press(Key.Backspace);
        // While text is being composed, Backspace belongs to the composition and must not delete
        // the "a" before the caret.
        Assert.Equal(("ab", "anib"), (m_Field.Text, m_Field.Label!.Text));
        var caret = ((ITextTaker)m_Field).TypingArea;
        // The typing area lies behind the composed text: "ani" is 3 characters of 10.
        Assert.Equal(30, caret.X, 0.01f);

        Type("你");
        AssertRow("\"a你b\"");
    }

    [Fact]
    public void A_placeholder_stands_where_nothing_is_written()
    {
        m_Field.Placeholder = AddBox(m_Field, "hint");
        Step();
        Assert.True(m_Field.Placeholder.IsEnabled);
        Tap(50);
        Type("a");
        // The first letter hides the hint.
        Assert.False(m_Field.Placeholder.IsEnabled);
    }

    [Fact]
    public void A_field_that_vanishes_gives_the_keyboard_back()
    {
        Tap(50);
        m_Field.SceneObject.Destroy();
        Step();
        Assert.Null(Host.Input.TextTaker);
        // Destroying the field still reports the end of the edit, here with an empty text.
        AssertRow("ended:");
    }

    private static InputField AddField(Component parent, string name, float x)
    {
        var field = AddBox(parent, name, x, width: 200).SceneObject.AddComponent<InputField>();
        // The label fills the field exactly and is aligned to the left, so positions in the text
        // and in the field agree until the text scrolls.
        var place = new CanvasTransform { AnchorMin = default, AnchorMax = Vector2.One, SizeDelta = default };
        field.Label = SceneObject.Create("Label", field.SceneObject, place).AddComponent<Label>();
        field.Label.TakesRays = false;
        (field.Label.Block.Font, field.Label.Block.Size) = (SampleFont.Make(), 20);
        field.Label.Block.Horizontal = HorizontalAlignment.Left;
        return field;
    }

    /// <summary>
    /// Sends written text without any key events, the way a window reports the two separately.
    /// </summary>
    private void Type(string text)
    {
        Host.Send(new PlatformEvent(PlatformEventKind.Text, Text: text));
        Step();
    }

    /// <summary>
    /// StartEdit takes the place of a tap, so no press can set the caret or count towards a double
    /// click.
    /// </summary>
    private void Paste(string text)
    {
        Host.Clipboard.Text = text;
        m_Field.StartEdit();
        Hold(Key.Control, Key.V);
    }

    /// <summary>
    /// Each key goes down and up in frames of its own, so the next one acts on the finished result.
    /// </summary>
    private void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Send(PlatformEventKind.KeyDown, key);
            Send(PlatformEventKind.KeyUp, key);
        }
    }

    /// <summary>
    /// The first key stays down over all frames in between, as Shift or Control must for a
    /// selection or shortcut.
    /// </summary>
    private void Hold(Key held, params Key[] keys)
    {
        Send(PlatformEventKind.KeyDown, held);
        Press(keys);
        Send(PlatformEventKind.KeyUp, held);
    }

    private void Send(PlatformEventKind kind, Key key)
    {
        Host.Send(new PlatformEvent(kind, Key: key));
        Step();
    }
}
