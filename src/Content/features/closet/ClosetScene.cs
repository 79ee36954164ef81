/*
 * Builds the closet as a tree of objects and stores it as a scene in a bundle. Add first makes the
 * screen and its AvatarUI component, then passes that component to helpers, which put the objects
 * they create into its fields and connect buttons to its methods. AddWardrobe runs before the
 * pages are filled, since it creates and returns them. Children made later lie in front of earlier
 * ones, so the order of calls also decides what covers what. A second Nell, with a camera of her
 * own, goes beside the screen as a separate model.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A mirror with Nell before it, and a wardrobe with a door for each category.</summary>
internal sealed partial class ClosetScene(ContentBuild build, Artwork room)
{
    /// <summary>Where Nell stands before the mirror.</summary>
    private static readonly Vector2 s_Standpoint = new(344, 792);

    /// <summary>Inside of the wardrobe.</summary>
    private static readonly Rect s_Page = new(714, 200, 820, 756);

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kAvatarUIModal.bundle!);

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kAvatarUIModal.name!, build.Kit);
        AddRoom(screen.With(room));
        var closet = screen.Object.AddComponent<AvatarUI>();
        var all = screen.Middle("Room", 1600, 1000);
        AddNell(all, closet);
        AddSlideOut(all, closet);
        // Index order follows the doors: 0 clothing, 1 accessories, 2 sets, 3 collections. A door
        // inserted or moved in AddWardrobe shifts these numbers too.
        var pages = AddWardrobe(all);
        // Badges sit 90 to the right of a door's centre and 28 above it: sets is door 2 at 800 + 2
        // * 216 = 1232, so 1322; collections is at 1448, so 1538. These are fixed numbers and must
        // be changed along with the doors.
        closet.m_SetsBadge = AddBadge("Sets news", 1322);
        closet.m_CollectionsBadge = AddBadge("Collections news", 1538);
        closet.m_CollectionsBadge.AddComponent<TutorialInteractible>();
        AddItems(pages[0], pages[1]);
        AddSets(pages[2]);
        new CollectionCards(build).AddTo(pages[3], s_Page);
        AddTop(screen, closet);
        AddTools(all, closet);
        screen.BackKey().Calls(closet, c => c.OnCloseButtonPressed);
        screen.Object.AddComponent<MarrowickEntitasController>();
        m_Bundle.AddScene(screen.Object.Name, screen.Object, AddModel(closet), WindowCamera.Make());

        SceneObject AddBadge(string name, float x)
        {
            var news = all.Point(name, x, 116, 1.25f);
            news.Badge("!");
            return news.Object;
        }
    }

    private static void AddRoom(Pane screen)
    {
        // Stripes start at 0, 80 and so on up to 2320, which makes thirty.
        const int width = 2400, stripe = 80;
        var scenery = screen.Middle("Walls", width, 1000);
        for (var x = 0; x < width; x += stripe)
            scenery.Part("Stripe", new Rect(x, 0, stripe, 1000)).Fill("room-wall");
        scenery.Part("Floor", new Rect(0, 712, width, 288)).Fill("room-floor");
        // The same size as the pane "Room" in Add, so coordinates agree between the two: the
        // mirror at x 346 stands by Nell at 344.
        var things = screen.Middle("Things", 1600, 1000);
        things.Picture("closet-porthole", 92, 192);
        things.Picture("closet-mirror", 346, 728);
        things.Picture("closet-rug", 346, 786);
        things.Picture("diner-plant", 70, 752, 0.9f);
        things.Picture("closet-boxes", 606, 750);
        foreach (var (x, y, size) in new[] { (96, 420, 1), (580, 270, 0.9f), (608, 320, 0.5f), (74, 466, 0.5f) })
            things.Picture("sparkle", x, y, size);
    }

    /// <summary>Adds Nell, who walks in from the left.</summary>
    private void AddNell(Pane all, AvatarUI closet)
    {
        // Her standpoint is x 344, so a way of 560 starts her at -216, beyond the left edge of the
        // area.
        const float size = 2.02f, way = 560, time = 900;
        var entrance = all.Part("Entrance", new Rect(0, 0, 1600, 1000));
        var nell = entrance.Point("Nell", s_Standpoint.X, s_Standpoint.Y, size);
        var figure = closet.m_PimsyAnimation = nell.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().InCloset, false);
        nell.Object.AddComponent<ManualAvatarEquipsComponent>();
        closet.m_AvatarObject = nell.Object;
        // The clip moves Nell but is drafted on the entrance, which therefore also carries the
        // animator. The last key is zero, so that she ends on her standpoint, and the linear ease
        // keeps her pace even.
        var steps = new ClipDraft(entrance.Object)
            .Move(nell.Object, (0, new Vector2(-way * Pane.Unit, 0)), (time, Vector2.Zero, Ease.Linear)).Finish();
        closet.m_IntroAnimator = entrance.Object.AddComponent<Animator>();
        closet.m_IntroAnimator.Data = m_Bundle.Add("closet_intro", new AnimatorData().AddState("intro", steps));
    }

    /// <summary>Tools for developers, hidden from players.</summary>
    private static void AddTools(Pane all, AvatarUI closet)
    {
        closet.m_CheatsAnimationLabelDropdown = all.Dropdown(new Rect(20, 110, 300, 50));
        closet.m_CheatsAnimationLabelDropdown.Changed.Calls(closet, c => c.OnAnimationSelected);
        closet.m_CheatsShowAllbutton = all.GreyButton("Show all", new Rect(330, 106, 140, 56));
        closet.m_CheatsShowAllbutton.Clicked.Calls(closet, c => c.OnCheatsShowAllButtonPressed);
        closet.m_CheatUnlockAllButton = all.GreyButton("Get all", new Rect(480, 106, 130, 56));
        closet.m_CheatUnlockAllButton.Clicked.Calls(closet, c => c.OnCheatsUnlockAllButtonPressed);
    }

    private void AddSlideOut(Pane all, AvatarUI closet)
    {
        var pane = all.With(room).Part("Item", new Rect(0, 862, 620, 130));
        pane.Picture("closet-slide-out", 0, 0);
        pane = pane.With(build.Kit);
        var info = closet.m_ItemSlideout = pane.Object.AddComponent<AvatarInfoSlideout>();
        info.m_Title = pane.Label("Sou'wester", (TextStyle.Headline with { Size = 32 }).Left, new Rect(36, 14, 360, 46));
        // Both plates fill the same rectangle and share one label, so they are alternatives. The
        // label is made after them to lie in front, inset by 6 at the sides and by 2 above and
        // below.
        info.m_BackgroundEquipped = AddPlate("Worn", Tone.Green.Lip);
        info.m_BackgroundPreview = AddPlate("Tried on", Palette.Plum);
        info.m_ItemStateLabel = pane.Label("Worn", TextStyle.Count with { Size = 22 }, new Rect(416, 12, 158, 38));
        info.m_howToGetItemLabel =
            pane.Label("From the shop.", (TextStyle.Body with { Size = 21 }).Left.In(Palette.Plum), new Rect(36, 58, 544, 48));
        info.m_ShopButton = pane.TealButton("To the shop", new Rect(410, 55, 170, 44));
        Pane.Localize(info.m_ShopButton, "IAPModal:ToShop");
        info.m_ShopButton.onTapped.Calls(info, i => i.OnShopButtonPressed);
        var memento = pane.Part("Memento", new Rect(480, 12, 100, 100));
        (info.m_MementoContainer, info.m_MementoSprite) = (memento.Object, memento.Layer("Picture").Object.AddComponent<Image>());
        (info.m_MementoSprite.KeepsAspect, info.m_MementoSprite.TakesRays) = (true, false);
        pane.Object.IsActive = false;

        // Flat, because it cannot be clicked.
        Image AddPlate(string name, Colour colour)
        {
            var plate = pane.Part(name, new Rect(410, 10, 170, 42)).Fill("pill-42");
            plate.Colour = colour;
            return plate;
        }
    }

    /// <summary>The closed doors are behind the page, the open door in front of it.</summary>
    /// <returns>Page behind each door.</returns>
    private Pane[] AddWardrobe(Pane all)
    {
        (string Name, string Id, string Icon, Artwork Art, float Size)[] doors =
        [
            ("clothingTab", "Closet:Outfits", "icon-closet", build.Kit, 1.04f),
            ("accessoriesTab", "Closet:Extras", "wear-captain", build.Art("closet/icons"), 0.5f),
            ("setsTab", "Closet:Sets", "star-30", build.Kit, 1),
            ("collectionsTab", "Closet:Collections", "icon-gift", build.Kit, 1),
        ];
        // Centres of the doors are at 800, 1016, 1232 and 1448. A tab is 208 wide, which leaves a
        // gap of 8.
        const float first = 800, step = 216, top = 144;
        // Created before the wardrobe picture and the group with the pages, which puts the closed
        // doors behind both.
        var behind = all.Part("Closed", new Rect(0, 0, 1600, 1000));
        all.With(room).Picture("closet-wardrobe", 676, 176);
        var group = all.Part("Wardrobe", new Rect(0, 0, 1600, 1000));
        group.Object.AddComponent<UITabGroup>();
        var pages = new Pane[doors.Length];
        for (var i = 0; i < doors.Length; i++)
        {
            var door = doors[i];
            var x = first + i * step;
            pages[i] = group.Part($"{door.Name} page", s_Page);
            // Reaches 104 to the left of the centre and 46 above it, so the point (104, 46) inside
            // it coincides with (x, top) in the other pane. Both looks of a door thus appear at
            // one place, for door 0 at (800, 144).
            var tab = group.Part(door.Name, new Rect(x - 104, top - 46, 208, 84));
            var single = tab.Object.AddComponent<UISingleTab>();
            single.m_NormalState = AddLook(behind.Point(door.Name, x, top), "closet-tab", TextStyle.Body.In(Palette.Bark));
            single.m_SelectedState = AddLook(tab.Point("Open", 104, 46), "closet-tab-open", TextStyle.Number);
            single.m_SelectedContent = pages[i].Object;
            // The button is the tab's own rectangle and not a look, because the closed look
            // belongs to another pane.
            tab.AsButton();

            SceneObject AddLook(Pane look, string drawing, TextStyle style)
            {
                look.With(room).Picture(drawing, 0, 0);
                // The identifier serves twice: as the first text of the label and as the key for
                // its translation. The rectangle spans 92 on either side of the point, 184 of the
                // door's 208.
                Pane.Localize(
                    look.TextWithIcon(
                        door.Id, style with { Size = 23 }, new Rect(-92, -24, 184, 48), door.Art, door.Icon,
                        door.Size),
                    door.Id);
                return look.Object;
            }
        }
        return pages;
    }

    private void AddTop(Pane screen, AvatarUI closet)
    {
        var sign = screen.Part("Sign", new Rect(24, 16, 330, 66));
        sign.MoveSkip(0, 73);
        sign.Fill("plate-teal");
        Pane.Localize(
            sign.Label("Nell's closet", TextStyle.TitleOn(Tone.Teal, 40), new Rect(18, 0, 294, 64)), "Closet:Title");
        var top = screen.Part("Top", new Rect(0, 0, 860, 96));
        // Keeps the bar in the upper right corner: its centre is half its size, 430 by 48, in from
        // there.
        top.Hang(Vector2.One, new Vector2(-430, 48));
        var bar = new CurrencyBar(top, [StaticCurrencyHud.Energy, StaticCurrencyHud.Coins, StaticCurrencyHud.Gems]);
        bar.AddCloseButton().onTapped.Calls(closet, c => c.OnCloseButtonPressed);
    }

    /// <summary>Far away from the scene, so that only the camera for pictures sees this model.</summary>
    private SceneObject AddModel(AvatarUI closet)
    {
        // Half of 2.36 is 1.18, and the camera is 0.06 lower than that, so it sees from 0.06 below
        // Nell's origin to 2.30 above it.
        const float away = 500, height = 2.36f;
        var place = SceneObject.Draft("Model");
        place.Transform.LocalPosition = new Vector3(away, away, 0);
        var nell = SceneObject.Draft("Nell", place);
        var figure = closet.m_RenderTextureAvatar = nell.AddComponent<SkeletonAnimation>();
        figure.Data = build.Get<NellContent>().InCloset;
        nell.AddComponent<ManualAvatarEquipsComponent>();
        var eye = SceneObject.Draft("Camera", place);
        eye.Transform.LocalPosition = new Vector3(0, height / 2 - 0.06f, -10);
        // Disabled, so that it does not render by itself; AvatarUI gets the reference to use it.
        var camera = closet.m_RenderTextureCamera = eye.AddComponent<Camera>();
        (camera.HalfHeight, camera.Background, camera.IsEnabled) = (height / 2, null, false);
        return place;
    }
}
