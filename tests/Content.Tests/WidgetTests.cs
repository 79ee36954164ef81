/*
 * Exercises the small widgets of one gallery scene: bubbles, tooltips, back key, toaster, loading
 * cover, links and a few helpers. The test framework constructs the class anew for each test, so
 * each begins with a freshly opened scene. Most checks depend on time, which passes only as Step
 * or a played script advances the host; checks without a step between call and assertion demand
 * that the effect is immediate.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class WidgetTests : ContentTest
{
    private const string Up = MessageBubbleDisplayed.State;

    public WidgetTests() => Open("GalleryWidgets");

    private Scene Scene => Host.Scenes.Active!;

    [Fact]
    public void Only_one_bubble_speaks_at_a_time_and_its_last_message_stays_for_three_seconds()
    {
        var pool = Scene.Find<MessageBubblePool>()!;
        var (first, second) = (pool.GetBubbleFromPool()!, pool.GetBubbleFromPool()!);
        first.DisplayMessage("One");
        Step(60);
        Assert.Equal(Up, StateOf(first));

        // No frame passes between this call and the next check, so showing the second bubble has
        // to send the first away by itself. The pool may then hand out the first one again.
        second.DisplayMessage("Two");
        Assert.Equal("HideBubble", StateOf(first));
        Assert.Same(first, pool.GetBubbleFromPool());

        Step(60);
        // Comes 60 frames after "Two". Three seconds are 90 frames, so the bubble would be gone at
        // the next check, 120 frames after "Two", had this message not restarted its time. Another
        // 60 frames on, "Three" has had 120 and the bubble is hiding.
        second.DisplayMessage("Three");
        Step(60);
        Assert.Equal(Up, StateOf(second));
        Step(60);
        Assert.Equal("HideBubble", StateOf(second));

        first.DisplayMessage("Four");
        Step(10);
        DismissAllMessageBubblesEvent.Post();
        Assert.Equal("HideBubble", StateOf(first));

        static string StateOf(MessageBubble bubble) => bubble.m_Animator.CurrentState()!.Name;
    }

    [Fact]
    public void A_tooltip_lies_over_all_and_follows_its_thing_until_another_one_opens()
    {
        var template = Scene.Find<GalleryBubbles>()!.m_Tooltip;
        var things = Scene.FindAll<ButtonAdv>().Take(2).Select(button => button.SceneObject).ToArray();
        var tooltips = Array.ConvertAll(things, thing => Tooltip.Create(template, thing)!);

        tooltips[0].Display("One");
        Step(30);
        // Restarts the time of the tooltip. It is still open 60 frames after "One", while the
        // other tooltip, shown only once, has closed after 50 frames.
        tooltips[0].Display("Two");
        Step(30);
        Assert.True(IsOpen(tooltips[0]));
        // Moves the button and not the tooltip, which has to catch up within one frame.
        things[0].Transform.LocalPosition += new System.Numerics.Vector3(40, 0, 0);
        Step();
        Assert.Equal(things[0].Transform.Position.X, tooltips[0].Transform.Position.X, 1f);

        tooltips[1].Display("Three");
        Assert.Equal((false, true), (IsOpen(tooltips[0]), IsOpen(tooltips[1])));
        Step(50);
        Assert.False(IsOpen(tooltips[1]));

        static bool IsOpen(Tooltip tooltip) => tooltip.m_DismissButton.SceneObject.IsActive;
    }

    [Fact]
    public void The_back_key_closes_an_open_bubble_before_anything_else()
    {
        var count = 0;
        // Stays registered after a press and counts the presses that nothing opened later has
        // taken.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(() => count++, popActionOnBackButtonPressed: false);
        var tooltip = Tooltip.Create(Scene.Find<GalleryBubbles>()!.m_Tooltip, Scene.Find<ButtonAdv>()!.SceneObject)!;
        var bubble = Scene.Find<MessageBubblePool>()!.GetBubbleFromPool()!;
        tooltip.Display("One");
        // The bubble may not take clicks that are meant for something else.
        tooltip.m_DismissButton.SceneObject.IsActive = false;
        PressEscape();
        bubble.DisplayMessage("Two");
        PressEscape();
        // A count of 0 shows that both presses were used up by the tooltip and the bubble. Time
        // can't have closed the bubble, as a press waits half a second and a message stays for
        // three. The next press finds nothing open and reaches the counter.
        Assert.Equal((false, false, 0), (tooltip.IsOpen, bubble.IsOpen, count));
        PressEscape();
        Assert.Equal(1, count);

        void PressEscape() => new InputScript(["key Escape", "wait 0.5"]).Play(Host);
    }

    [Fact]
    public void News_wait_until_those_before_them_have_gone()
    {
        NotificationManager.Instance.ShowMessageInToaster("One", "");
        Step(30);
        var toaster = Host.Scenes.Find<ToasterMessage>()!;
        // Arrives while "One" is showing, so it has to wait: the text is unchanged right after the
        // call and only becomes "Two" within the next 30 frames.
        toaster.ShowMessage("Two");
        Assert.Equal("One", toaster.m_MessageText.Text);
        Step(30);
        Assert.Equal(("Two", "toastShown"), (toaster.m_MessageText.Text, toaster.m_Animator!.CurrentState()!.Name));
        toaster.Hide();
        Step(10);
        Assert.Equal("default", toaster.m_Animator.CurrentState()!.Name);
    }

    [Fact]
    public void The_cover_goes_from_as_far_as_it_has_come()
    {
        var overlay = GenericLoadingOverlay.Create()!;
        overlay.Show(0, 1.5f);
        // At 30 frames a second, 23 of the 45 frames of fading in bring the cover to about 0.51.
        // Ten of the 30 frames of fading out take away 0.33 and leave about 0.18; from a full
        // cover 0.67 would be left. Ten more frames bring it to nothing, and the cover is gone.
        Step(23);
        overlay.Remove(1);
        Step(10);
        Assert.InRange(overlay.m_CanvasGroup.Alpha, 0.1f, 0.3f);
        Step(10);
        // The variable still refers to an object, so this holds only through the engine's own
        // equality operator, which Assert.Null would not use.
        Assert.True(overlay == null);
    }

    [Fact]
    public void Each_link_of_a_text_leads_to_its_own_place()
    {
        var links = Scene.Find<OpenTMPTextHyperLinks>()!;
        StringManager.Instance.ReadStringsFromKeyValueDoc(
            "Gallery:Links=<link=\"https://harbour/one\">One</link> or <color={2}><link=\"https://harbour/two\">two</link></color>",
            reset: false);
        links.m_LinkTypes = [];
        links.SetLinkColorsToLabel(links.m_LinkIndexNormalColors);
        var label = links.m_Label!;
        // Without its tags the label reads "One or two", where index 8 is the w in the middle of
        // the second link. The centre of its box is the point to press.
        var letter = label.Block.LetterAt(8).Box;
        var place = label.Transform.ToWorld(new System.Numerics.Vector3(letter.Min + letter.Size / 2, 0));

        // A press without a release, so the link keeps its select colour until the check. The tap
        // afterwards completes the click, which takes the colour away and opens the page.
        new InputScript([$"press {place.X} {place.Y}"]).Play(Host);
        Step();
        Assert.Contains(links.m_LinkIndexSelectColors[1], label.Text);
        new InputScript([$"tap {place.X} {place.Y}"]).Play(Host);
        Step();

        Assert.DoesNotContain(links.m_LinkIndexSelectColors[1], label.Text);
        Assert.Equal("https://harbour/two", Host.Browser.LastPage?.AbsoluteUri);
    }

    [Fact]
    public void Small_parts_change_what_they_are_there_for()
    {
        // Three seconds, for the parts that act by themselves after a wait.
        Step(90);
        Assert.True(Scene.Find<DeparentAndReposition>()!.m_ObjectsToReparent[0] is { m_NewParent: { } tray, m_GameObject: { } star }
            && star.Parent == tray.SceneObject);
        Assert.False(Scene.Find<DisableObjectsAfterWait>()!.m_ObjectsToDisable[0]!.IsActive);

        var tidy = Scene.Find<TransformSnapper>()!;
        tidy.SnapChildren();
        // Heights are rounded so that tiny differences don't matter; one distinct value means that
        // the dishes stand in one line.
        Assert.Single(tidy.m_RootsToSnap.Select(static dish => MathF.Round(dish.Position.Y)).Distinct());

        var dishes = Scene.FindAll<EnableOnPressedButton>(withInactive: true);
        Array.ForEach([.. dishes], static dish => dish.OnButtonPressed());
        Assert.True(Scene.Find<OnDisableActivator>(withInactive: true)!.m_NextObjectToEnable.IsActive);

        var notes = Scene.Find<GalleryNotes>()!;
        notes.ShowLog();
        notes.TellAboutSoup();
        Step();
        Assert.Single(notes.m_Log.InstantiatedChildren);
        Assert.True(notes.m_Note.SceneObject.IsActive);

        var pictures = Scene.Find<GalleryPictures>()!;
        Assert.All(
            pictures.m_Flags.Content!.SceneObject.FindAllBelow<ImageReusableCell>(),
            static flag => Assert.NotNull(flag.m_Image!.Sprite));
    }
}
