/*
 * Builds the overlay that announces a level and stores it in the bundle under the name of the
 * default overlay path. AddTo makes the shade, the banner and a button over everything, and hands
 * the parts that depend on the level to LevelStartOverlayContainer. Two clips drive it: the intro
 * drops the banner and, after its stay, calls StartOutro; the outro lifts it and calls OutroDone.
 * AddGoal is public and static, so the goal card can be put on other panes too.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Banner before a level. It leaves by itself, or earlier with a tap anywhere.</summary>
internal sealed class LevelStartBanner(Artwork kit, Artwork art)
{
    private const float Width = 500;
    /// <summary>
    /// Also places the goal card, which starts 16 below the lower edge, at y = 300.
    /// </summary>
    private const float Height = 284;

    /// <summary>Milliseconds until the banner leaves.</summary>
    private const int Stay = 1400;

    /// <summary>Milliseconds for which it leaves. Taps count only afterwards, so it is quick.</summary>
    private const int Close = 220;

    /// <summary>
    /// The clips are made after the tree, as they refer to its objects, and the screen goes into
    /// the bundle last, when complete.
    /// </summary>
    public void AddTo(BundleDraft bundle)
    {
        var screen = Pane.Screen(LoadLevelStartOverlay.kDefaultOverlayPath.name!, kit);
        var all = screen.Layer("Container");
        var container = all.Object.AddComponent<LevelStartOverlayContainer>();
        screen.Object.AddComponent<LevelStartOverlay>().container = container;

        // Starts transparent; the intro darkens it.
        var shade = all.Layer("Shade").Object;
        shade.AddComponent<Image>().Colour = Palette.Ink.WithAlpha(0);
        var banner = all.Middle("Banner", Width, Height);
        banner.Hang(new Vector2(0.5f), new Vector2(0, VenueBuilder.WindowDrop));
        banner.Fill("panel");
        banner.Awning();
        banner.Object.AddComponent<LevelNumberText>().m_Text = banner.Title("Level 1", width: 340);
        var occasion = banner.Part("Event", new Rect(90, -84, 320, 46));
        occasion.Fill("tag-coral");
        container.m_TitleEvent = occasion.Label("Harbour Regatta", TextStyle.Count with { Size = 26 }, new Rect(16, 0, 288, 46));
        (container.m_BannerEvent, occasion.Object.IsActive) = (occasion.Object, false);
        banner.Light(new Rect(10, 82, 250, 190));
        // Both icons lie on one spot, as do the two end conditions beside them. The container gets
        // a reference to each, to tell time from customers.
        var icon = banner.Point("Icon", 135, 180);
        container.m_IconCountDownTime = icon.With(art).Picture("start-clock", 0, 0).SceneObject;
        container.m_IconCountDownCustomer = icon.With(art).Picture("start-guests", 0, 0).SceneObject;
        (container.m_BannerTimeEndCondition, container.m_EndConditionText_Time) =
            AddEndCondition(banner, "Time", "LevelStartOverlay:Time");
        (container.m_BannerCustomersEndCondition, container.m_EndConditionText_Customers) =
            AddEndCondition(banner, "Customers", "LevelStartOverlay:Customers");
        // Hangs from the bottom of the banner.
        container.m_Goal = AddGoal(banner, new Rect(-20, Height + 16, Width + 40, 64), kit);
        // Added last and as large as the screen, so that it lies over the banner and takes a tap
        // anywhere.
        var anywhere = all.Layer("Begin").AsButton();
        anywhere.onTapped.Calls(container, c => c.Dismiss);
        (container.m_DismissButton, container.m_Banner) = (anywhere.SceneObject, banner.Transform);

        all.Object.AddComponent<Animator>().Data =
            bundle.Add("LevelStartOverlay_clips", Clips(container, shade, banner.Object, icon.Object));
        bundle.Add(screen.Object.Name, screen.Object);
    }

    private static (SceneObject, Label) AddEndCondition(Pane banner, string name, string caption)
    {
        // Returns the part, to be shown or hidden as a whole, and the label for the number, which
        // starts empty.
        var part = banner.Part(name, new Rect(226, 108, 236, 140));
        Pane.Localize(part.Label(name, TextStyle.Headline.In(Palette.Plum), new Rect(0, 0, 236, 40)), caption);
        var amount = part.Label("", TextStyle.Headline with { Size = 84 }, new Rect(0, 40, 236, 92));
        amount.SceneObject.Name = "Amount";
        return (part.Object, amount);
    }

    /// <summary>Adds the next goal, for levels that have one.</summary>
    /// <param name="isInWords">Whether words explain the icon, which leaves no room for the points so far.</param>
    public static SceneObject AddGoal(Pane owner, Rect place, Artwork kit, bool isInWords = true)
    {
        // The card starts inactive and without its final text; WinConditionView gets the icon, the
        // target and, if there are words, the verb. Without words the verb is left unset.
        var (card, height) = (owner.Card(place), place.Height);
        var line = card.Layer("Line");
        line.Line(gap: 12);
        var icon = line.Slot("Icon", 42, height).Picture("icon-coin", 21, height / 2, 0.85f);
        icon.KeepsAspect = true;
        var view = card.Object.AddComponent<WinConditionView>();
        (view.m_UseSelectedLevelWinCondition, view.m_ConditionIcons, view.m_ConditionDisplays) =
            (true, [icon], LevelIntroScene.GoalIcons(kit));
        if (isInWords)
            view.m_ConditionVerb = line.Write("Earn coins", TextStyle.Headline.In(Palette.Plum));
        view.m_ConditionTarget = line.Write("450", TextStyle.Headline);
        view.m_ConditionTarget.SceneObject.Name = "Target";
        (card.Object.Name, card.Object.IsActive) = ("Goal", false);
        return card.Object;
    }

    private static AnimatorData Clips(
        LevelStartOverlayContainer container, SceneObject shade, SceneObject banner, SceneObject icon)
    {
        const float dim = 0.4f;
        // The banner rests WindowDrop below the centre, so that is added to the way up, and it
        // ends 860 above the centre whatever the drop is.
        var above = new Vector2(0, (860 + VenueBuilder.WindowDrop) * Pane.Unit);
        // The intro lands at 320 ms, 20 too low, and settles at 480, while the icon waits until
        // 400 to shake. The banner is still from 860 until Stay. The outro begins with the values
        // at which the intro ends, so nothing jumps, and calls OutroDone only when the banner is
        // away. Untouched, it all takes 1400 + 220 = 1620 ms.
        return new AnimatorData()
            .AddState(LevelStartOverlayContainer.kIntroClip, new ClipDraft(container.SceneObject)
                .Fade(shade, (0, 0), (300, dim))
                .Move(banner, (0, above), (320, new(0, -20)), (480, Vector2.Zero))
                .Turn(icon, (0, 0), (400, 0), (500, 11), (620, -9), (740, 5), (860, 0))
                .Call(Stay, container, c => c.StartOutro)
                .Finish())
            .AddState(LevelStartOverlayContainer.kOutroClip, new ClipDraft(container.SceneObject)
                .Fade(shade, (0, dim), (Close, 0))
                .Move(banner, (0, Vector2.Zero), (60, new(0, -20)), (Close, above))
                .Call(Close, container, c => c.OutroDone)
                .Finish());
    }
}
