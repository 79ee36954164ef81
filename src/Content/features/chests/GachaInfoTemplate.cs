/*
 * Builds the prefab that shows a chest with its light on the left and its contents, price and best
 * prizes on the right. Make creates the root and the modal, then lets AddChest, AddContents and
 * AddTray fill the modal's fields. The list must exist before the tray, because the tray's clips
 * move it. The motion data goes into the bundle here, while the prefab itself is returned for the
 * caller to add.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A chest in front of its light, with its certain and possible contents beside it.</summary>
internal sealed class GachaInfoTemplate(BundleDraft bundle, Artwork kit)
{
    private const float Width = 980, Height = 600;

    /// <summary>Height of a line for draws and of the list, in canvas units, as the game expects them.</summary>
    private const float RowWay = 60 / Pane.Unit, Rows = 200 / Pane.Unit;

    public SceneObject Make()
    {
        var root = Pane.Template("GachaInfo", kit, 1600, 1000);
        (root.Transform.AnchorMin, root.Transform.AnchorMax) = (default, Vector2.One);
        // With anchors in opposite corners and no extra size, the root stretches with whatever
        // holds it; 1600 by 1000 is just the size to start from.
        root.Transform.SizeDelta = default;
        var modal = root.Object.AddComponent<GachaInfoModal>();
        root.Dim(0.55f);
        var panel = root.Middle("Panel", Width, Height);
        panel.Fill("panel");
        modal.m_GachaTitleLabel = panel.Title("Surprise crate", Tone.Grape, 480);
        modal.m_CloseButton = panel.CloseButton();
        AddChest(modal, panel);
        // Starts at 428 and is 512 wide, which leaves 40 units at the right edge of the panel.
        var list = panel.Part("Contents", new Rect(428, 58, Width - 468, 504));
        AddContents(modal, list);
        AddTray(modal, panel, list);
        // Added to the list after the certain items and the draws, so the column places it below
        // them. The column decides the position, not the zeros in this Rect.
        modal.m_PurchaseButton = list.HoneyButton("200", new Rect(0, 0, 300, 84));
        modal.m_PurchaseButton.SceneObject.Name = "Buy";
        modal.m_PriceDisplay = modal.m_PurchaseButton.SceneObject.AddComponent<PriceDisplay>();
        modal.m_PriceDisplay.m_PriceLabel =
            modal.m_PurchaseButton.SceneObject.FindBelow<Label>(withInactive: true)!;
        return root.Object;
    }

    /// <summary>
    /// Makes an image that keeps its proportions inside the place and takes no rays, so it does not
    /// catch taps.
    /// </summary>
    private static Image Picture(Pane pane, Rect place)
    {
        var image = pane.Part("Picture", place).Object.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        return image;
    }

    private void AddChest(GachaInfoModal modal, Pane panel)
    {
        panel.Stage(new Rect(40, 62, 364, 404));
        var light = panel.Point("Light", 222, 240);
        // Twelve rays, 30 degrees apart. The clip below turns them by 30 degrees in 5000
        // milliseconds, so its end looks like its start and the loop shows no jump. Change both
        // angles together.
        for (var angle = 0; angle < 360; angle += 30)
            light.Picture("ray", 0, 0, 0.5f, angle);
        modal.m_StarburstAnimator = light.Object.AddComponent<Animator>();
        modal.m_StarburstAnimator.Data = bundle.Add("Motion/GachaInfoLight", new AnimatorData().AddState(
            "gacha_box_starburst",
            new ClipDraft(light.Object).Turn(light.Object, (0, 0, Ease.Linear), (5000, 30, Ease.Linear)).Finish(),
            loops: true));
        modal.m_ChestImage = Picture(panel, new Rect(77, 112, 290, 290));
        modal.m_BundleDescriptionLabel = panel.Label("…", TextStyle.Body, new Rect(40, 474, 364, 90));
        panel.RoundButton(Tone.Teal, "icon-info", 366, 100).onTapped.Calls(modal, m => m.OnInfoButtonPressed);
    }

    /// <summary>
    /// Adds a row of certain items above a card of draws. Everything in the list is centred, however much there is.
    /// </summary>
    private static void AddContents(GachaInfoModal modal, Pane list)
    {
        // Four tiles with their gaps take 4 * 116 = 464 units, which fits into the list's 512.
        const float tile = 100, gap = 16;
        var column = list.Object.AddComponent<ColumnLayout>();
        (column.ChildAlignment, column.Spacing) = (new Vector2(0.5f), 24 * Pane.Unit);
        // The row has a fixed size and centres its tiles, so they stay in the middle when some are
        // switched off.
        var certain = list.Part("Certain", new Rect(0, 0, 4 * (tile + gap), tile));
        var row = certain.Object.AddComponent<RowLayout>();
        (row.ChildAlignment, row.Spacing) = (new Vector2(0.5f), gap * Pane.Unit);
        modal.m_GuaranteedItemDisplays =
            [.. Enumerable.Range(0, 4).Select(_ => certain.RewardTile(new Rect(0, 0, tile, tile)).Behaviour)];
        var lines = list.Part("Draws", new Rect(0, 0, list.Size.X, Rows));
        lines.Fill("card").TakesRays = false;
        // Starts clear, so it is not seen until m_RarityBackground is given another colour.
        var ground = lines.Object.AddComponent<Image>();
        (ground.Colour, ground.TakesRays) = (Colour.Clear, false);
        modal.m_RarityBackground = ground;
        // Rows start at 12 and follow each other by RowWay. That is 60 divided by Pane.Unit, so a
        // row measures 60 canvas units once the pane has scaled it; layout spacing is set in
        // canvas units directly and is multiplied instead.
        modal.m_RarityItemDisplays = [.. Enumerable.Range(0, 3).Select(i => AddDraw(lines, 12 + i * RowWay))];
    }

    /// <summary>
    /// The icon is a square with a margin of 4 at the left end, and the quantity takes the rest of
    /// the line, 12 units after the square.
    /// </summary>
    private static ItemDisplay AddDraw(Pane lines, float top)
    {
        var line = lines.Part("Draw", new Rect(16, top, lines.Size.X - 32, RowWay));
        var display = line.Object.AddComponent<ItemDisplay>();
        display.m_ItemIcon = Picture(line, new Rect(4, 4, RowWay - 8, RowWay - 8));
        display.m_QuantityLabel = line.Label(
            "1", TextStyle.Number.Left with { Size = 28 }, new Rect(RowWay + 12, 0, line.Size.X - RowWay - 12, RowWay));
        return display;
    }

    /// <summary>Adds a tray that appears below the contents and lifts them.</summary>
    private void AddTray(GachaInfoModal modal, Pane panel, Pane list)
    {
        // The contents are centred in the list, so when the tray takes 226 units and a gap of 24
        // from the bottom, their middle has to rise by half of that, 125.
        const float height = 226, tile = 116, lift = (height + 24) / 2;
        var tray = panel.Tray(new Rect(428, 332, Width - 468, height));
        var width = tray.Size.X;
        tray.Object.Name = "More";
        Pane.Localize(tray.Label("Best prizes", TextStyle.Caption.Centred, new Rect(20, 8, width - 40, 34)), "GachaInfo:Best");
        var best = tray.Part("Best", new Rect(0, 50, width, tile));
        var row = best.Object.AddComponent<RowLayout>();
        (row.ChildAlignment, row.Spacing) = (new Vector2(0.5f), 14 * Pane.Unit);
        // Four tiles of 116 and three gaps of 14 make 506 units, just inside the tray's 512.
        modal.m_HighestRarityItems =
            [.. Enumerable.Range(0, 4).Select(_ => best.RewardTile(new Rect(0, 0, tile, tile)).Behaviour)];
        modal.m_InfoLabel1 = tray.Label("…", TextStyle.Body with { Size = 20 }, new Rect(20, 180, width - 40, 26));
        modal.m_InfoLabel2 = tray.Label("…", TextStyle.Body with { Size = 20 }, new Rect(20, 198, width - 40, 26));
        var up = new Vector2(0, lift * Pane.Unit);
        // Sits on the panel because the clips move two of its children, the tray and the list.
        modal.m_InfoTrayAnimator = panel.Object.AddComponent<Animator>();
        // No trigger joins these states, so they are started by name. The closed state holds a
        // share of 0, which keeps the tray at no size from the start.
        modal.m_InfoTrayAnimator.Data = bundle.Add("Motion/GachaInfoTray", new AnimatorData()
            .AddState("gacha_info_tray_closed_idle", Open((0, 0)))
            .AddState("gacha_info_tray_open", Open((0, 0), (240, 1, Ease.OutQuadratic)))
            .AddState("gacha_info_tray_close", Open((0, 1), (200, 0, Ease.InQuadratic))));

        // Turns one list of shares into two tracks, so that the tray and the list keep the same
        // times and easing. A share of 0 means no tray and the list in its place; 1 means a full
        // tray and the list 125 units higher.
        AnimationClip Open(params Pose<float>[] shares) => new ClipDraft(panel.Object)
            .Scale(tray.Object, shares)
            .Move(list.Object, [.. shares.Select(share => new Pose<Vector2>(share.Milliseconds, up * share.Value, share.Ease))])
            .Finish();
    }
}
