using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>The glasshouse, and what the player wins there.</remarks>
internal sealed partial class Town
{
    private const int SupperClub = 3;

    private void AddSupperClub(Artwork art)
    {
        var area = SceneObject.Draft("Supper club", Root);
        var garden = area.AddComponent<MapVVEEventArea>();
        (garden.eventId, garden.uiZoomCenter, garden.uiZoomOrthoSize) = (SupperClub, ToWorld(new(610, 430)), 4);
        var house = Spot("Glasshouse", area, 610, 478, 1.08f);
        var sprite = m_Art.SpriteOf("glasshouse");
        var wall = house.AddComponent<SpriteRenderer>();
        wall.Sprite = sprite;
        Outline(house, sprite);
        var door = house.AddComponent<MapGenericButton>();
        (door.punchRoot, door.m_ButtonSfx) = (house, PokeSound);
        door.inputContext |= MapInputFilterContext.LTEvent;
        door.onTap.Calls(house.AddComponent<VVEEventMainBuildingButton>(), b => b.OnBuildingTapped);

        var dim = house.AddComponent<VVEEventAreaOpenCloseDim>();
        dim.m_SpriteRenderers = [wall];
        dim.m_ClosedColor = new Colour(0.72f, 0.74f, 0.82f);
        AddClock(area, house);
        AddPlace("potted_palm", art, new(462, 522), "potted-palm", "green", "gold");
    }

    /// <summary>How long it is until the club opens, or closes.</summary>
    private void AddClock(SceneObject area, SceneObject house)
    {
        var clock = house.AddComponent<VVEEventAreaStartLeftTimer>();
        var plate = Put("plate", 610, 500);
        var sign = plate.SceneObject;
        sign.SetParent(area, keepWorld: true);
        sign.AddComponent<SortingGroup>().SortingLayer = s_Signs;
        plate.Size = new Vector2(212, SignHeight) / Artwork.PixelsPerUnit;
        (clock.m_timerContainer, clock.m_time, sign.IsActive) = (sign, Write(sign, TextStyle.Caption.Centred, 0, 190), false);
    }
}
