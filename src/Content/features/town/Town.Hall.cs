using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Town hall, whose four parts have looks of their own.</remarks>
internal sealed partial class Town
{
    private const float HallX = 1082, HallY = 786;

    /// <summary>Quest that opens the hall; the game looks for this name.</summary>
    private const string HallOpening = "q13";

    /// <summary>
    /// Adds the sign of the hall, which leads inside like its door, and the camera limits for that screen.
    /// </summary>
    public void AddHallSign()
    {
        var place = Spot("Hall sign", Root, HallX, HallY);
        place.AddComponent<QuestSelector>().questLookups = [HallOpening];
        var open = SceneObject.Draft("complete", place);
        open.IsActive = false;
        var sign = AddPlate("hall-sign", open, "plate", 0, 24, 196, SignHeight);
        sign.AddComponent<NamedMapObject>().mapObjectName = "townhall_sign";
        Attach(sign, "hall-shell", -74, 0);
        Translate(Write(sign, TextStyle.Number, 18, 136), "Map:TownHall");
        var walls = Spot("Hall walls", open, 0, -100);
        walls.AddComponent<BoxCollider>().Size = new Vector2(240, 200) / Artwork.PixelsPerUnit;
        var way = open.AddComponent<TownHallButton>();
        way.m_NewMemento = Attach(sign, "hall-news", -54, -18).SceneObject;
        (way.m_Gift, way.m_GiftCount, var gifts) = AddGifts(sign, 98, -22);
        gifts.onTap.Calls(way, w => w.OpenSets);
        Explain(sign, "Hint:TownHall");
        foreach (var (thing, priority) in new[] { (sign, SignPriority), (walls, GroundPriority - 1) })
        {
            var button = thing.AddComponent<MapGenericButton>();
            (button.mapTapPriority, button.enabledOnFeature) = (priority, FeatureUnlockType.TownHall);
            button.onTap.Calls(way, w => w.OpenTownHall);
        }

        // Keeps part of the hall visible beside the window, which covers the left half of the screen.
        var limits = Spot("Limits", open, -232, -56);
        limits.AddComponent<NamedMapObject>().mapObjectName = "PanZoomLimitsDuringTownHallUI";
        limits.AddComponent<BoxCollider>().Size = new Vector2(460, 330) / Artwork.PixelsPerUnit;
        var allowed = limits.AddComponent<MapPanZoomLimits>();
        (allowed.allowedInputContexts, allowed.expandBoundsForZoomLevel) = (MapInputFilterContext.TownHall, false);
        (allowed.minCameraZoom, allowed.maxCameraZoom) = (4, 8);
    }

    /// <summary>Shows a building site until the hall is open.</summary>
    private void AddTownHall(Artwork art)
    {
        var site = Spot("Town hall", Root, HallX, HallY);
        site.AddComponent<QuestSelector>().questLookups = [HallOpening];
        var work = SceneObject.Draft("default active", site);
        Show(work, art, "hall-site");
        Outline(work, art.SpriteOf("hall-site"));
        AnswerWhileLocked(work, FeatureUnlockType.TownHall, "Map:TownHall");
        var hall = SceneObject.Draft("complete", site);
        hall.IsActive = false;
        hall.AddComponent<SortingGroup>();
        hall.AddComponent<NamedMapObject>().mapObjectName = "townhall_icon_root";
        var badge = AddHallBadge(hall);
        foreach (var (i, part) in new[] { "base", "middle", "top", "yard" }.Index())
        {
            var place = MakePlace($"ts_townhall_{part}", hall, new(0, 0));
            Outline(place.SceneObject, art.SpriteOf($"hall-{part}-default"));
            foreach (var name in new[] { "default", "harbour", "sweet", "winter" })
            {
                var look = AddLook(place, name, art, $"hall-{part}-{name}");
                look.FindBelow<SpriteRenderer>(true)!.SortingOrder = i;
                if (part == "top")
                    Spot("Badge", look, 84, -214).AddComponent<TownHallLTBadgePositioner>().m_LTBadgeParent = badge;
            }
            // The camera shows the whole hall, also when the player changes its ground floor or yard, or leaves.
            if (part is not "middle")
                place.zoomOverride = new Rect(-2.1f, -0.2f, 4.2f, 4.4f);
        }
    }

    /// <summary>Badge for a limited-time memento. Each roof has its own position for it.</summary>
    private SceneObject AddHallBadge(SceneObject hall)
    {
        // Background for the picture of the hall in the shop.
        var sky = Spot("Sky", hall, 0, 0);
        sky.AddComponent<NamedMapObject>().mapObjectName = "townhall_icon_bg";
        var shown = sky.AddComponent<SpriteRenderer>();
        (shown.Sprite, shown.SortingOrder, shown.IsEnabled) = (m_Art.SpriteOf("hall-sky"), -1, false);
        sky.AddComponent<MapIgnoreForZoomCalculation>();

        var holder = Spot("Time-limited mementos", hall, 0, 0);
        holder.AddComponent<NamedMapObject>().mapObjectName = "townhall_lt_container";
        var badge = Spot("Badge", holder, 0, 0);
        var sign = Show(badge, m_Art, "hall-sign");
        sign.SortingLayer = s_Signs;
        sign.SceneObject.AddComponent<MapIgnoreForZoomCalculation>();
        var time = Pane.InWorld("Time left", m_Build.Kit, new Vector2(100, 26), s_Signs);
        time.Object.SetParent(badge, keepWorld: false);
        time.Transform.LocalPosition = new Vector3(Local(0, 16), 0);
        var words = time.Pill("3d 9h", 0, 0);
        var pill = (CanvasTransform)words.SceneObject.Parent!.Transform;
        (pill.Pivot, pill.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(50, 0) * Pane.Unit);
        badge.IsActive = false;

        var notice = holder.AddComponent<TownHallLTBadge>();
        var timer = holder.AddComponent<MarrowickUITimer>();
        (notice.m_LTBadge, notice.m_Timer) = (badge, timer);
        (timer.m_TimerContainer, timer.m_TimerLabel) = (time.Object, words);
        Pane.ShowTimeLeft(timer);
        return holder;
    }
}
