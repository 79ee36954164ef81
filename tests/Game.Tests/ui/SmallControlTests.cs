/*
 * Checks controls by sending them pointer events as a player would: animated and switching
 * buttons, a list that can be held still, a dropdown, a toggle bound to a swap, and rows that are
 * used again. Each test drafts its objects on m_Canvas, sets their fields, and calls Enter before
 * the first event. Tap and Drag go through Send, which runs one step after each event, so a tap
 * takes two steps and effects can be asserted directly after it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests small controls beside buttons and lists.</summary>
public sealed class SmallControlTests : GameTest
{
    private readonly SceneObject m_Canvas = CanvasDraft.Make("Screen");

    [Fact]
    public void Each_press_begins_the_animation_of_a_button_anew()
    {
        var clip = new AnimationClip { Length = 2 };
        var button = MakeButton("Button");
        var animator = SceneObject.Draft("Face", button.SceneObject).AddComponent<Animator>();
        // "Pop" lies on the second layer and is not its first state, so the button has to look
        // beyond the base layer to play it.
        animator.Data = new AnimatorData()
            .AddState("Blink", clip)
            .AddLayer().AddState("Still", clip).AddState("Pop", clip);
        var animated = button.SceneObject.AddComponent<AnimatedButton>();
        (animated.m_Animator, animated.m_ClickAnimation, animated.m_Button) = (animator, "Pop", button);
        m_Canvas.Enter();
        Step();

        Tap(button);
        Assert.Equal("Pop", animator.CurrentState(layer: 1)!.Name);
        Step(20);
        // Twenty steps at about thirty a second are 0.67 s, a third of the clip of 2 s. The range
        // leaves room for the steps that the tap itself takes.
        Assert.InRange(animator.GetNormalisedTime(layer: 1), 0.3f, 0.5f);
        Tap(button);
        Assert.InRange(animator.GetNormalisedTime(layer: 1), 0, 0.1f);
        Step(20);
        animated.IsEnabled = false;
        Tap(button);
        // With the component disabled the press changes nothing: the time still counts from the
        // tap before. A new start would put it below 0.1.
        Assert.InRange(animator.GetNormalisedTime(layer: 1), 0.3f, 0.5f);
    }

    [Fact]
    public void A_press_shows_one_thing_for_another_and_what_goes_calls_the_next()
    {
        // The four boxes lie well apart, so that each tap meets only its own button.
        var (more, back) = (MakeButton("More", -200), MakeButton("Back", 200));
        var (brief, full) = (CanvasDraft.Box(m_Canvas, "Brief", y: 200), CanvasDraft.Box(m_Canvas, "Full", y: -200));
        (full.IsActive, back.SceneObject.IsActive) = (false, false);
        var swap = more.SceneObject.AddComponent<EnableOnPressedButton>();
        (swap.m_GameObjectToEnable, swap.m_GameObjectToDisable) = (full, brief);
        more.Clicked.Add(swap.OnButtonPressed);
        var show = back.SceneObject.AddComponent<EnableOnPressedButton>();
        // No object to disable is set here, which is why Full is still active after Back is
        // tapped.
        show.m_GameObjectToEnable = brief;
        back.Clicked.Add(show.OnButtonPressed);
        // This makes a chain: More disables Brief, and the disabling of Brief enables Back, which
        // no button refers to.
        brief.AddComponent<OnDisableActivator>().m_NextObjectToEnable = back.SceneObject;
        m_Canvas.Enter();
        Step();

        Tap(more);
        Assert.Equal((false, true, true), (brief.IsActive, full.IsActive, back.SceneObject.IsActive));
        Tap(back);
        Assert.Equal((true, true, true), (brief.IsActive, full.IsActive, back.SceneObject.IsActive));
    }

    [Fact]
    public void A_list_follows_the_finger_only_while_its_screen_allows_it()
    {
        var list = CanvasDraft.Box(m_Canvas, "List", size: 400).AddComponent<ControlledScrollRect>();
        var corner = new Vector2(0, 1);
        var content = (CanvasTransform)CanvasDraft.Box(list.SceneObject, "Content", size: 1000).Transform;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (corner, corner, corner);
        content.AnchoredPosition = default;
        (list.Content, list.HasInertia) = (content, false);
        m_Canvas.Enter();
        Step();
        var place = CanvasDraft.PlaceOf(list);

        // m_CanDrag has not been set yet and is off by default, so the whole gesture must leave
        // the content at 0.
        Drag(0, 50, 100);
        Send(PlatformEventKind.PointerUp, place);
        Assert.Equal(0, content.AnchoredPosition.Y);

        list.m_CanDrag = true;
        Drag(0, 50, 100);
        var reached = content.AnchoredPosition.Y;
        // The content need not follow the finger exactly, so the range is wide; the exact place is
        // kept to compare with later.
        Assert.InRange(reached, 20, 200);
        // The finger is still down, since Drag sends no release. Dragging is forbidden in the
        // middle of a gesture, and neither the next move nor the release may shift the content.
        list.m_CanDrag = false;
        Send(PlatformEventKind.PointerMoved, place + new Vector2(0, 150));
        Send(PlatformEventKind.PointerUp, place + new Vector2(0, 150));
        Assert.Equal(reached, content.AnchoredPosition.Y);

        // Leaves the pointer down; the caller decides when to send the release.
        void Drag(params ReadOnlySpan<float> heights)
        {
            Send(PlatformEventKind.PointerDown, place);
            foreach (var height in heights)
                Send(PlatformEventKind.PointerMoved, place + new Vector2(0, height));
        }
    }

    [Fact]
    public void A_dropdown_is_as_high_as_the_rows_that_it_shows()
    {
        var box = CanvasDraft.Box(m_Canvas, "Dropdown", size: 300);
        SceneObject[] rows = [.. Enumerable.Range(0, 5).Select(i => CanvasDraft.Box(box, $"{i}"))];
        (rows[3].IsActive, rows[4].IsActive) = (false, false);
        m_Canvas.Enter();
        var place = (CanvasTransform)box.Transform;
        var sizer = new DropdownSizer([.. rows.Select(row => row.Transform)], place);

        // Three rows are active at first, so 5 switches rows on, 0 switches all off and leaves no
        // height, and 2 brings some back. The width stays 300 throughout.
        foreach (var count in new[] { 5, 0, 2 })
        {
            sizer.Resize(count);
            Assert.Equal(rows.Take(count), rows.Where(row => row.IsActive));
            Assert.Equal(new Vector2(300, 100 * count), place.Size);
        }
    }

    [Fact]
    public void A_toggle_begins_a_swap_and_shows_how_long_it_lasts()
    {
        var list = SceneObject.Draft("List", m_Canvas, new CanvasTransform());
        for (var i = 0; i < 3; i++)
            CanvasDraft.Box(list, $"{i}", y: -100 * i);
        // Only the origin is set. The child at index 2 goes to the front, as the orders asserted
        // below show.
        var tweener = list.AddComponent<ChildIndexTweener>();
        (tweener.m_Swap.swappersParent, tweener.m_Swap.changeSiblingIndex) = (list.Transform, true);
        (tweener.m_Swap.originChildIndex, tweener.m_SharedTweenParams.duration) = (2, 0.2f);
        var toggle = CanvasDraft.Box(m_Canvas, "Toggle", x: 300).AddComponent<Toggle>();
        var binding = toggle.SceneObject.AddComponent<OnSwapInProgressToggle>();
        (binding.m_ChildIndexTweener, binding.m_SwapInProgressToggle) = (tweener, toggle);
        m_Canvas.Enter();
        Step();

        Tap(toggle);
        Assert.Equal((true, true), (toggle.IsChecked, tweener.SwapInProgress));
        Step(10);
        Assert.False(toggle.IsChecked);
        // The names have moved on by one, while the three heights stay those of the slots.
        AssertOrder("2", "0", "1");

        // Cancelled halfway, it still ends in a valid state.
        Tap(toggle);
        // The first tap began a swap and this one unchecks the toggle, which ends it at once.
        Tap(toggle);
        Assert.False(tweener.SwapInProgress);
        Step(10);
        // The cancelled swap counts as done: from 2, 0, 1 the child at index 2, named "1", has
        // gone to the front.
        AssertOrder("1", "2", "0");

        // Begun by code and not by a tap, so the toggle can only learn of it from the tweener.
        tweener.SwapChildIndexes(0, 2);
        Assert.True(toggle.IsChecked);
        // While disabled, the binding misses the end of the swap, and the toggle keeps its stale
        // mark. Enabling it again must read the present state and not wait for the next event.
        binding.IsEnabled = false;
        Step(10);
        Assert.True(toggle.IsChecked);
        binding.IsEnabled = true;
        Assert.False(toggle.IsChecked);

        void AssertOrder(params string[] names)
        {
            Assert.Equal(names, list.Children.Select(child => child.Name));
            Assert.Equal([0, -100, -200], list.Children.Select(child => child.Transform.LocalPosition.Y));
        }
    }

    [Fact]
    public void A_row_that_comes_in_again_shows_the_picture_and_text_of_its_new_entry()
    {
        string[] menu = ["tea", "", "jam", "tea", "jam", "tea", "jam", "tea"];
        foreach (var name in new[] { "tea", "jam" })
        {
            var sprite = SpriteUtils.Create(new Texture(4, 2, new PackedColour[8]));
            sprite.Name = name;
            // Stored under the same bundle and names that Bind asks for, so that the cells find
            // their sprites without a bundle being loaded.
            AssetPooler.Instance.Sprites.Set("bundle_menu", name, sprite);
        }
        var list = CanvasDraft.Box(m_Canvas, "List", size: 500).AddComponent<WrappedScrollRect>();
        var content = CanvasDraft.Box(list.SceneObject, "Content", size: 500);
        var corner = new Vector2(0, 1);
        list.Content = (CanvasTransform)content.Transform;
        (list.Content.AnchorMin, list.Content.AnchorMax, list.Content.Pivot) = (corner, corner, corner);
        content.AddComponent<WrappedVerticalLayoutGroup>();
        var row = CanvasDraft.Box(content, "Row");
        row.AddComponent<CanvasGroup>();
        var cell = row.AddComponent<ImageTextReusableCell>();
        // The box already carries an Image, and the cell uses that one.
        cell.m_Image = row.GetComponent<Image>()!;
        cell.m_Text = SceneObject.Draft("Text", row, new CanvasTransform()).AddComponent<Label>();
        list.m_ListItem = cell;
        m_Canvas.Enter();

        list.Initialize(Bind, null, menu.Length);
        Step();
        Assert.Equal(["0 tea", "1 ", "2 jam", "3 tea", "4 jam", "5 tea"], Shown());
        list.MoveContentTo(new Vector2(0, 250));
        // At 250 the view covers 250 to 750, which is rows 2 to 7. The cells of rows 0 and 1 are
        // used again for 6 and 7 and keep their place among the children, so the new rows are
        // listed first.
        Assert.Equal(["6 jam", "7 tea", "2 jam", "3 tea", "4 jam", "5 tea"], Shown());

        void Bind(WrappedScrollRectListItem item, int index)
        {
            // Even rows go through the overload for AssetPath and odd ones through that for
            // AssetInfo. As 0 becomes 6 and 1 becomes 7, each overload is also tried on a used
            // cell.
            if (index % 2 == 0)
                ((ImageTextReusableCell)item).SetInfo(new AssetPath("bundle_menu", menu[index]), $"{index}");
            else
                ((ImageTextReusableCell)item).SetInfo(new AssetInfo("bundle_menu", menu[index]), $"{index}");
        }

        // A disabled image counts as no picture, even if it still holds the sprite of an earlier
        // entry.
        IEnumerable<string> Shown() => content.FindAllBelow<ImageTextReusableCell>().Select(shown =>
            $"{shown.m_Text.Text} {(shown.m_Image.IsEnabled ? shown.m_Image.Sprite!.Name : "")}");
    }

    private Button MakeButton(string name, float x = 0) => CanvasDraft.Box(m_Canvas, name, x).AddComponent<Button>();

    private void Tap(Component target)
    {
        Send(PlatformEventKind.PointerDown, CanvasDraft.PlaceOf(target));
        Send(PlatformEventKind.PointerUp, CanvasDraft.PlaceOf(target));
    }

    /// <summary>
    /// The step lets the scene handle this event before the next one is sent.
    /// </summary>
    private void Send(PlatformEventKind kind, Vector2 place)
    {
        Host.Send(new PlatformEvent(kind, 0, place));
        Step();
    }
}
