/*
 * Builds two treasure chests for the town map and the cutscene in which one is dug up. Add stores
 * the atlas, has AddDig make a single graph, and passes it to AddChest for the plain and the
 * golden chest. AddChest assembles the object: a body with mound, figure, digger's place and ring,
 * and on the root the tap area and the cutscene controller. MakeFigure supplies the animations for
 * the chest's states, and AddRing the meter and the coins. The game's VovadazTreasureChest ties
 * them together through its fields and receives the taps.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Treasure under the sand with a ring above it, and Finn who digs for it.</summary>
internal sealed class TreasureChests(ContentBuild build)
{
    /// <summary>
    /// These names are used twice, for the clips in MakeFigure and for the animation fields that
    /// AddChest sets on the chest. Both must agree, or the chest asks for a clip that its figure
    /// lacks.
    /// </summary>
    private const string Hidden = "Hidden", Buried = "Buried", Rising = "Rising", Out = "Out";

    /// <summary>Scale of the drawings in town.</summary>
    private const float Size = 0.58f;

    /// <summary>Scale of the digger.</summary>
    private const float DiggerSize = 0.78f;

    private readonly BundleDraft m_Bundle = build.Bundle("bundle_map_vovadaz_treasure");
    private readonly Artwork m_Art = build.Art("endless/beach");

    public void Add()
    {
        m_Bundle.Add("treasure_atlas", m_Art.Atlas);
        // Made before the chests, since both refer to this one graph; a change to it affects both
        // sizes.
        var dig = AddDig();
        AddChest("vovadazChestSmall", "chest-plain", dig);
        AddChest("vovadazChestLarge", "chest-gold", dig);
    }

    private void AddChest(string name, string look, GraphDraft dig)
    {
        var root = SceneObject.Draft(name);
        root.AddComponent<SortingGroup>();
        // The digger is Finn, so he is nowhere else in town meanwhile.
        var stay = root.AddComponent<SpawnRuleQuestOverride>();
        (stay.characterPrefabName, stay.alwaysOverrideIfEnabled, stay.notSpawned) = ("finn", true, true);
        // The drawings hang from this body, so that one scale fits them all and a tap can punch
        // them together, while the root keeps scale 1.
        var body = SceneObject.Draft("Body", root);
        body.Transform.LocalScale = new Vector3(Size, Size, 1);
        var chest = root.AddComponent<VovadazTreasureChest>();
        chest.chest0 = SceneObject.Draft("Place", body);
        chest.chest0.AddComponent<SpriteRenderer>().Sprite = m_Art.SpriteOf("mound");
        chest.chestSpine = SceneObject.Draft("Figure", body).AddComponent<SkeletonAnimation>();
        chest.chestSpine.Data = m_Bundle.Add($"{name}_figure", MakeFigure(look));
        (chest.chestAnim_dig0, chest.chestAnim_dig1) = (Hidden, Buried);
        (chest.chestAnim_rising, chest.chestAnim_complete) = (Rising, Out);
        chest.vovadazLocation = SceneObject.Draft("Digger", body);
        chest.vovadazLocation.Transform.LocalPosition = new Vector3(-1.6f, 0.1f, 0);
        // Multiplies with the body's scale, so the digger stands in town at 0.58 * 0.78, about
        // 0.45.
        chest.vovadazLocation.Transform.LocalScale = new Vector3(DiggerSize, DiggerSize, 1);
        chest.vovadazAnim_idle = DiggerContent.Rest;
        AddRing(body, chest);

        chest.digCutscene = new MapCutsceneContainer { cutscene = dig.Graph };
        // The controller must not start the dig by itself when the chest appears on the map.
        root.AddComponent<MapCutsceneController>().autoPlay = false;
        // The area is on the unscaled root, so its numbers are not reduced by Size. It reaches
        // from -1.4 to 0.9 across, and so takes in the digger, who stands at -1.6 * 0.58, about
        // -0.93.
        var touch = root.AddComponent<BoxCollider>();
        (touch.Size, touch.Offset, touch.IsTrigger) = (new Vector2(2.3f, 1.2f), new Vector2(-0.25f, 0.45f), true);
        var button = root.AddComponent<MapGenericButton>();
        (button.mapTapPriority, button.punchRoot) = (Town.SignPriority, body);
        button.onTap.Calls(chest, c => c.OnTap);
        m_Bundle.Add(name, root);
    }

    /// <summary>One picture for each state; the steps of rising are shown one by one.</summary>
    private SkeletonData MakeFigure(string look)
    {
        // With a mix of 0 the figure jumps from one state to the next instead of blending, which
        // suits whole pictures that replace each other.
        var figure = new SkeletonDraft { UsualMix = 0 }.Bone("chest", "").Slot("chest", "chest");
        // Both looks get the same picture names, for instance "buried" from "chest-plain-buried"
        // or "chest-gold-buried", so the clips below serve either.
        foreach (var state in new[] { "buried", "showing", "rising", "out" })
            figure.Picture("chest", state, m_Art.SpriteOf($"{look}-{state}"));
        figure.Loop(Hidden, 1000).Show("chest", (0, ""));
        figure.Loop(Buried, 1000).Show("chest", (0, "buried"));
        // A clip and not a loop, since rising happens once. Its second picture appears at 900, and
        // Last(1000) keeps the clip going beyond that key so that the picture can be seen.
        figure.Clip(Rising).Show("chest", (0, "showing"), (900, "rising")).Last(1000);
        figure.Loop(Out, 1800).Show("chest", (0, "out"))
            .Squash("chest", (0, Vector2.One), (150, new(1.05f, 0.94f)), (320, new(0.97f, 1.05f)), (480, Vector2.One));
        return figure.Finish();
    }

    private void AddRing(SceneObject body, VovadazTreasureChest chest)
    {
        const float width = 92;
        var ring = Pane.InWorld("Ring", m_Art, new Vector2(width), SortingLayer.Named("World UI"));
        // Without keepWorld the ring takes on the body's scale, and the position set next counts
        // from the body.
        ring.Object.SetParent(body, keepWorld: false);
        ring.Transform.LocalPosition = new Vector3(0.1f, 1.35f, 0);
        var middle = ring.Point("Middle", width / 2, width / 2, 1.25f);
        middle.Picture("chest-ring", 0, 0);
        middle.With(build.Kit).Picture("icon-biscuit", 0, 0, 0.7f);
        chest.uiMeterFill = middle.Picture("chest-ring-full", 0, 0);
        (chest.uiMeterFill.Mode, chest.uiMeterFill.FillOrigin, chest.uiMeterFill.FillsClockwise) =
            (ImageMode.Radial, Side.Top, true);
        // The trail's pivot is the centre of the ring and the spark sits 31 away from it, so
        // turning this object carries the spark around the ring. The spark must stay a child for
        // that.
        var trail = middle.Point("Trail", 0, 0);
        trail.Picture("chest-spark", 0, -31);
        chest.uiMeterTrailRotation = trail.Object;
        var count = middle.With(build.Kit).Tag("tag-paper", 0, 40);
        chest.m_Biscuits = count.Write("0/10", TextStyle.Number with { Size = 22 });

        // Pops up slightly to the left of its parent.
        var prize = SceneObject.Draft("Prize", body);
        prize.Transform.LocalPosition = new Vector3(1.3f, 2.15f, 0);
        chest.uiDooberRoot = SceneObject.Draft("Coins", prize);
        chest.uiDooberRoot.Transform.LocalScale = new Vector3(1.8f, 1.8f, 1);
        var shown = chest.uiDooberRoot.AddComponent<SpriteRenderer>();
        (shown.Sprite, shown.SortingLayer, shown.SortingOrder) =
            (m_Art.SpriteOf("chest-coins"), SortingLayer.Named("World UI"), 1);
        // The coins start hidden; the chest holds the reference with which they can be shown.
        chest.uiDooberRoot.IsActive = false;
    }

    /// <summary>Finn digs, looks at the result and is happy. The last dig opens the chest.</summary>
    private GraphDraft AddDig()
    {
        var story = build.Get<StoryContent>();
        // The names declared here are the graph's inputs, and the Param.From calls below must
        // spell them alike. The names "at", "view" and "dust" are different: nodes of the graph
        // itself produce them.
        var graph = story.Graph("treasure_dig", m_Bundle.Name)
            .Needs(BindingType.GameObject, "vovadazSpine", "chestSpine").Needs(BindingType.Bool, "isFinalDig")
            .Needs(BindingType.EventHandler, "eventDoChestSwap", "eventClaimChest");
        // The order is fixed by the data: the position is taken from the chest, the camera
        // parameters are made from the position, and the pan uses those.
        var there = graph.Begin(holdsTown: true)
            .Then(new ExtractPositionNode { prefab = Param.From("chestSpine"), bindingName = "at" })
            .Then(new MakeCameraParamsNode
            {
                posParam = Param.From("at"), zoomParam = Param.Of(3.1f), outputBindingName = "view",
            })
            .Then(new CameraPanZoomNode { cameraParams = Param.From("view"), time = Param.Of(1.2f) });
        // Two branches start from the end of the pan and run side by side: this one plays the
        // digging, the other waits for the moment of the swap.
        var dug = there.Then(new SpineAnimNode
        {
            character = Param.From("vovadazSpine"), animName = Param.Of(DiggerContent.Dig),
            animSfxEvent = Param.Of("event:/sfx/map/treasure/dig"),
        });
        // Counts 1.9 from the end of the pan, not from the end of the digging. The dust is spawned
        // before the swap is triggered, so it can cover the change of picture. A change to the
        // length of the dig animation calls for a new wait here.
        there.Wait(1.9f).Then(new SpawnNode
        {
            prefab = Param.Of(story.Patterns.Dust), bindingName = "dust", overridePosition = true,
            worldPositionParam = Param.From("at"),
        }).Then(new TriggerEventNode { eventNameParam = Param.From("eventDoChestSwap") });
        var glad = dug.Then(new SpineAnimNode
        {
            character = Param.From("vovadazSpine"), animName = Param.Of("Hooray"),
        });
        // The resting loop is started and left running, so the chain goes on to the wait and the
        // camera's return instead of standing at an animation without an end.
        glad.Then(new SpineAnimNode
        {
            character = Param.From("vovadazSpine"), animName = Param.Of(DiggerContent.Rest),
            playMode = SpineAnimNode.PlayMode.StartLoopAndContinue,
        }).Wait(1).Then(new CameraPanZoomNode
        {
            cameraParams = Param.Of(Town.FirstPlace, Town.FirstZoom), whenQuiet = true,
        }).Then(new BoolBranchNode { branchCondition = Param.From("isFinalDig") })
            .On("true").Then(new TriggerEventNode { eventNameParam = Param.From("eventClaimChest") });
        // Only "true" has a successor, so after any dig but the final one the graph ends at the
        // branch, and the claim event is raised once the camera has been sent back.
        return graph;
    }
}
