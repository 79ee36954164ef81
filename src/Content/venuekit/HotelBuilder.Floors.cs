using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>House with an upper floor and lifts.</remarks>
internal sealed partial class HotelBuilder
{
    private const string UpperFloor = "Upper Grid";

    /// <summary>Seconds for opening or closing the doors.</summary>
    private const float LiftDoors = 0.3f;

    /// <summary>Far plane of the camera. Passengers of a lift are hidden beyond it.</summary>
    private const float Depth = 60;

    /// <summary>Height from which a position belongs to the upper floor, from 0 to 1.</summary>
    private const float UpperFloorStart = 0.55f;
    private Rect m_UpperGround;

    /// <summary>Adds an upper floor. Positions of the heroine are given as if both floors were level.</summary>
    /// <param name="bow">Pixels by which the floors are drawn higher in the centre of the screen.</param>
    public void Floors(Rect upperGround, float bow)
    {
        m_UpperGround = upperGround;
        // Over the roof.
        m_Hud.MoveNotifications(new Vector2(0, -16), size: 0.7f);
        m_Camera.Reach = Depth;
        m_Floors = Root("Floors").AddComponent<CurvedCoordSystem>();
        (m_Floors.SecondFloorNormalizedY, m_Floors.SecondFloorScaleMultiplier) = (UpperFloorStart, 1);
        m_Floors.CoordSysHalfExtent = new Vector2(Width / 2, Height / 2) / Artwork.PixelsPerUnit;
        // A cubic Bézier curve reaches three quarters of the height of its control points.
        var rise = bow / 0.75f;
        (m_Floors.Pt1, m_Floors.Pt2) = (At(new(0, 0)), At(new(Width, 0)));
        (m_Floors.Pt3, m_Floors.Pt4) = (At(new(Width, Height)), At(new(0, Height)));
        (m_Floors.CPt1, m_Floors.CPt2) = (At(new(Width / 3, -rise)), At(new(Width * 2 / 3, -rise)));
        (m_Floors.CPt3, m_Floors.CPt4) = (At(new(Width, Height / 3)), At(new(Width, Height * 2 / 3)));
        (m_Floors.CPt5, m_Floors.CPt6) = (At(new(Width * 2 / 3, Height - rise)), At(new(Width / 3, Height - rise)));
        (m_Floors.CPt7, m_Floors.CPt8) = (At(new(0, Height * 2 / 3)), At(new(0, Height / 3)));
        (m_Floors.UpVectorPt1, m_Floors.UpVectorPt2) = (At(new(0, -Height)), At(new(Width, -Height)));
        (m_Floors.UpVectorPt3, m_Floors.UpVectorPt4) = (At(new(Width, 0)), At(new(0, 0)));
    }

    /// <summary>
    /// Adds a lift between the floors. One station of the tables supplies the templates of both ends.
    /// </summary>
    /// <param name="name">Prefix of its templates.</param>
    /// <param name="looks">Drawings for each level: doors shut, doors open, and moving.</param>
    public void Lift(
        string name, (Vector2 At, Vector2 Stand) below, (Vector2 At, Vector2 Stand) above,
        params (string Shut, string Open, string Moving)[] looks)
    {
        const string shut = StationClips.Idle, open = "open", moving = "moving";
        AddLiftEnd($"{name}_below", name, below, GroundFloor, UpperFloor);
        AddLiftEnd($"{name}_above", name, above, UpperFloor, GroundFloor);
        var map = m_ArtBundle.Add("lift_map", MakeMap(
            (StationState.WaitingForRequest, shut), (StationState.Requesting, open),
            (StationState.Processing, moving), (StationState.Vacant, open)));
        foreach (var (i, look) in looks.Index())
        {
            var template = SceneObject.Draft($"{name}_{i + 1}");
            var player = AddClips(template, art => new FrameClips(art, 1)
                .Add(shut, 1, frame => frame.Show(look.Shut))
                .Add(open, 1, frame => frame.Show(look.Open))
                .Add(moving, 1, frame => frame.Show(look.Moving)), shut);
            var trigger = template.AddComponent<StationAnimationTrigger>();
            (trigger.m_StateMap, trigger.m_FlashController) = (map, player);
            m_ArtBundle.Add(template.Name, template);
        }
    }

    private protected override void AddGrids()
    {
        base.AddGrids();
        AddGrid(UpperFloor, m_UpperGround);
    }

    private void AddLiftEnd(string name, string template, (Vector2 At, Vector2 Stand) end, string from, string to)
    {
        var place = AddPlace(name, end.At, 1);
        place.AddComponent<StationStateComponentView>().m_Component.value = StationState.WaitingForRequest;
        LetFurnish(place, template);
        // Cannot be tapped, but tutorials point at it.
        place.AddComponent<TutorialInteractible>();
        place.AddComponent<RegisterInteractibleElements>();
        var way = place.AddComponent<NavGridConnectorComponentView>();
        (way.originNavGridName, way.destinationNavGridName) = (from, to);
        (way.m_Component.enterAnimationDuration, way.m_Component.exitAnimationDuration) = (LiftDoors, LiftDoors);
        place.AddComponent<NavigableComponentView>();
        Child("Waypoint", place, At(end.Stand) - place.Transform.LocalPosition).AddComponent<Waypoint2DComponentView>();
    }
}
