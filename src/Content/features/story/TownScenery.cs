using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Things in town that can hide a person, or on which nobody should stand, in all of their looks.</summary>
internal sealed class TownScenery
{
    /// <summary>Points of a person from face to knees, relative to the feet.</summary>
    private static readonly Vector2[] s_Body =
    [
        new(0, 1.4f), new(-0.3f, 1.15f), new(0, 1.1f), new(0.3f, 1.15f), new(0, 0.75f), new(-0.2f, 0.6f), new(0.2f, 0.6f),
        new(0, 0.3f),
    ];

    private static readonly Vector2[] s_Feet = [new(-0.2f, 0.02f), new(0, 0.02f), new(0.2f, 0.02f)];

    /// <summary>Keeps people a step away from flat drawings, in which they would seem to stand.</summary>
    private static readonly Vector2[] s_Step = [.. s_Feet, new(0, 0.4f)];

    /// <summary>Distance that people in front of a thing need, so that they do not seem to stand in it.</summary>
    private const float Clearance = 0.45f;

    /// <summary>Beginnings of the names of flat drawings that nobody should stand on.</summary>
    private static readonly string[] s_Beds = ["flower-bed", "field-", "pond-"];

    /// <summary>Parts of the names of drawings that hang in the air, or are made to be walked on.</summary>
    private static readonly string[] s_Passable =
        ["-mask", "bunting", "icon-", "plate-", "tick", "ferry-landing", "jetties", "terrace-"];

    private readonly List<Thing> m_Things = [];
    private readonly Dictionary<Sprite, Picture> m_Pictures = [];

    /// <param name="town">Roots of the town, and of its chunks.</param>
    public TownScenery(ContentWriter content, IEnumerable<SceneObject> town)
    {
        var streamed = content.ListPlaces().ToLookup(static known => known.Value, static known => known.Key);
        foreach (var shown in town.SelectMany(static root => root.FindAllBelow<SpriteRenderer>(withInactive: true)))
        {
            if (!shown.IsEnabled || shown.Colour.A < 0.5f || IsPassing(shown.SceneObject))
                continue;
            var node = shown.GetComponent<MapSpriteStreamingNode>();
            Add(shown, node == null ? shown.Sprite : streamed[(node.bundleName, node.assetName)].OfType<Sprite>().FirstOrDefault());
            var venue = shown.GetComponent<MapVenueOpening>();
            if (venue != null)
                Add(shown, venue.m_Open);
        }
    }

    /// <summary>Whether a person is visible there, and stands on the ground.</summary>
    public bool HasRoomAt(Vector2 feet) => m_Things.TrueForAll(thing =>
        !Array.Exists(
            thing.IsFlat ? s_Step : thing.Foot - thing.Clearance > feet.Y ? s_Feet : s_Body,
            point => Covers(thing, feet + point)));

    /// <summary>Whether something in front of a person hides the feet, such as the top of a tree.</summary>
    public bool HidesFeetAt(Vector2 feet) => m_Things.Exists(thing =>
        !thing.IsFlat && thing.Foot < feet.Y && Array.Exists(s_Feet, point => Covers(thing, feet + point)));

    /// <summary>
    /// Whether people who pass there would walk through a thing: they would step on its front, or get behind it where it
    /// stands.
    /// </summary>
    /// <param name="reach">Distance to the next point of their way.</param>
    public bool IsInWay(Vector2 feet, float reach) => m_Things.Exists(thing => !thing.IsFlat
        && !Array.Exists(s_Passable, name => thing.Sprite.Name.Contains(name, StringComparison.Ordinal))
        && (thing.Foot > feet.Y
            ? Array.Exists(s_Feet, point => Covers(thing, feet + point))
            : feet.Y - thing.Foot < reach
                && Array.Exists(s_Feet, point => Covers(thing, new Vector2(feet.X + point.X, thing.Foot + point.Y)))));

    private static bool IsPassing(SceneObject shown) =>
        shown.FindAbove<Drift>() != null || shown.FindAbove<MapPathwayFollower>() != null
        || GroupSelector.GetCurrentGroupSelectorAndState(shown, out _, out var state)
            && state!.Name.Contains(GroupSelector.ConstructionName, StringComparison.Ordinal);

    private void Add(SpriteRenderer shown, Sprite? sprite)
    {
        if (sprite == null)
            return;
        var group = shown.SceneObject.FindAbove<SortingGroup>();
        Renderer sorted = group == null ? shown : group;
        var isFlat = Array.Exists(s_Beds, name => sprite.Name.StartsWith(name, StringComparison.Ordinal));
        if (sorted.SortingLayer != default && !isFlat)
            return;
        var isBuilt = GroupSelector.GetCurrentGroupSelectorAndState(shown.SceneObject, out _, out _);
        var low = -sprite.Pivot / sprite.PixelsPerUnit;
        var box = new Box(new Vector3(low, 0), new Vector3(low + sprite.Size, 0)).Transform(shown.Transform.LocalToWorld);
        m_Things.Add(new Thing(
            sprite, shown.Transform, new Rect(box.Min.X, box.Min.Y, box.Size.X, box.Size.Y),
            sorted.Transform.Position.Y, isFlat, isBuilt ? Clearance : 0));
    }

    private bool Covers(in Thing thing, Vector2 point)
    {
        if (!thing.Area.Contains(point))
            return false;
        var sprite = thing.Sprite;
        if (!m_Pictures.TryGetValue(sprite, out var picture))
        {
            var area = sprite.Area;
            m_Pictures.Add(sprite, picture = sprite.Texture.Read(
                (int)area.X, (int)area.Y, (int)area.Width, (int)area.Height));
        }
        var pixel = thing.Place.FromWorld(new Vector3(point, 0)).AsVector2() * sprite.PixelsPerUnit + sprite.Pivot;
        return pixel.X >= 0 && pixel.Y >= 0 && pixel.X < picture.Width && pixel.Y < picture.Height
            && picture[(int)pixel.X, (int)pixel.Y].A > byte.MaxValue / 2;
    }

    /// <param name="Foot">Vertical position by which it is sorted: it is drawn over whoever stands higher.</param>
    private readonly record struct Thing(Sprite Sprite, Transform Place, Rect Area, float Foot, bool IsFlat, float Clearance);
}
