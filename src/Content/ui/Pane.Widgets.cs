using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Small widgets that many screens use, filled by code.</summary>
internal partial class Pane
{
    /// <summary>Square tile for an item or a reward: <c>tile.Populate(item)</c>.</summary>
    /// <param name="size">Font size.</param>
    public Pane<RewardDisplay> RewardTile(Rect place, int size = 18)
    {
        var pane = Furnished("Tile", place, "tile");
        var display = pane.Object.AddComponent<RewardDisplay>();
        display.m_AssetInfoTag = "large";
        display.m_ItemIcon =
            pane.Middle("Icon", place.Width * 0.76f, place.Height * 0.76f).Object.AddComponent<Image>();
        (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
        display.m_QuantityLabel = pane.Pill("1", place.Width + 8, place.Height - 18, size);
        display.m_QuantityPlate = display.m_QuantityLabel.SceneObject.Parent;
        pane.AddItemMarks(display, size);
        return new Pane<RewardDisplay>(pane, display);
    }

    /// <summary>Large picture of an item in soft light, without its amount: <c>picture.Populate(item)</c>.</summary>
    public ItemDisplay ItemPicture(Rect place)
    {
        Light(new Rect(place.X - 40, place.Y - 30, place.Width + 80, place.Height + 60));
        var pane = Part("Item", place);
        var display = pane.Object.AddComponent<ItemDisplay>();
        display.m_AssetInfoTag = "large";
        display.m_ItemIcon = pane.Layer("Icon").Object.AddComponent<Image>();
        (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
        pane.ExplainItem(display, 5, 5);
        return display;
    }

    /// <summary>
    /// Adds marks for items without an amount: the duration of a totem, the last level of an upgrade, and a heart for
    /// the hearts of a guest. A tap explains a boost.
    /// </summary>
    /// <param name="size">Font size.</param>
    public void AddItemMarks(ItemDisplay display, int size = 18)
    {
        var (right, top) = (Size.X + 8, Size.Y - 18);
        display.m_TotemDurationContainer = Pill("30m", right, top, size).SceneObject.Parent;
        var last = Pill("Max", right, top, size);
        Localize(last, "Outro:CharacterMaxLevel");
        display.m_MaxUpgradeBanner = last.SceneObject.Parent;
        display.m_CharacterHeart = Picture("icon-heart", 14, 14, 0.62f);
        foreach (var mark in (SceneObject?[])
            [display.m_TotemDurationContainer, display.m_MaxUpgradeBanner, display.m_CharacterHeart.SceneObject])
            mark!.IsActive = false;
        ExplainItem(display, 5, 5);
    }

    /// <summary>Lets a tap on the pane explain the item if it is a boost, and marks it with an "i" then.</summary>
    /// <param name="x">Centre of the mark.</param>
    public void ExplainItem(ItemDisplay display, float x, float y)
    {
        var info = Layer("Item info");
        info.Picture("info-mark", x, y);
        var button = display.m_InfoButton = info.Object.AddComponent<ItemInfoButton>();
        info.AsButton().onTapped.Calls(button, b => b.Show);
        info.Object.IsActive = false;
    }

    /// <summary>Lets a click on a prize name it, if it is a building or clothes.</summary>
    public void PrizeInfo()
    {
        var info = Layer("Prize info");
        var button = info.Object.AddComponent<ItemInfoButton>();
        info.AsButton().onTapped.Calls(button, b => b.Show);
        info.Object.IsActive = false;
    }

    /// <summary>
    /// Countdown by the server's clock: <c>timer.PopulateEndDateMS(end)</c>. It is hidden while none is running.
    /// </summary>
    /// <param name="id">Id of a text that contains ${TIME}; empty for the time alone; null for a short "5m left".</param>
    /// <param name="plate">Background drawing; null for none.</param>
    public MarrowickUITimer Timer(Rect place, string? id = null, TextStyle? style = null, string? plate = null)
    {
        const float iconBox = 52;
        var air = plate is null ? 0 : 14;
        var pane = Part("Timer", place);
        var time = pane.Layer("Time");
        if (plate is not null)
            time.Fill(plate);
        time.Picture("icon-clock", 22, place.Height / 2, 0.92f);
        var timer = pane.Object.AddComponent<MarrowickUITimer>();
        timer.m_TimerContainer = time.Object;
        if (id is null)
            ShowTimeLeft(timer);
        else
            timer.m_TimerStringKey = id;
        // Left-aligned, since centred text would jitter with each second.
        timer.m_TimerLabel = time.Label(
            "2h 5m", (style ?? TextStyle.Number).Left, new Rect(iconBox, 0, place.Width - iconBox - air, place.Height));
        time.Object.IsActive = false;
        return timer;
    }

    /// <summary>Makes a countdown say that something ends, as in "5m left".</summary>
    public static void ShowTimeLeft(MarrowickUITimer timer) =>
        (timer.m_TimerStringKey, timer.m_TimeFormat) =
            (MarrowickUITimer.TimeLeft, MarrowickUITimer.TimeFormatType.kOneShortUnit);

    /// <summary>Progress towards a maximum: <c>meter.SetProgress(new(3, 5))</c>. It turns green when full.</summary>
    /// <param name="hasNumber">False when a number beside it already says how much is needed.</param>
    public ProgressBarMeter Meter(Tone tone, Rect place, bool hasNumber = true)
    {
        const float edge = 3;
        var pane = Furnished("Meter", place, "trough");
        var room = pane.Part("Room", new Rect(edge, edge, place.Width - 2 * edge, place.Height - 2 * edge));
        var meter = pane.Object.AddComponent<ProgressBarMeter>();
        var crop = room.Layer("Crop");
        crop.Object.AddComponent<ClipRectangle>();
        meter.m_Crop = crop.Transform;
        meter.fillImage = crop.Fill($"filling-{tone.Name}");
        (meter.normalFillSprite, meter.maxFillSprite) = (meter.fillImage.Sprite, m_Art.SpriteOf("filling-green"));
        foreach (var filling in new[] { crop.Transform, meter.fillImage.Transform })
        {
            (filling.AnchorMin, filling.AnchorMax, filling.Pivot) = (Vector2.Zero, Vector2.UnitY, new Vector2(0, 0.5f));
            (filling.AnchoredPosition, filling.SizeDelta) = (Vector2.Zero, new Vector2(room.Size.X * Unit, 0));
        }
        if (hasNumber)
            meter.progressText = pane.Label("0/5", TextStyle.Count with { Size = 20, Contour = Palette.Ink, ContourWidth = 2 });
        return meter;
    }

    /// <summary>List of possible prizes with their probabilities: <c>list.Show(chances)</c>.</summary>
    public ChanceList ChanceList(Rect place)
    {
        const float height = 58, icon = 46, side = 22, share = 96, top = 42, heading = 240;
        var tray = Tray(place);
        Localize(
            tray.Label("Chance", TextStyle.Caption.Right, new Rect(place.Width - side - heading, 10, heading, top - 10)),
            "Chances:Heading");
        var content = tray.ScrollList(new Rect(side, top, place.Width - 2 * side, place.Height - top - 10), gap: 0);
        var list = content.Object.AddComponent<ChanceList>();
        var line = tray.Part("Line", new Rect(0, 0, place.Width - 2 * side, height));
        line.Object.AddComponent<LayoutInputs>().Preferred = line.Transform.SizeDelta;
        list.m_Line = line.Object.AddComponent<ChanceLine>();
        list.m_Line.m_Icon = line.LatePicture(new Rect(0, (height - icon) / 2, icon, icon));
        list.m_Line.m_Name =
            line.Label("300 coins", TextStyle.Body.Left, new Rect(icon + 16, 0, line.Size.X - icon - share - 24, height));
        list.m_Line.m_Share = line.Label("12%", TextStyle.Number.Right, new Rect(line.Size.X - share, 0, share, height));
        line.Object.IsActive = false;
        return list;
    }

    /// <summary>Badge of a round button with a number that <see cref="NotificationBadgeController"/> sets.</summary>
    public NotificationBadgeController CountBadge() => CountBadge<NotificationBadgeController>();

    /// <summary>Badge that counts by itself.</summary>
    public T CountBadge<T>() where T : NotificationBadgeController, new()
    {
        var badge = Object.AddComponent<T>();
        var number = badge.m_NumberText = Badge("1");
        badge.m_BadgeRoot = number.SceneObject.Parent!;
        return badge;
    }

    /// <summary>Box with an explanation that disappears by itself: <c>box.Show("Opens on Friday.")</c>.</summary>
    public InfoPopup InfoBox(Rect place)
    {
        var pane = Part("Info", place);
        var view = pane.Layer("View");
        view.Fill("bubble");
        var box = pane.Object.AddComponent<InfoPopup>();
        (box.m_ViewRoot, box.m_TransformRoot) = (view.Transform, view.Transform);
        (box.m_IntroTweenTime, box.m_OutroTweenTime) = (0.3f, 0.2f);
        (box.m_ShowSound, box.m_DismissSound) =
            ("event:/sfx/general_ui/modal_generic_invoke_1", "event:/sfx/general_ui/modal_generic_dismiss_1");
        box.m_text = view.Label("…", TextStyle.Body, view.Room(air: 16));
        return box;
    }

    /// <summary>
    /// Adds a layer for the tooltips of all children, in front of everything added so far. The game copies them from
    /// <see cref="KitContent.Tooltip"/>.
    /// </summary>
    public void TooltipLayer() =>
        Object.AddComponent<TooltipParentController>().m_TooltipParent = Layer("Tooltips").Object;

    /// <summary>Adds a pool of bubbles that the children share, in front of everything added so far.</summary>
    /// <param name="template"><see cref="KitContent.Bubble"/></param>
    public MessageBubblePool BubblePool(SceneObject template)
    {
        var pool = Object.AddComponent<MessageBubblePool>();
        (pool.m_BubblePrefab, pool.m_BubbleParent) = (template, Layer("Bubbles").Object);
        return pool;
    }
}
