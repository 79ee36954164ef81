using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class Town
{
    /// <summary>Pixels a second for a figure of full size.</summary>
    private const float StrollSpeed = 130;

    private void AddPeople()
    {
        (SkeletonData Figure, string Skin)
            odette = (m_Build.Get<OdetteContent>().Skeleton, ""), otherOdette = (odette.Figure, Colouring.Name),
            milo = (m_Build.Get<MiloContent>().Skeleton, ""), otherMilo = (milo.Figure, Colouring.Name),
            victor = (m_Build.Get<VictorContent>().Skeleton, ""), otherVictor = (victor.Figure, Colouring.Name),
            cook = (m_Build.Get<CookContent>().Skeleton, "");

        var figure = AddFigure(m_Build.Get<NellContent>().Greeting, NellMovements.Greeting.Name, 584, 866, 0.44f);
        var tray = SceneObject.Draft("Tray", figure.SceneObject.Parent);
        var hand = tray.AddComponent<BoneFollower>();
        (hand.Source, hand.Bone, hand.Turns) = (figure, "near-hand", false);
        Attach(tray, "tray-full", -8, -2, 0.3f);
        Attach(tray, "dish-coffee-on-tray", -8, -14, 0.26f);
        tray.GetComponent<SortingGroup>()!.SortingOrder = 1;

        Pose(otherMilo, "CheerStanding", 1302, 786, 0.27f);
        Pose(cook, "Idle", 1350, 786, -0.27f);
        Pose(odette, "ReadyToTravel", 1430, 812, -0.34f);
        Pose(milo, "WaitingInLine", 770, 1408, 0.3f);

        Stroll(odette, 0.3f, 4, (440, 506), (600, 512), (730, 516));
        Stroll(milo, 0.32f, 3, (346, 500), (200, 498), (60, 524), (-140, 560), (-290, 572));
        Stroll(victor, 0.32f, 5, (1110, 574), (1150, 552), (1178, 542));
        Stroll(otherVictor, 0.38f, 6, (470, 858), (392, 852));
        Stroll(otherOdette, 0.36f, 3, (980, 884), (1090, 894), (1200, 886));
        Stroll(milo, 0.36f, 2, (1980, 890), (1800, 926), (1630, 896));
        Stroll(victor, 0.38f, 3, (300, 1226), (640, 1216), (1000, 1220), (1380, 1210));
        Stroll(otherOdette, 0.36f, 5, (-20, 852), (-150, 876), (-300, 856), (-430, 798));
    }

    private SkeletonAnimation Pose(
        (SkeletonData Figure, string Skin) who, string movement, float x, float y, float size)
    {
        var figure = AddFigure(who.Figure, movement, x, y, size);
        figure.InitialSkin = who.Skin;
        return figure;
    }

    private void Stroll((SkeletonData Figure, string Skin) who, float size, float rest, params (float X, float Y)[] way)
    {
        var figure = Pose(who, "WaitingInLine", way[0].X, way[0].Y, size);
        var stroller = figure.SceneObject.Parent!.AddComponent<Stroller>();
        (stroller.m_Figure, stroller.m_Way) = (figure, Array.ConvertAll(way, place => Local(place.X, place.Y)));
        (stroller.m_Speed, stroller.m_RestSeconds) = (StrollSpeed * size / Artwork.PixelsPerUnit, rest);
    }

    private SkeletonAnimation AddFigure(SkeletonData data, string movement, float x, float y, float size)
    {
        var person = Spot("Person", Root, x, y);
        var box = person.AddComponent<BoxCollider>();
        box.Size = new Vector2(130, 260) * Math.Abs(size) / Artwork.PixelsPerUnit;
        box.Offset = new Vector2(0, box.Size.Y / 2);
        LetGive(person, PokeSound);
        Attach(person, "shadow", 2, 0, Math.Abs(size)).SortingOrder = -1;
        var figure = Spot("Figure", person, 0, 0, size).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop) = (data, movement, true);
        return figure;
    }
}
