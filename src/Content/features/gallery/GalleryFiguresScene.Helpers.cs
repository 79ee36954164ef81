/*
 * Adds a sheet of eight cards over the first figures page, where ready-made components drive buoy
 * skeletons. AddHelpers creates the sheet hidden, with a round button to open it, and fills the
 * cards one by one. The card methods follow one pattern: AddBuoy places a figure, then a component
 * is attached and pointed at it. Where a card has buttons, they call that component, so no card
 * needs a script of its own.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Second page: components that animate figures without code, shown on a buoy.</summary>
internal sealed partial class GalleryFiguresScene
{
    private const float HelperHeight = 430;

    private void AddHelpers(Pane page)
    {
        // Sits on the page because the sheet starts inactive. The button can reach it while the
        // sheet is still closed.
        var pages = page.Object.AddComponent<GalleryPage>();
        page.RoundButton(Tone.Honey, "icon-book", 1556, 40).Clicked.Calls(pages, p => p.OpenWindow);
        var sheet = page.Part("Helpers", new Rect(0, 0, 1600, 1000));
        (pages.m_Window, sheet.Object.IsActive) = (sheet.Object, false);
        // Twice as wide and high as the page of 1600 by 1000, with 800 to spare at the sides and
        // 500 above and below. It covers the figures behind it on screens of other shapes too.
        sheet.With(kit).Shade(new Rect(-800, -500, 3200, 2000), Palette.Deep);

        AddAnswer(AddHelper(sheet, 0, "Events"));
        AddEnabler(AddHelper(sheet, 1, "While it rings"));
        AddBlend(AddHelper(sheet, 2, "Blended"));
        AddTint(AddHelper(sheet, 3, "Tinted"));
        AddStretch(AddHelper(sheet, 4, "Four seconds"));
        AddPlayButton(AddHelper(sheet, 5, "One button"));
        AddReplay(AddHelper(sheet, 6, "In turn"));
        var last = AddHelper(sheet, 7, "By number");
        AddNumbers(last, AddBuoy(last, CardWidth / 2), 330, "Rock", "Ring", "Hop");
    }

    /// <summary>
    /// Cards fill rows of four: place 6 is column 2 of row 1, at x = 24 + 2 * 392 = 808 and y = 50
    /// + 476 = 526.
    /// </summary>
    private static Pane AddHelper(Pane sheet, int place, string title)
    {
        var card = sheet.Card(new Rect(
            24 + place % 4 * (CardWidth + 16), 50 + place / 4 * 476, CardWidth, HelperHeight));
        card.Title(title);
        return card;
    }

    /// <param name="loops">False leaves the buoy still.</param>
    private SkeletonAnimation AddBuoy(Pane card, float x, string movement = "Still", bool loops = true)
    {
        // The skeleton is measured in world units, so it must be scaled up to canvas units. The
        // factor 1.2 makes it a fifth larger than that.
        var place = card.Point("Buoy", x, 250, Canvas.UnitsPerWorldUnit * 1.2f);
        var figure = place.Object.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop, figure.SortingOrder) = (buoy, movement, loops, 1);
        return figure;
    }

    /// <summary>When the left bell strikes, the right one answers. The first strike also shows a star.</summary>
    private void AddAnswer(Pane card)
    {
        var (first, second) = (AddBuoy(card, 100, "Ring"), AddBuoy(card, 270));
        var star = card.Star(CardWidth / 2, 360, 30).SceneObject;
        star.IsActive = false;
        // The event is called "ring" in lower case, while the animation that raises it is "Ring".
        // The two names are not interchangeable.
        var activator = first.SceneObject.AddComponent<OnSpineEventActivator>();
        (activator.m_ObservedSkeleton, activator.m_ObservedEventName, activator.m_ObjectsToActivate) = (first, "ring", [star]);
        // Listens to the same event independently of the activator, so either component can be
        // removed without the other.
        var player = first.SceneObject.AddComponent<OnSpineEventSkeletonAnimationPlayer>();
        (player.m_ObservedSkeleton, player.m_ObservedEventName) = (first, "ring");
        (player.m_ReactingSkeleton, player.m_ReactingAnimationName, player.m_WillReactionLoop) = (second, "Hop", true);
    }

    /// <summary>The star swings as long as the bell does.</summary>
    private void AddEnabler(Pane card)
    {
        var figure = AddBuoy(card, CardWidth / 2, "Ring");
        var swing = card.Star(CardWidth / 2, 360, 30).SceneObject.AddComponent<PingPongRotation>();
        swing.zAxisConfig = new PingPongRotation.AxisConfig { enabled = true, minAngle = -30, maxAngle = 30, speed = 2 };
        // The star's swing is switched on by the name of the animation that starts, so "Ring" must
        // match the name used by the buttons below.
        var enabler = figure.SceneObject.AddComponent<OnSkeletonAnimationEnabler>();
        (enabler.m_EnabledTarget, enabler.m_Publisher, enabler.m_StartAnimationNames) = (swing, figure, ["Ring"]);
        // These buttons let the user start and stop the bell. They stand above the buoy because
        // the star takes the space below it.
        AddNumbers(card, figure, 50, "Still", "Ring");
    }

    private void AddBlend(Pane card)
    {
        var figure = AddBuoy(card, CardWidth / 2, "Rock");
        // Mixes half of "Hop" into "Rock", which the figure goes on playing as its own animation.
        var blender = figure.SceneObject.AddComponent<SkeletonAnimationBlender>();
        (blender.m_Skeleton, blender.m_AnimationName, blender.m_BlendAlpha) = (figure, "Hop", 0.5f);
    }

    private void AddTint(Pane card)
    {
        // Left without a tint for comparison with the one on the right.
        AddBuoy(card, 100, "Rock");
        AddBuoy(card, 270, "Rock").SceneObject.AddComponent<SkeletonMaterialTinter>().m_TintColor = Palette.Lilac;
    }

    private void AddStretch(Pane card)
    {
        var figure = AddBuoy(card, CardWidth / 2);
        // The three animations are made to last 4 seconds together. Index 1 counts from zero, so
        // it is "Rock", in the middle, that is stretched to fill the time.
        var mixer = figure.SceneObject.AddComponent<SkeletonSequenceMixer>();
        (mixer.m_Skeleton, mixer.m_AnimationSequence) = (figure, ["Ring", "Rock", "Ring"]);
        (mixer.SequenceDuration, mixer.m_StretchDurationIndex) = (4, 1);
        card.GreenButton("Play", new Rect(98, 330, 180, 62)).Clicked.Calls(mixer, m => m.StretchAndPlaySequence);
    }

    private void AddPlayButton(Pane card)
    {
        var (first, second) = (AddBuoy(card, 100), AddBuoy(card, 270));
        var button = card.GreenButton("Play", new Rect(98, 330, 180, 62));
        var player = button.SceneObject.AddComponent<SkeletonSequencePlayButton>();
        player.m_PlayButton = button;
        // Both lists start with the same tap but differ in length, two against three, so one buoy
        // finishes its list before the other.
        player.m_SimultaneousSequences =
        [
            new SkeletonSequence { skeleton = first, skeletonStates = ["Ring", "Rock"] },
            new SkeletonSequence { skeleton = second, skeletonStates = ["Hop", "Ring", "Rock"] },
        ];
    }

    private void AddReplay(Pane card)
    {
        var figure = AddBuoy(card, CardWidth / 2);
        figure.m_StateSequence = ["Ring", "Hop", "Rock"];
        (figure.playSequence, figure.loopFinal) = (true, true);
        // Opening the sheet enables the figure, so the sequence starts from "Ring" each time.
        // Without this it would not begin again after the first showing.
        figure.SceneObject.AddComponent<SkeletonAnimationReplayOnEnable>();
    }

    private static void AddNumbers(Pane card, SkeletonAnimation figure, float y, params string[] movements)
    {
        var numbers = figure.SceneObject.AddComponent<IndexedAnimator>();
        (numbers.m_Skeleton, numbers.m_StateNames) = (figure, movements);
        // The buttons share 324, which leaves 26 on either side of the card. Three movements get
        // 108 each, and 10 of that is the gap.
        var width = 324f / movements.Length;
        // The button passes its index and not its name, so the order of movements has to be the
        // same here and in m_StateNames. Both use the same array.
        foreach (var (i, movement) in movements.Index())
            card.TealButton(movement, new Rect(26 + i * width, y, width - 10, 56)).Clicked.Calls(numbers, n => n.Play, i);
    }
}
