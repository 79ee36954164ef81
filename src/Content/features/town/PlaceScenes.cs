/*
 * Builds two windows and adds each to the bundle named by its path: one for choosing the look of a
 * place, one for finishing its construction early. The first has a scrolling shelf of tiles
 * between a cancel and a confirm button; the tile is a hidden template with two detail plates,
 * handed to MapGroupSelectUI together with the row that takes the buttons. The second is a plain
 * panel with the time left and a price. The methods only lay out and connect: taps go to handlers
 * of the UI components, which also receive the labels and objects they have to change.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows for choosing the look of a place in town, and for speeding up its construction.</summary>
internal sealed class PlaceScenes(ContentBuild build)
{
    /// <summary>
    /// A cell is much taller than its tile: the 238 pixels above the tile leave room for the plate
    /// with details.
    /// </summary>
    private const float CellWidth = 200;
    private const float CellHeight = 450;
    private const float TileWidth = 168, TileHeight = 212;

    public void Add()
    {
        AddChoice();
        AddConstruction();
    }

    private void AddChoice()
    {
        var path = ScenePaths.kMapGroupSelect;
        var screen = Pane.Screen(path.name!, build.Kit);
        var choice = screen.Object.AddComponent<MapGroupSelectUI>();
        // The screen already comes with a raycaster; this only passes it on.
        choice.m_UIRaycaster = screen.Object.GetComponent<UIRaycaster>()!;
        choice.m_All = screen.Object.AddComponent<CanvasGroup>();
        var bar = new CurrencyBar(screen, [StaticCurrencyHud.Coins, StaticCurrencyHud.Gems, StaticCurrencyHud.Stars]);
        // Most places are built for the story.
        bar.Fader.m_FadeOutForStoryMode = false;
        choice.m_CurrencyHud = bar.Hud;

        var heading = screen.Part("Heading", new Rect(0, 0, 10, 10));
        // The place is in the middle, and the button that skips a lesson at the upper left.
        heading.Hang(Vector2.One, new Vector2(-250, 54));
        // Not on a coloured plate: without a window below, that looks like a button.
        var plate = heading.Middle("Plate", 420, 72);
        // Backgrounds that are only decoration let taps through to what lies behind them. The same
        // goes for the story plate and the counter.
        plate.Fill("tile").TakesRays = false;
        choice.m_Title = plate.Label("Choose a look", TextStyle.Headline with { Size = 34 }, new Rect(20, 0, 380, 72));
        Pane.Localize(choice.m_Title, "MapGroupSelect:Title");
        var story = heading.Part("For the story", new Rect(-205, 42, 420, 66));
        story.Fill("tile").TakesRays = false;
        choice.m_ForStory = story.Label("Next for the story: 5", TextStyle.Body, new Rect(16, 2, 388, 62));
        // Hidden at the start. The component holds only the label, whose parent is this plate.
        story.Object.IsActive = false;

        // Room for four cells, three gaps of 8 and a margin of 12 on either side: 800 + 24 + 24 =
        // 848. A fifth look has to be scrolled to.
        const float width = 4 * CellWidth + 3 * 8 + 24;
        // The extra 290 makes the counter reach 145 past the shelf on each side, which puts it
        // behind the round buttons too.
        var counter = screen.Part("Counter", new Rect(0, 0, width + 290, TileHeight + 100));
        counter.Hang(new Vector2(0.5f, 0), new Vector2(0, -TileHeight / 2 - 24));
        counter.Fill("panel").TakesRays = false;
        var shelf = screen.Part("Shelf", new Rect(0, 0, width, CellHeight + 24));
        shelf.Hang(new Vector2(0.5f, 0), new Vector2(0, -CellHeight / 2 - 34));
        var row = shelf.ScrollRow(new Rect(12, 12, width - 24, CellHeight), gap: 8);
        (choice.buttonsRoot, choice.buttonsView) = (row.Transform, row.Behaviour);
        // One step of the wheel moves the row by a cell and its gap, 208 pixels, so the tiles keep
        // their alignment. The 8 has to match the gap of the row and the one in the width above.
        row.Behaviour.WheelStep = (CellWidth + 8) * Pane.Unit;
        // The template is a child of the shelf and not of the row, so it takes no place among the
        // real tiles.
        choice.mapItemButtonTemplate = MakeLook(shelf);

        // Placed 70 beyond the edges of the shelf, at -494 and 494 from the middle.
        choice.cancelButton = AddRoundButton(screen, "Cancel", Tone.Coral, "icon-close", -width / 2 - 70);
        choice.cancelButton.onTapped.Calls(choice, c => c.OnCancelButton);
        choice.okButton = AddRoundButton(screen, "Confirm", Tone.Green, "icon-check", width / 2 + 70);
        choice.okButton.onTapped.Calls(choice, c => c.OnOkButton);
        // Can't be tapped at the start. The component gets the button in okButton and decides when
        // that changes.
        choice.okButton.IsInteractable = false;
        // Same x as the confirm button but only 60 above the bottom edge, against 146 for the
        // button, so the price stands beneath it.
        var price = screen.Part("Price", new Rect(0, 0, 160, 44));
        price.Hang(new Vector2(0.5f, 0), new Vector2(width / 2 + 70, -60));
        choice.m_OkPrice = price.Label("", TextStyle.Headline, new Rect(0, 0, 160, 44));

        choice.m_BalanceChangeEffectsCanvas = screen.Layer("Effects").Object;
        choice.m_BalanceChangeEffectPrefab = MakePriceTaken(screen);
        // Taken from the shop's content, so changes to that question show up here as well.
        choice.m_PurchaseConfirmPrefab = build.Get<ShopContent>().PurchaseConfirm;
        choice.m_PurchaseConfirmParent = screen.Layer("Question").Object;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    private static ButtonAdv AddRoundButton(Pane screen, string name, Tone tone, string icon, float x)
    {
        const float size = 112;
        // The corner is hung on the screen and the button sits in its middle. They are separate
        // objects, and only the inner one gets the plain name.
        var place = screen.Part($"{name} corner", new Rect(0, 0, size, size));
        place.Hang(new Vector2(0.5f, 0), new Vector2(x, -TileHeight / 2 - 40));
        var button = place.RoundButton(tone, icon, size / 2, size / 2, 50);
        button.SceneObject.Name = name;
        return button;
    }

    /// <summary>Tile for a look. The selected one has a plate with details above it.</summary>
    private MapGroupSelectButtonUI MakeLook(Pane shelf)
    {
        var cell = shelf.Part("Look", new Rect(0, 0, CellWidth, CellHeight));
        // Tells the row how much room a tile wants. It is read from the transform, so the cell
        // must have its size by now.
        cell.Object.AddComponent<LayoutInputs>().Preferred = cell.Transform.SizeDelta;
        var look = cell.Object.AddComponent<MapGroupSelectButtonUI>();
        // Has to be set before the plates are made, because MakePlate copies it into each of them.
        look.lockedMaterial = build.Bundle(ScenePaths.kMapGroupSelect.bundle!)
            .Add("locked_look", LilacGrey.Make("locked_look"));
        // Both plates are built for every tile, and the component holds one in each field. They
        // differ only in the percentage label.
        look.tooltipNormal = MakePlate(cell, look, "Plate", hasBonus: false);
        look.tooltipBonus = MakePlate(cell, look, "Plate with bonus", hasBonus: true);

        const float picture = TileWidth - 32;
        // Stands at the bottom of the cell and in its middle: x is 16 and y is 238, with y counted
        // downwards.
        var tile = cell.Part(
            "Tile", new Rect((CellWidth - TileWidth) / 2, CellHeight - TileHeight, TileWidth, TileHeight));
        // The plain sprite is read from the image just after it is filled, so it is always the one
        // that the tile starts with.
        look.buttonBGImage = tile.Fill("tile");
        (look.buttonBGSprite_NotSelected, look.buttonBGSprite_Selected) =
            (look.buttonBGImage.Sprite!, build.Kit.SpriteOf("tile-selected"));
        // The picture is 136 pixels square and ends at 150, so the price below it can start at
        // 152.
        look.buttonIcon = tile.LatePicture(new Rect(16, 14, picture, picture));
        look.m_Price = tile.Label("50", TextStyle.Headline, new Rect(10, picture + 16, TileWidth - 20, 50));
        look.m_InUseMark = tile.Picture("tick", TileWidth - 6, 6).SceneObject;
        tile.AsButton().onTapped.Calls(look, l => l.OnButtonPress);
        // Switched off last, once everything is connected. Copies of the template start hidden and
        // have to be switched on.
        cell.Object.IsActive = false;
        return look;
    }

    private static MapGroupSelectButtonTooltip MakePlate(
        Pane cell, MapGroupSelectButtonUI look, string name, bool hasBonus)
    {
        const float width = CellWidth + 8, height = 112, line = 36;
        var plate = cell.Part(name, new Rect(-4, 8, width, height));
        // It grows upwards from the tile.
        plate.Transform.Pivot = new Vector2(0.5f, 0);
        // With the pivot at the bottom middle, this point is the plate's lower edge: 100 across
        // and 230 below the top of the cell, which is 8 above the tile at 238. More lines
        // therefore push the top edge up and never cover the tile.
        plate.Transform.AnchoredPosition = new Vector2(CellWidth / 2, TileHeight + 8 - CellHeight) * Pane.Unit;
        var tooltip = plate.Object.AddComponent<MapGroupSelectButtonTooltip>();
        (tooltip.m_BG, tooltip.m_LockedMaterial) = (plate.Fill("card"), look.lockedMaterial);
        var timer = plate.Part("Time left", new Rect(width / 2 - 60, -20, 120, 28));
        (tooltip.m_TimerContainer, timer.Object.IsActive) = (timer.Object, false);
        timer.Fill("tag-coral");
        timer.Label("2d 3h", TextStyle.Count, new Rect(8, 0, 104, 28));
        // Without a bonus the label stays unset, so code that writes the percentage must know
        // which plate it has.
        if (hasBonus)
            tooltip.m_BonusPercentLabel = plate.Pill("+10%", 48, -12);
        // From here on the parts give no position of their own; the column stacks them in the
        // order in which they are added.
        plate.Column(top: 14, side: 12, bottom: 16, gap: 4);
        tooltip.m_NameLabel = Pane.Shrinking(plate.Paragraph("Coral parasols", TextStyle.Number));
        tooltip.m_OwnedContainer = AddState("Yours", "MapGroupSelectTooltip:Owned");
        tooltip.m_LockedLabel = Pane.Shrinking(plate.Paragraph("Locked", TextStyle.Caption.Centred));
        tooltip.m_LockedContainer = tooltip.m_LockedLabel.SceneObject;
        var guest = AddButton("Guests", "Map:Guests");
        guest.onTapped.Calls(look, l => l.VisitGuest);
        // The container is the slot around the button, not the button. Hiding it takes away the
        // whole row; hiding the button alone would leave the slot behind. The same holds for the
        // prize.
        tooltip.m_GuestContainer = guest.SceneObject.Parent!;
        var prize = AddButton("Win it", "MapGroupSelectTooltip:Earnable");
        prize.onTapped.Calls(look, l => l.DismissAndGoToCookingEvent);
        tooltip.m_EarnableContainer = prize.SceneObject.Parent!;
        return tooltip;

        ButtonAdv AddButton(string text, string id)
        {
            // The slot is 6 pixels higher than the button, which leaves some air below it.
            var button = plate.Slot(text, 160, 54).TealButton(text, new Rect(0, 0, 160, 48));
            Pane.Localize(button, id);
            return button;
        }

        SceneObject AddState(string text, string id)
        {
            // The plate's width of 208 without the side margins of 12 leaves 184.
            var state = plate.Slot(text, width - 24, line);
            Pane.Localize(state.Label(text, TextStyle.Caption.Centred), id);
            return state.Object;
        }
    }

    private SceneObject MakePriceTaken(Pane screen)
    {
        var price = screen.Part("Price taken", new Rect(0, 0, 240, 60));
        // The fade works on this group and so covers all that is inside.
        price.Object.AddComponent<CanvasGroup>();
        var words = price.Part("Words", new Rect(0, 0, 240, 60));
        words.Label("-50", TextStyle.On(Tone.Honey, 40), new Rect(0, 0, 240, 60));
        // The inner words move while the outer object fades, so the place of the outer one stays
        // free for whoever positions the effect. It is fully visible until 600 and gone at 1000.
        var rise = new AnimatorData().AddState("Rise", new ClipDraft(price.Object)
            .Move(words.Object, (0, Vector2.Zero), (1000, new Vector2(0, 130)))
            .Fade(price.Object, (0, 1), (600, 1), (1000, 0))
            .Finish());
        price.Object.AddComponent<Animator>().Data =
            build.Bundle(ScenePaths.kMapGroupSelect.bundle!).Add("price_taken_clips", rise);
        price.Object.IsActive = false;
        return price.Object;
    }

    private void AddConstruction()
    {
        const float width = 560;
        var path = ScenePaths.kMapConstructionSpeedup;
        var screen = Pane.Screen(path.name!, build.Kit);
        var speedup = screen.Object.AddComponent<MapConstructionSpeedupUI>();
        var panel = screen.OpenWindow(width, 480);
        Pane.Localize(panel.Title("Under construction", Tone.Teal, 400), "MapConstructionSpeedup:Title");
        panel.CloseButton().onTapped.Calls(speedup, s => s.OnCancelButton);
        var tray = panel.Tray(new Rect(34, 66, width - 68, 180));
        tray.With(build.Art("town/building")).Picture("scaffold-small-covered", 124, 158, 0.9f);
        Pane.Localize(
            tray.Label("Ready in", TextStyle.Body, new Rect(246, 30, 200, 40)), "MapConstructionSpeedup:ReadyIn");
        var time = tray.Part("Time", new Rect(226, 76, 240, 60));
        time.Line(gap: 12);
        // Its drawings include the icon that the shop shows when a pearl is missing.
        time.With(build.Art("icons")).Slot("Clock", 54, 60).Picture("icon_construction_speedup", 27, 30, 1.15f);
        speedup.timerText = time.Write("20s", TextStyle.Number with { Size = 42 });
        Pane.Localize(
            panel.Label("Waiting is free.", TextStyle.Caption.Centred, new Rect(40, 254, width - 80, 72)),
            "MapConstructionSpeedup:WaitingIsFree");
        // Returns the button and its price label separately: the tap goes to the speedup handler,
        // and the label becomes costText so that the component can change the price.
        var (now, price) = panel.BuyButton(Tone.Honey, "Finish now", "1", new Rect(70, 346, width - 140, 84));
        Pane.Localize(now, "MapConstructionSpeedup:FinishNow");
        now.onTapped.Calls(speedup, s => s.OnSpeedupButton);
        speedup.costText = price;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
