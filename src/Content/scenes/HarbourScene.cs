/*
 * Builds the scene "Harbour" in code: camera, scenery, boat and the application object, with
 * outlines filled or lined into meshes. Whatever is drawn goes through Show, which stores the mesh
 * in the bundle and sets the sorting order, and that order alone decides what covers what, as the
 * drawn things lie at depth 0. From back to front come sky, hills, sea, first swell, boat, two
 * nearer swells and ripples. Sway components, set by Move, keep clouds, swells and boat in motion.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The bay of Marrowick on a quiet morning: a boat to sail and water to touch.</summary>
internal sealed class HarbourScene(BundleDraft bundle)
{
    /// <summary>
    /// Wider than the 7.5 units of height that the camera shows, by 2.4 to 1. A screen wider than
    /// that would look past the edges of sky and sea.
    /// </summary>
    private const float Width = 18;
    private const float HalfHeight = 3.75f;
    /// <summary>
    /// Height at which sky and sea meet. Both are sized from it, so they stay joined when it
    /// changes.
    /// </summary>
    private const float Horizon = 0.4f;

    /// <summary>
    /// Meshes that are in the bundle already. Its count also numbers their names, so nothing may be
    /// removed from it.
    /// </summary>
    private readonly HashSet<Mesh> m_Meshes = [];

    /// <param name="connectionDialog">Its template.</param>
    public void Add(SceneObject connectionDialog)
    {
        var camera = SceneObject.Draft("Camera");
        camera.Tag = "MainCamera";
        // Stands back from the scenery, which lies at depth 0.
        camera.Transform.LocalPosition = new Vector3(0, 0, -10);
        camera.AddComponent<Camera>().HalfHeight = HalfHeight;

        var scenery = SceneObject.Draft("Scenery");
        AddSky(scenery);
        AddShore(scenery);
        AddSea(scenery);

        var application = SceneObject.Draft("Application");
        application.AddComponent<MarrowickApplicationController>();
        application.AddComponent<DontDestroy>();
        application.AddComponent<ConnectionErrorDialogSetter>().m_ShippedPrefabSource = connectionDialog;
        bundle.AddScene("Harbour", camera, scenery, MakeBoat(), application);
    }

    private void AddSky(SceneObject scenery)
    {
        // A rectangle has its origin in its middle, hence the half height in the place: 3.75 - 0.4
        // = 3.35 high, with its middle at 2.075, reaches from the horizon to the upper edge.
        var height = HalfHeight - Horizon;
        var sky = Rectangle(Width, height).Fill(Palette.Paper, Palette.Sky);
        Draw(scenery, "Sky", sky, 0, new Vector2(0, Horizon + height / 2));
        Draw(scenery, "Halo", Outline.Ellipse(2.6f, 2.6f).Fill(Palette.White.WithAlpha(0.35f)), 1, new Vector2(3.4f, 2.1f));
        Draw(scenery, "Sun", Outline.Ellipse(1.7f, 1.7f).Fill(Palette.Butter, Palette.Paper), 2, new Vector2(3.4f, 2.1f));
        AddCloud(scenery, new Vector2(-3.6f, 2.6f), 1, 0);
        AddCloud(scenery, new Vector2(0.6f, 3), 0.7f, 0.4f);
        AddCloud(scenery, new Vector2(5.4f, 1.3f), 0.6f, 0.7f);
    }

    /// <summary>
    /// The three parts are children of one object, so size and sway act on the cloud as a whole.
    /// The phases differ from cloud to cloud to keep them out of step.
    /// </summary>
    private void AddCloud(SceneObject scenery, Vector2 place, float size, float phase)
    {
        var cloud = SceneObject.Draft("Cloud", scenery);
        cloud.Transform.LocalPosition = new Vector3(place, 0);
        cloud.Transform.LocalScale = new Vector3(size, size, 1);
        Draw(cloud, "Left", Outline.Ellipse(1.2f, 0.6f).Fill(Palette.Paper, Palette.White), 3, new Vector2(-0.6f, 0));
        Draw(cloud, "Right", Outline.Ellipse(1.3f, 0.55f).Fill(Palette.Paper, Palette.White), 3, new Vector2(0.6f, -0.03f));
        Draw(cloud, "Top", Outline.Ellipse(1.2f, 1).Fill(Palette.Paper, Palette.White), 3, new Vector2(0, 0.15f));
        Move(cloud, new Vector2(0.5f, 0), 40, phase);
    }

    /// <summary>
    /// The ellipses are centred on the horizon; their lower halves vanish behind the sea, which has
    /// order 10.
    /// </summary>
    private void AddShore(SceneObject scenery)
    {
        Draw(scenery, "Far hill", Outline.Ellipse(9, 2.4f).Fill(Palette.Mint), 4, new Vector2(-5, Horizon));
        Draw(scenery, "Near hill", Outline.Ellipse(6, 1.5f).Fill(Palette.Leaf, Palette.Mint), 5, new Vector2(-7, Horizon));
        Draw(scenery, "Headland", Outline.Ellipse(5, 1.1f).Fill(Palette.Leaf, Palette.Mint), 5, new Vector2(6.8f, Horizon));

        var tower = SceneObject.Draft("Lighthouse", scenery);
        tower.Transform.LocalPosition = new Vector3(5.6f, Horizon + 0.35f, 0);
        // Each storey is as wide at its top as the next one at its foot: 0.3 to 0.275, then 0.275
        // to 0.25. Five of 0.32 make 1.6, where the lamp begins. With order 4 the tower stands
        // behind the headland, which has 5.
        for (var storey = 0; storey < 5; storey++)
        {
            var (low, high) = (0.3f - storey * 0.025f, 0.275f - storey * 0.025f);
            var wall = Outline.Polygon(new(-low, 0), new(low, 0), new(high, 0.32f), new(-high, 0.32f));
            var colour = storey % 2 == 0 ? Palette.Coral : Palette.Paper;
            Draw(tower, "Wall", wall.Fill(colour), 4, new Vector2(0, storey * 0.32f));
        }
        Draw(tower, "Lamp", Rectangle(0.26f, 0.22f).Fill(Palette.Butter), 4, new Vector2(0, 1.7f));
        var roof = Outline.Polygon(new(-0.24f, 0), new(0.24f, 0), new(0, 0.26f));
        Draw(tower, "Roof", roof.Fill(Palette.Teal), 4, new Vector2(0, 1.8f));
    }

    private void AddSea(SceneObject scenery)
    {
        var depth = Horizon + HalfHeight;
        var sea = Rectangle(Width, depth).Fill(Palette.Deep, Palette.Sea);
        var water = Draw(scenery, "Sea", sea, 10, new Vector2(0, Horizon - depth / 2)).AddComponent<Water>();
        water.m_Shore = Horizon;
        water.m_Ripple = MakeRipple();

        // Order 11 lies behind the boat, whose parts take 20 to 24; 30 and 31 lie before it and
        // hide the foot of the hull. Nearer swells are larger and slower.
        AddSwell(scenery, 11, -0.35f, 0.9f, 0);
        AddSwell(scenery, 30, -1.75f, 1.25f, 0.35f);
        AddSwell(scenery, 31, -2.8f, 1.7f, 0.6f);
    }

    /// <summary>A row of scallops, like the awnings of the town.</summary>
    private void AddSwell(SceneObject scenery, int order, float height, float size, float phase)
    {
        var swell = SceneObject.Draft("Swell", scenery);
        swell.Transform.LocalPosition = new Vector3(0, height, 0);
        var colour = WaterAt(height);
        var crest = Colour.Mix(colour, Palette.White, 0.3f);
        var scallop = Outline.Ellipse(size * 1.04f, size * 0.6f).Fill(colour, crest);
        // One mesh serves the whole row, so Show stores it once. A scallop is a little wider than
        // the step, which leaves no gaps.
        for (var x = -Width / 2; x <= Width / 2; x += size)
            Draw(swell, "Wave", scallop, order, new Vector2(x, 0));
        // Half a scallop wider than the sea on either side, more than the 0.3 of a scallop that
        // the swell sways.
        var body = Rectangle(Width + size, 1).Fill(WaterAt(height - 1), Colour.Mix(colour, crest, 0.5f));
        Draw(swell, "Body", body, order, new Vector2(0, -0.5f));
        Move(swell, new Vector2(size * 0.3f, 0.05f), 3 + size, phase);
    }

    /// <summary>
    /// Colour of the sea's own gradient at a height: Deep at the lower edge, -3.75, and Sea at the
    /// horizon. At -1.75 the share is 2 / 4.15, about 0.48.
    /// </summary>
    private static Colour WaterAt(float height) =>
        Colour.Mix(Palette.Deep, Palette.Sea, (height + HalfHeight) / (Horizon + HalfHeight));

    /// <summary>
    /// Goes into the bundle as a prefab and not into the scene; the Water component gets it as its
    /// m_Ripple.
    /// </summary>
    private SceneObject MakeRipple()
    {
        var ripple = SceneObject.Draft("Ripple");
        Show(ripple, Outline.Ellipse(1.6f, 1.6f).Line(0.12f, Palette.White), 40);
        ripple.AddComponent<Ripple>();
        return bundle.Add("Prefabs/Ripple", ripple);
    }

    /// <summary>
    /// Three nested objects keep movements apart: the root has the Boat component, which is given
    /// the hull, and the body inside the hull sways by itself.
    /// </summary>
    private SceneObject MakeBoat()
    {
        var boat = SceneObject.Draft("Boat");
        boat.Transform.LocalPosition = new Vector3(-1.2f, -1.15f, 0);
        var hull = SceneObject.Draft("Hull", boat);
        boat.AddComponent<Boat>().m_Hull = hull;
        var body = SceneObject.Draft("Body", hull);
        Move(body, new Vector2(0, 0.06f), 5, 0);

        DrawWithContour(body, "Mast", Rectangle(0.1f, 2.6f), Palette.Oak, Palette.Wood, 20, new Vector2(0, 1));
        for (var stripe = 0; stripe < 5; stripe++)
        {
            // The sail is a triangle, cut across into stripes.
            var (low, high) = (1.5f * (1 - stripe / 5f), 1.5f * (1 - (stripe + 1) / 5f));
            // The top stripe narrows from 0.3 to 0, where a fourth corner would fall on the third,
            // so it is a triangle.
            var cloth = stripe < 4
                ? Outline.Polygon(new(0, 0), new(low, 0), new(high, 0.4f), new(0, 0.4f))
                : Outline.Polygon(new(0, 0), new(low, 0), new(0, 0.4f));
            var colour = stripe % 2 == 0 ? Palette.Coral : Palette.Paper;
            Draw(body, "Stripe", cloth.Fill(colour), 21, new Vector2(0.1f, 0.2f + stripe * 0.4f));
        }
        var sail = Outline.Polygon(new(0, 0), new(1.5f, 0), new(0, 2));
        Draw(body, "Sail", sail.Line(0.06f, Palette.Ink), 22, new Vector2(0.1f, 0.2f));
        var flag = Outline.Polygon(new(0, 0), new(-0.55f, 0.16f), new(0, 0.32f));
        DrawWithContour(body, "Flag", flag, Palette.Butter, Palette.Butter, 20, new Vector2(-0.05f, 1.95f));
        var planks = Outline.Polygon(new(-0.95f, -0.6f), new(0.85f, -0.6f), new(1.5f, 0.1f), new(-1.25f, 0.1f));
        DrawWithContour(body, "Planks", planks, Palette.Oak, Palette.Wood, 23, default);
        Draw(body, "Rail", Rectangle(2.6f, 0.1f).Fill(Palette.Teal), 23, new Vector2(0.12f, 0.04f));
        return boat;
    }

    /// <summary>
    /// The contour lies one order above its filling, so whatever should cover it needs at least
    /// order + 2.
    /// </summary>
    private void DrawWithContour(
        SceneObject parent, string name, Outline outline, Colour bottom, Colour top, int order, Vector2 place)
    {
        Draw(parent, name, outline.Fill(bottom, top), order, place);
        Draw(parent, name + " contour", outline.Line(0.06f, Palette.Ink), order + 1, place);
    }

    private SceneObject Draw(SceneObject parent, string name, Mesh mesh, int order, Vector2 place)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = new Vector3(place, 0);
        Show(made, mesh, order);
        return made;
    }

    private void Show(SceneObject target, Mesh mesh, int order)
    {
        var renderer = target.AddComponent<MeshRenderer>();
        // The mesh is in the set before its name is made, so numbers begin at 1, and a mesh met
        // again adds nothing to the bundle.
        if (m_Meshes.Add(mesh))
            bundle.Add($"Harbour/{m_Meshes.Count}", mesh);
        renderer.Mesh = mesh;
        renderer.SortingOrder = order;
    }

    private static void Move(SceneObject target, Vector2 reach, float period, float phase)
    {
        var sway = target.AddComponent<Sway>();
        sway.m_Reach = reach;
        sway.m_Period = period;
        sway.m_Phase = phase;
    }

    private static Outline Rectangle(float width, float height) => Outline.Polygon(
        new(-width / 2, -height / 2), new(width / 2, -height / 2), new(width / 2, height / 2), new(-width / 2, height / 2));
}
