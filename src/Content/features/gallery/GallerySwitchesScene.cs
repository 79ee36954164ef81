/*
 * Builds the scene "GallerySwitches", a page of interface controls: a card with five tabs, input
 * fields, a ranking, a counter made of digits, and a postcard that slides in. Add makes the screen
 * and one GallerySwitches component, then lets a helper fill each tab or area. The helpers for the
 * ranking, the counter and the postcard store what they made in that shared component, because its
 * methods are what their buttons call and work on. Templates and the dialog go into the bundle
 * rather than the scene, to be copied on demand.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Toggles, text fields and choices, and what moves because of them.</summary>
internal sealed class GallerySwitchesScene(BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Shared by the four activators in AddOptions, which is what links the two toggles and the two
    /// pictures to each other.
    /// </summary>
    private const CheatOptionActivator.Option Option = CheatOptionActivator.Option.TotemBoostAnimation;

    public void Add()
    {
        var screen = Pane.Screen("Gallery", art);
        screen.Fill("backdrop");
        var page = screen.Middle("Page", 1600, 1000);
        var rules = page.Object.AddComponent<GallerySwitches>();

        // The panes come back in the order of these pairs, and the calls below pick them by index:
        // 0 is "Roots", 4 is "Copies". A tab inserted in the middle shifts the indices after it.
        var (group, pages) = page.TabbedCard(
            new Rect(60, 100, 700, 340),
            ("Roots", "Roots"), ("Options", "Options"), ("Effects", "Effects"), ("Grid", "Grid"), ("Copies", "Copies"));
        // The galleries are in English only.
        foreach (var setter in group.SceneObject.FindAllBelow<StringSetter>(withInactive: true))
            setter.DestroyNow();
        AddRoots(pages[0]);
        AddOptions(pages[1]);
        AddEffects(pages[2]);
        AddGrid(pages[3]);
        AddCopies(pages[4]);
        AddInputs(page);
        AddRanking(page, rules);
        AddCounter(page, rules);
        AddPostcard(page, rules);
        // Comes after the helpers, so that the buttons they add are already below the screen.
        screen.LetButtonsBeHeard();
        bundle.AddScene("GallerySwitches", screen.Object);
    }

    /// <summary>The third is off from the start, and stays so.</summary>
    private static void AddRoots(Pane page)
    {
        var activator = page.Object.AddComponent<RootActivator>();
        activator.m_RootsMayBeActiveToggle = page.Choice("Shown together", new Rect(30, 36, 300, 56), isChecked: true);
        activator.m_Roots =
        [
            page.Tile(new Rect(40, 140, 110, 110), "dish-soup").Object,
            page.Tile(new Rect(180, 140, 110, 110), "dish-fish").Object,
            page.Tile(new Rect(320, 140, 110, 110), "dish-cake").Object,
        ];
        // Index 2 is the cake. The toggle merely permits the roots to be active, so checking it
        // does not bring back one that is off by itself.
        activator.m_Roots[2]!.IsActive = false;
    }

    private static void AddOptions(Pane page)
    {
        // Both toggles follow the same option, so a change made with one shows on the other too.
        foreach (var (text, x) in new[] { ("One switch", 30), ("The same", 360) })
        {
            var toggle = page.Choice(text, new Rect(x, 36, 300, 56));
            Follow(toggle.SceneObject).m_Toggle = toggle;
        }
        Follow(page.Tile(new Rect(40, 140, 110, 110), "icon-bolt").Object);
        // Reversed follower: the clock is hidden while the option is on, when the bolt is shown,
        // and the other way round.
        Follow(page.Tile(new Rect(180, 140, 110, 110), "icon-clock").Object).m_IsDeactivator = true;

        // Returns the activator so that the caller can add a toggle or reverse it. It can be
        // static because Option is a constant.
        static CheatOptionActivator Follow(SceneObject target)
        {
            var activator = target.AddComponent<CheatOptionActivator>();
            activator.m_Option = Option;
            return activator;
        }
    }

    private static void AddEffects(Pane page)
    {
        var tint = page.Object.AddComponent<GalleryTint>();
        tint.m_ApplyingToggle = page.Choice("Sunset", new Rect(30, 36, 300, 56));
        tint.m_Image = page.Shade(new Rect(30, 130, 640, 160), Palette.Sky).Object.FindBelow<Image>(withInactive: true)!;
        tint.m_Colour = Palette.Coral;
        // Sun and moon share one spot, so just one of them may be visible. "Day" starts checked,
        // hence the moon starts inactive.
        var (sun, moon) = (page.Picture("icon-smile", 120, 210, 1.8f), page.Picture("icon-clock", 120, 210, 1.8f));
        moon.SceneObject.IsActive = false;
        // The check mark is visible while the toggle is on.
        var mark = page.Choice("Day", new Rect(360, 36, 300, 56), isChecked: true).Mark!;
        mark.AddComponent<OnEnabledDisabledActivator>().m_RootsToAffect = [sun.SceneObject];
        // A second activator on the same mark works the other way round. Unchecking "Day" hides
        // the mark, which turns the sun off and the moon on; checking it again swaps them back.
        var night = mark.AddComponent<OnEnabledDisabledActivator>();
        (night.m_RootsToAffect, night.m_DisableAffectedRootsOnEnable) = ([moon.SceneObject], true);
    }

    private void AddGrid(Pane page)
    {
        // Cells are reused while scrolling, so the 500 entries set below do not need 500 objects.
        // Six cells of 94 with five gaps of 12 take 624 of the 628 pixels of width.
        var (grid, cell) =
            page.RecyclingGrid<GalleryRow>(new Rect(36, 36, 628, 268), new Vector2(94, 100), gap: 12);
        cell.Fill("tile");
        var row = cell.Behaviour;
        row.m_Image = cell.Picture("dish-soup", 47, 46, 0.62f);
        // The cell knows the whole set of dishes, since a reused cell has to change its picture
        // with the entry it shows.
        row.m_Pictures = GalleryListsScene.DishesOf(art);
        row.m_Text = cell.Pill("1", 98, 78);
        var rows = page.Object.AddComponent<GalleryRows>();
        (rows.m_List, rows.m_Count) = (grid, 500);
    }

    /// <summary>Copies of templates: one a frame, at random, and on request of a button.</summary>
    private void AddCopies(Pane page)
    {
        // The spread runs the query once, so each template enters the bundle a single time. Both
        // the copier for each frame and the random spawner below use this same array.
        SceneObject[] templates =
        [
            .. new[] { "soup", "cake", "tea" }.Select(dish =>
            {
                var template = Pane.Template($"GalleryTile_{dish}", art, 110, 110);
                template.Tile(new Rect(0, 0, 110, 110), $"dish-{dish}");
                return bundle.Add(template.Object.Name, template.Object);
            }),
        ];
        var row = page.Part("One a frame", new Rect(30, 36, 420, 110));
        // Layouts do not convert pixels the way panes do, hence the factor Pane.Unit. Three tiles
        // of 110 and two gaps of 30 take 390 of the row's 420.
        row.Object.AddComponent<RowLayout>().Spacing = 30 * Pane.Unit;
        row.Object.AddComponent<OnUpdatePrefabInstantiator>().m_FrameScheduler.m_PrefabsScheduledByFrame = templates;
        var spawner = page.Object.AddComponent<SpawnRandomPrefabs>();
        spawner.m_Prefabs = templates;
        // The points lie at the centres of tiles of 110 that start at x = 30 with gaps of 30: 30 +
        // 55 = 85, then 140 further each time.
        spawner.m_Locations = [.. new[] { 85, 225, 365 }.Select(x => page.Point($"Place {x}", x, 235).Object)];

        var dialog = Pane.Screen("GalleryDialog", art);
        var card = dialog.Middle("Card", 480, 260);
        card.Fill("panel");
        card.Label("Made when it was first asked for", TextStyle.Headline, new Rect(40, 30, 400, 100));
        // The component that closes the dialog sits on the dialog itself, so the reference stays
        // inside the template and a copy closes itself rather than another object.
        card.GreenButton("Close", new Rect(120, 150, 240, 70)).Clicked
            .Calls(dialog.Object.AddComponent<GalleryDialog>(), d => d.Close);
        // A higher order than the gallery's own screen draws the dialog in front of it.
        dialog.Object.GetComponent<Canvas>()!.SortingOrder = 1;
        var launcher = page.Object.AddComponent<PrefabDialogLaunchButton>();
        launcher.dialogPrefab = bundle.Add(dialog.Object.Name, dialog.Object);
        page.TealButton("A dialog", new Rect(470, 190, 200, 70)).Clicked.Calls(launcher, l => l.OnButtonClicked);
    }

    private static void AddInputs(Pane page)
    {
        var panel = page.Panel(new Rect(840, 100, 700, 400));
        panel.Title("Inputs", Tone.Grape);
        panel.Input("Your name", new Rect(40, 70, 300, 56), limit: 20);
        // The limit counts characters, and a minus sign is one of them: the field takes 999999 but
        // no number below -99999.
        panel.Input("A number", new Rect(360, 70, 300, 56), InputContent.Integer, limit: 6);
        panel.Input(
            "Write to the harbour master", new Rect(40, 150, 620, 120), lines: InputLineType.MultiLineNewline);
        panel.Dropdown(
            new Rect(40, 300, 300, 56),
            "Diner", "Pizzeria", "Bakery", "Lighthouse Hotel", "Fish van", "Town hall", "Beach", "Pier");
        panel.Checkbox("Remember this", new Rect(370, 300, 290, 56), isChecked: true);
    }

    private static void AddRanking(Pane page, GallerySwitches rules)
    {
        // Height of a tray. The list reserves 5 * (54 + 8) = 310 pixels for its five names, so a
        // longer list needs that 5 changed as well.
        const int height = 54;
        var panel = page.Panel(new Rect(60, 540, 700, 400));
        panel.Title("Ranking", Tone.Coral);
        var list = panel.Part("Guests", new Rect(40, 62, 400, 5 * (height + 8)));
        var column = list.Object.AddComponent<ColumnLayout>();
        column.Spacing = 8 * Pane.Unit;
        // Every tray has the same rectangle because the column layout sets the positions. The
        // order of the children is the ranking, so "You" starts last.
        foreach (var name in new[] { "Odette", "Milo", "Victor", "Nell", "You" })
            list.Tray(new Rect(0, 0, 400, height)).Label(name, TextStyle.Headline);
        var ranking = panel.Object.AddComponent<ChildIndexTweener>();
        (ranking.m_Swap.swappersParent, ranking.m_Swap.changeSiblingIndex) = (list.Transform, true);
        (ranking.m_SharedTweenParams.duration, ranking.m_SharedTweenParams.easeType) = (0.5f, Ease.InOutSine);
        // The layout is switched off during a swap, as it would otherwise pull the trays back into
        // their slots while they move.
        ranking.m_DisabledDuringSwap.layoutGroup = column;
        rules.m_Ranking = ranking;
        panel.GreenButton("Overtake", new Rect(470, 160, 200, 80)).Clicked.Calls(rules, r => r.Overtake);
        var moving = panel.Object.AddComponent<OnSwapInProgressToggle>();
        (moving.m_ChildIndexTweener, moving.m_SwapInProgressToggle) =
            (ranking, panel.Choice("Moving", new Rect(470, 262, 200, 56)));
    }

    private void AddCounter(Pane page, GallerySwitches rules)
    {
        // Places are 98 apart. The last digit starts at 24 + 4 * 98 = 416 and ends at 510, just
        // before the button at 528.
        const int digits = 5, width = 94;
        var panel = page.Panel(new Rect(840, 560, 700, 170));
        // With a mix of 0 the clips do not blend into each other, so a roll starts at once from
        // its own first key.
        var plate = new SkeletonDraft { UsualMix = 0 }
            .Bone("root", "").Bone("plate", "root").Slot("plate", "plate", art.SpriteOf("tile"));
        plate.Loop("Rest", 1000).Turn("plate", (0, 0));
        // The plate shrinks to 0.7 of its height by 80, and the loop brings it back to full height
        // by 160.
        plate.Loop("Roll", 160).Squash("plate", (0, Vector2.One), (80, new Vector2(1, 0.7f)));
        var data = bundle.Add("GalleryDigit", plate.Finish());

        var counter = panel.Object.AddComponent<DigitSpineScheduler>();
        // Animators run from the lowest digit to the highest, while places count from the left.
        // For i = 0 the place is 5 - 1 - 0 = 4, the rightmost, so the first animator shows the
        // ones.
        counter.m_DigitSpineAnimators = [.. Enumerable.Range(0, digits).Select(i => AddDigit(digits - 1 - i))];
        (counter.m_Scheduler.Config.idleAnimationName, counter.m_Scheduler.Config.transitionAnimationName) =
            ("Rest", "Roll");
        counter.m_Scheduler.Config.digitTransitionDuration = 0.15f;
        rules.m_Counter = panel.Object.AddComponent<QuantityDeferrer>();
        rules.m_Counter.m_DigitSpineScheduler = counter;
        panel.GreenButton("+137", new Rect(528, 44, 150, 80)).Clicked.Calls(rules, r => r.Count);

        DigitSpineAnimator AddDigit(int place)
        {
            var digit = panel.Part($"Digit {place}", new Rect(24 + place * (width + 4), 36, width, 94));
            var figure = digit.Point("Plate", 0, 0).Object.AddComponent<SkeletonGraphic>();
            (figure.Data, figure.StartingAnimation, figure.TakesRays) = (data, "Rest", false);
            var animator = digit.Object.AddComponent<DigitSpineAnimator>();
            animator.m_SkeletonAnimation = figure;
            // Added after the plate, so that the number is drawn on top of it.
            animator.m_Text = digit.Label("0", TextStyle.Headline with { Size = 48 });
            return animator;
        }
    }

    private static void AddPostcard(Pane page, GallerySwitches rules)
    {
        // The card is on a layer of its own, which is what slides in from the bottom. The button
        // is put on the page instead, so it stays where it is and can be pressed while the card is
        // away.
        var layer = page.Layer("Postcard");
        rules.m_Postcard = layer.ComesIn(ScreenTransitionAnimator.SequenceType.SlideBottom);
        layer.Card(new Rect(840, 790, 440, 140)).Label("Greetings from Marrowick!", TextStyle.Headline);
        page.TealButton("Send", new Rect(1320, 825, 200, 70)).Clicked.Calls(rules, r => r.SendPostcard);
    }
}
