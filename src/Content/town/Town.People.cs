/*
 * Puts people into the town, some standing and some walking along a way. AddPeople lists them with
 * places in pixels of the drawings; Stroll builds on Pose, and Pose on AddFigure, which makes the
 * person with its box, sound and shadow and returns the animation on a child. That child alone
 * carries the signed scale, so whatever hangs on the person keeps its own size.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class Town
{
    /// <summary>Pixels a second for a figure of full size.</summary>
    private const float StrollSpeed = 130;

    /// <summary>
    /// Static initialisers run in the order of their text, so a figure must stand before the other
    /// one that reads its name.
    /// </summary>
    private static readonly (string Figure, string Skin)
        s_Odette = ("character_1_default", ""), s_OtherOdette = (s_Odette.Figure, Colouring.Name),
        s_Milo = ("character_2_default", ""), s_OtherMilo = (s_Milo.Figure, Colouring.Name),
        s_Victor = ("character_3_default", ""), s_OtherVictor = (s_Victor.Figure, Colouring.Name),
        s_Cook = ("cook", "");

    private void AddPeople()
    {
        var nell = m_Content.BuiltIn.Get<SkeletonData>("avatar_greeting_skeleton");
        var figure = AddFigure(nell, NellMovements.Greeting.Name, 584, 866, 0.44f);
        // The tray is a sibling of the figure, not its child: it follows the hand bone without
        // taking over the figure's scale of 0.44.
        var tray = SceneObject.Draft("Tray", figure.SceneObject.Parent);
        var hand = tray.AddComponent<BoneFollower>();
        (hand.Source, hand.Bone, hand.Turns) = (figure, "near-hand", false);
        Attach(tray, "tray-full", -8, -2, 0.3f);
        Attach(tray, "dish-coffee-on-tray", -8, -14, 0.26f);
        tray.GetComponent<SortingGroup>()!.SortingOrder = 1;

        Pose(s_OtherMilo, "CheerStanding", 1302, 786, 0.27f);
        // A negative size passes its sign to the scale of the figure only; AddFigure takes the
        // absolute value for the box and the shadow.
        Pose(s_Cook, "Idle", 1350, 786, -0.27f);
        Pose(s_Odette, "ReadyToTravel", 1430, 812, -0.34f);
        Pose(s_Milo, "WaitingInLine", 770, 1408, 0.3f);

        Stroll(s_Odette, 0.3f, 4, (440, 506), (600, 512), (730, 516));
        Stroll(s_Milo, 0.32f, 3, (346, 500), (200, 498), (60, 524), (-140, 560), (-290, 572));
        Stroll(s_Victor, 0.32f, 5, (1110, 574), (1150, 552), (1178, 542));
        Stroll(s_OtherVictor, 0.38f, 6, (470, 858), (392, 852));
        Stroll(s_OtherOdette, 0.36f, 3, (980, 884), (1090, 894), (1200, 886));
        Stroll(s_Milo, 0.36f, 2, (1980, 890), (1800, 926), (1630, 896));
        Stroll(s_Victor, 0.38f, 3, (300, 1226), (640, 1216), (1000, 1220), (1380, 1210));
        Stroll(s_OtherOdette, 0.36f, 5, (-20, 852), (-150, 876), (-300, 856), (-430, 798));
    }

    private SkeletonAnimation Pose((string Figure, string Skin) who, string movement, float x, float y, float size)
    {
        var data = m_Content.Bundle("bundle_characters").Get<SkeletonData>($"{who.Figure}_skeleton");
        var figure = AddFigure(data, movement, x, y, size);
        figure.InitialSkin = who.Skin;
        return figure;
    }

    /// <summary>
    /// The way needs at least one place, since the first is also where the person starts. Speed
    /// shrinks with the figure: size 0.3 gives 130 * 0.3 = 39 pixels a second, converted to units.
    /// The stroller sits on the person, so box and shadow move along with the figure.
    /// </summary>
    private void Stroll((string Figure, string Skin) who, float size, float rest, params (float X, float Y)[] way)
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
        // Moving the box up by half its height puts its lower edge at the person's origin. Size
        // 0.44 gives a box of 57.2 by 114.4 pixels.
        box.Offset = new Vector2(0, box.Size.Y / 2);
        LetGive(person, PokeSound);
        Attach(person, "shadow", 2, 0, Math.Abs(size)).SortingOrder = -1;
        var figure = Spot("Figure", person, 0, 0, size).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop) = (data, movement, true);
        return figure;
    }
}
