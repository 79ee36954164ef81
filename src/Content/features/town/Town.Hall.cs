using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>The town hall, whose four parts have looks of their own.</remarks>
internal sealed partial class Town
{
    private const float HallX = 1082, HallY = 786;

    /// <summary>The game knows by it when the story has opened the hall.</summary>
    private const string HallOpening = "q13";

    /// <summary>The sign over the hall, and how far the camera may go while the player is inside.</summary>
    public void AddHallSign()
    {
        var place = Spot("Hall sign", Root, HallX, HallY);
        place.AddComponent<QuestSelector>().questLookups = [HallOpening];
        var open = SceneObject.Draft("complete", place);
        open.IsActive = false;
        var sign = Show(open, m_Art, "hall-sign", 0, -250);
        sign.SortingLayer = s_Signs;
        sign.SceneObject.AddComponent<MapIgnoreForZoomCalculation>();
        AddTouch(sign.SceneObject);
        Sway(sign.SceneObject, 0, 5, 1.6f);
        var way = sign.SceneObject.AddComponent<TownHallButton>();
        var button = sign.SceneObject.AddComponent<MapGenericButton>();
        (button.mapTapPriority, button.punchRoot, button.enabledOnFeature) =
            (SignPriority, sign.SceneObject, FeatureUnlockType.TownHall);
        button.onTap.Calls(way, w => w.OpenTownHall);

        var limits = SceneObject.Draft("Limits", open);
        limits.AddComponent<NamedMapObject>().mapObjectName = "PanZoomLimitsDuringTownHallUI";
        limits.AddComponent<BoxCollider>().Size = new Vector2(900, 700) / Artwork.PixelsPerUnit;
        var allowed = limits.AddComponent<MapPanZoomLimits>();
        (allowed.allowedInputContexts, allowed.minCameraZoom) = (MapInputFilterContext.TownHall, 5);
    }

    /// <summary>Until it is open, there is a building site.</summary>
    private void AddTownHall(Artwork art)
    {
        var site = Spot("Town hall", Root, HallX, HallY);
        site.AddComponent<QuestSelector>().questLookups = [HallOpening];
        var work = SceneObject.Draft("default active", site);
        Show(work, art, "hall-site");
        Outline(work, art.SpriteOf("hall-site"));
        LetGive(work, PokeSound);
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
        }
    }

    /// <summary>Tells that a memento can be earned only for a while. Each roof has its own place for it.</summary>
    private SceneObject AddHallBadge(SceneObject hall)
    {
        // Stands behind the hall when it is filmed for the shop.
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
        badge.IsActive = false;
        holder.AddComponent<TownHallLTBadge>().m_LTBadge = badge;
        return holder;
    }
}
