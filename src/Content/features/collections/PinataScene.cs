/*
 * Drafts the whole piñata screen and registers it in the bundle. Add makes three roots: the
 * scripts, the visible screen and a physics world. It passes the same CollectionPinataScene
 * through the methods, which fill its fields as they draw, so later ones can read what earlier
 * ones set; AddBursts and AddOdds, for instance, rely on the character container from AddStage.
 * Skeletons, animators and templates go into m_Bundle, and the scene itself follows last.
 * Positions on the stage are drawing pixels from the centre of the screen, with heights growing
 * downwards.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// A stage with a paper fish on a rope. The figure who will wear the prize stands on the right, and all prizes are
/// listed below.
/// </summary>
internal sealed partial class PinataScene(ContentBuild build, Artwork art)
{
    /// <summary>Measured from the centre of the screen.</summary>
    private const float FishHeight = -60, AnchorHeight = -560, Floor = 334, WearerX = 460;

    /// <summary>Distance from the top of the short rope to the centre of the fish, in drawing pixels.</summary>
    private const float FishDepth = 132;

    /// <summary>
    /// Enlarges the finished skeleton in AddFish, so MakeFish and FishDepth keep to unscaled sizes.
    /// </summary>
    private const float FishScale = 1.9f;

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kCollectionPinataScene.bundle!);

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kCollectionPinataScene.name!, build.Kit);
        screen.Layer("Shade").Object.AddComponent<TouchArea>();
        var backdrop = screen.With(art).Middle("Backdrop", 2400, 1000);
        backdrop.Fill("stage");
        // Evenly 720 apart and symmetrical about 1200, the middle of the 2400 wide backdrop.
        foreach (var x in new[] { 120, 840, 1560, 2280 })
            backdrop.Picture("stage-garland", x, 84);
        backdrop.Picture("stage-lantern-honey", 540, 205);
        backdrop.Picture("stage-lantern-coral", 1860, 205);
        backdrop.Picture("stage-window", 730, 440);
        backdrop.Picture("stage-gifts", 565, 772);
        backdrop.Picture("stage-drum", 1890, 772);
        // A root of its own beside the screen. AddBursts also compares against this object to
        // choose where bursts appear.
        var scripts = SceneObject.Draft("Scripts");
        var scene = scripts.AddComponent<CollectionPinataScene>();
        scene.m_RollIcon = build.Art("collections/icons").SpriteOf("icon_reward_freespin");
        // Has no size, so positions inside it count from the centre of the screen, as the height
        // constants expect.
        var middle = screen.Middle("Stage", 0, 0);

        AddFish(middle, scene);
        backdrop.Part("Awning", new Rect(0, 0, 2400, 120)).Fill("stage-awning");
        AddStage(middle, scene);
        AddBursts(middle, scene, scripts);
        var prize = AddStrip(screen, scene);
        AddButtons(middle, screen, scene);
        AddReward(middle, scene);
        AddHint(middle, scene);
        AddCelebration(middle, scene);
        var physics = AddPhysics(scene);
        AddOdds(screen, scene, prize);
        screen.BackKey().Calls(scene, s => s.OnCloseButton);
        m_Bundle.AddScene(screen.Object.Name, scripts, screen.Object, physics);
    }

    private void AddFish(Pane middle, CollectionPinataScene scene)
    {
        // Two bare points 500 apart, from -560 to -60. AddPhysics derives the length of the joint
        // from the same constants, so the drawing and the physics stay in step.
        scene.m_PhysObj1 = middle.Point("Rest", 0, FishHeight).Object;
        scene.m_PhysObj2 = middle.Point("Hook", 0, AnchorHeight).Object;
        var fish = middle.Point("Fish", 0, FishHeight, FishScale);
        var figure = scene.m_PinataAnimation = fish.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (m_Bundle.Add("paper_fish", MakeFish()), false);
        figure.StartingAnimation = "Intro";
    }

    /// <summary>Each hit leaves a mark; after the third the fish hangs in two halves.</summary>
    private SkeletonData MakeFish()
    {
        // The index is the number of hits: 0 is whole and 3 is broken.
        string[] looks = ["puffer-whole", "puffer-dented-1", "puffer-dented-2", "puffer-broken"];
        // The body bone sits here, at the top of the rope, so a turn swings the fish about that
        // point instead of its own centre.
        var above = new Vector2(0, FishDepth / Artwork.PixelsPerUnit);
        var draft = new SkeletonDraft().Bone("fish", "").Bone("body", "fish", above)
            .Slot("body", "body", art.SpriteOf(looks[0])).Slot("rope", "fish")
            .Picture("rope", "rope", art.SpriteOf("puffer-rope"), position: above);
        foreach (var look in looks)
            draft.Picture("body", look, art.SpriteOf(look));
        // The rope slot starts without a picture, so each clip has to show the rope at time 0. The
        // body slot begins with the whole fish, which Intro leaves alone.
        draft.Clip("Intro").Show("rope", (0, "rope")).Squash("body", (0, Vector2.One), (260, new(1.05f, 0.95f)), (520, Vector2.One));
        // Makes Idle, Idle1, Idle2 and Idle3, and Tap1 to Tap3. There is no Tap0, since the whole
        // fish has not been hit.
        for (var hits = 0; hits < looks.Length; hits++)
        {
            var idle = draft.Clip(hits == 0 ? "Idle" : $"Idle{hits}").Show("rope", (0, "rope")).Show("body", (0, looks[hits]));
            // Swings 2.5 to either side and ends at 0 where it began, so it can repeat without a
            // jump. The broken fish gets zeros and hangs still.
            idle.Turn("body", (0, 0), (400, hits == 3 ? 0 : 2.5f), (1200, hits == 3 ? 0 : -2.5f), (1600, 0));
            // The swing dies down from 9 through -8 and 5 to 0, and the squash ends at full size,
            // so the idle clip with the same picture can take over from the same pose.
            if (hits > 0)
                draft.Clip($"Tap{hits}").Show("rope", (0, "rope")).Show("body", (0, looks[hits]))
                    .Squash("body", (0, new(0.86f, 1.12f)), (90, new(1.16f, 0.88f)), (200, new(0.95f, 1.04f)), (320, Vector2.One))
                    .Turn("body", (0, 9), (110, -8), (220, 5), (320, 0));
        }
        return draft.Finish();
    }

    private void AddStage(Pane middle, CollectionPinataScene scene)
    {
        // Far enough to leave the picture: the figure stands at 460, so 460 + 900 = 1360 lies
        // beyond the backdrop's edge at 1200.
        const float walk = 900, time = 1400;
        var stage = middle.Point("Who", WearerX, Floor);
        var container = scene.m_CharacterContainer = stage.Object.AddComponent<CollectionPinataCharacterContainer>();
        container.m_Shadow = stage.With(art).Picture("stage-shadow", 0, 0).SceneObject;
        container.m_Shadow.IsActive = false;
        (container.m_AvatarScale, container.m_CharacterScale, container.m_PinataScene) = (1.9f, 1.9f, scene);
        // Reads the scale set in the line above, so it must come after it.
        container.m_NellBeside = AddNellBeside(middle, container.m_AvatarScale);
        container.m_AvatarPrefab = m_Bundle.Add("PinataAvatar", MakeNell("PinataAvatar"));
        container.m_Animator = stage.Object.AddComponent<Animator>();
        var away = new Vector2(walk * Pane.Unit, 0);
        // Both walks start only from Rest and go back there only when their flag is cleared, so
        // Off never leads straight to On. The container is told at the first and last moment of
        // each walk.
        container.m_Animator.Data = m_Bundle.Add("pinata_stage", new AnimatorData()
            .AddState("Rest", new ClipDraft(stage.Object).Finish())
            .AddState("On", new ClipDraft(stage.Object)
                .Call(0, container, c => c.CharacterWalkOnStarted)
                .Move(stage.Object, (0, away), (time, Vector2.Zero, Ease.Linear))
                .Call(time, container, c => c.CharacterWalkOnFinished).Finish())
            .AddState("Off", new ClipDraft(stage.Object)
                .Call(0, container, c => c.CharacterWalkOffStarted)
                .Move(stage.Object, (0, Vector2.Zero), (time, away, Ease.Linear))
                .Call(time, container, c => c.CharacterWalkOffFinished).Finish())
            .OnFlag("WalkOff", true, "Off", "Rest")
            .OnFlag("WalkOff", false, "Rest", "Off")
            .OnFlag("WalkOn", true, "On", "Rest")
            .OnFlag("WalkOn", false, "Rest", "On"));
    }

    /// <summary>Adds Nell for the guests' prizes, who need her usual place.</summary>
    private SkeletonGraphic AddNellBeside(Pane middle, float size)
    {
        // 16 - 460 = -444, nearly the mirror image of the wearer's place, on the left side.
        var place = middle.Point("Nell beside", 16 - WearerX, Floor);
        place.With(art).Picture("stage-shadow", 0, 0);
        var figure = place.Point("Figure", 0, 0).Object.AddComponent<SkeletonGraphic>();
        figure.Transform.LocalScale = new Vector3(-size, size, 1);
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().AtPinata, false);
        (figure.StartingAnimation, figure.StartingLoop) = (NellContent.Idle, true);
        NellContent.Dress(figure.SceneObject);
        // Switches off the place, not just the returned figure, so the shadow disappears with her.
        place.Object.IsActive = false;
        return figure;
    }

    private SceneObject MakeNell(string name)
    {
        var nell = Pane.Template(name, build.Kit, 10, 10);
        var figure = nell.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().AtPinata, false);
        (figure.StartingAnimation, figure.StartingLoop) = (NellContent.Idle, true);
        nell.Object.AddComponent<ManualAvatarEquipsComponent>();
        return nell.Object;
    }

    /// <summary>Bursts of paper where something happens.</summary>
    private void AddBursts(Pane middle, CollectionPinataScene scene, SceneObject scripts)
    {
        var burst = m_Bundle.Add("PaperBurst", MakeBurst());
        var place = middle.Point("Bursts", 0, 0);
        // The scripts' bursts appear under the middle of the stage, while the container's become
        // its own children and therefore move along when it walks. AddStage must have run before.
        foreach (var owner in new[] { scripts, scene.m_CharacterContainer.SceneObject })
        {
            var spawner = owner.AddComponent<ParticleAtLocation>();
            (spawner.mParticlePrefab, spawner.mParentObject) = (burst, owner == scripts ? place.Object : owner);
        }
        scene.m_CelebrationSpawner = place.Object.AddComponent<ParticleAtLocation>();
        (scene.m_CelebrationSpawner.mParticlePrefab, scene.m_CelebrationSpawner.mParentObject) = (burst, place.Object);
    }

    private SceneObject MakeBurst()
    {
        var burst = Pane.Template("PaperBurst", build.Kit, 4, 4).Object;
        var paper = burst.AddComponent<ParticleEmitter>();
        (paper.Sprites, paper.IsInWorld) = ([build.Kit.SpriteOf("confetti")], false);
        (paper.Bursts, paper.Gravity, paper.Life) = ([new Burst(0, 26)], 7, new Spread(0.7f, 1.2f));
        (paper.Direction, paper.Opening, paper.Speed) = (90, 120, new Spread(1.6f, 4.6f));
        (paper.Size, paper.Angle, paper.Spin) = (new Spread(1, 1.7f), new Spread(0, 180), new Spread(-400, 400));
        // Ends transparent, so the pieces fade away instead of vanishing at the end of their life.
        paper.ColourOverLife = new ColourRow(
            new ColourKey(0, Palette.Butter), new ColourKey(0.5f, Palette.Coral), new ColourKey(1, Palette.Coral.WithAlpha(0)));
        burst.AddComponent<ParticleGraphic>().TakesRays = false;
        return burst;
    }

    /// <summary>Physics world of its own: its objects touch nothing else, and its camera only measures.</summary>
    private SceneObject AddPhysics(CollectionPinataScene scene)
    {
        var world = SceneObject.Draft("Physics");
        var fish = SceneObject.Draft("Fish", world);
        var body = scene.m_PhysicsPinata = fish.AddComponent<RigidBody>();
        (body.Drag, body.FreezesRotation) = (0.9f, true);
        var shape = fish.AddComponent<CircleCollider>();
        (shape.Radius, shape.IsTrigger) = (1.5f, true);
        var rope = scene.m_PhysicsJoint = fish.AddComponent<DistanceJoint>();
        // 500 drawing pixels, turned first into canvas units and then into world units.
        rope.Distance = (FishHeight - AnchorHeight) * Pane.Unit / Canvas.UnitsPerWorldUnit;
        var camera = SceneObject.Draft("Measure", world).AddComponent<Camera>();
        camera.IsEnabled = false;
        var touch = scene.m_PhysicsObject = world.AddComponent<PhysicsTouch>();
        (touch.m_PhysicsBody, touch.m_PhysicsJoint, touch.m_PhysicsCollider) = (body, rope, shape);
        (touch.m_PhysicsIdentityCamera, touch.m_RequireContact, touch.m_PhysicsScale) = (camera, true, 7);
        return world;
    }
}
