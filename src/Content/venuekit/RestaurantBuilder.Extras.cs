/*
 * Builds three separate things: a stand that requests a dish, a supply drawn as a growing stack,
 * and a dance floor with balloons and glints. The methods only assemble objects and data; the
 * components then follow the station or activity state, or the amount. What ties the parts
 * together is mostly text, such as clip and animation names, so a name has to be changed wherever
 * it is used.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using StateEffect = Marrowick.Game.ActivityStationAnimator.StateEffect;

namespace Marrowick.Content;

/// <remarks>Stations that no real level uses, for a trial of the server.</remarks>
internal partial class RestaurantBuilder
{
    /// <summary>Id of luggage that has to be carried to a guest's room.</summary>
    private protected const string Bound = "bound_supply";

    /// <summary>
    /// Adds a station that sends its contents to the cook, who makes the dish of its recipe in the same amount.
    /// </summary>
    public void OrderStand(string name, Vector2 at, Vector2 stand, string look, string unit, Vector2[] places)
    {
        AddStation(name, at, stand, 1, place =>
        {
            place.AddComponent<HelperRequestStationComponentView>();
            place.AddComponent<QuantityComponentView>();
            place.AddComponent<FullRefillStationComponentView>();
            AddTimerPlace(place);
            // Makes this station load the burn timer wherever it would load the usual station
            // timer.
            var (clock, hot) = (AssetInBundle.kStationTimer, AssetInBundle.kStationBurnTimer);
            place.AddComponent<AssetOverridesComponentView>().m_Component.overrides =
            [
                new()
                {
                    orignalBundle = clock.bundle, orignalName = clock.name, overrideBundle = hot.bundle,
                    overrideName = hot.name,
                },
            ];
            AddLamp(place);
        });
        // There is a single level, hence the fixed suffix.
        AddStockTemplate($"{name}_1", look, unit, places);
    }

    /// <summary>Lights up while the station is being filled.</summary>
    private void AddLamp(SceneObject place)
    {
        // Starts inactive, so the lamp is dark until the map below turns it on.
        var lamp = Show(place, "loot-glint", Offset(0, -120), order: 3).SceneObject;
        (lamp.Name, lamp.IsActive) = ("Lamp", false);
        var activator = place.AddComponent<StationStateActivator>();
        activator.m_ActivatedObjects = [lamp];
        // Requesting turns the lamp on. The other two entries leave Value at false, which turns it
        // off again. The asset is named after the place, so that several stands can have a lamp in
        // the same bundle.
        activator.m_ActiveMap = m_SceneBundle.Add($"{place.Name}_lamp", new StationStateActiveMap
        {
            m_StateMap =
            [
                new() { Key = StationState.Requesting, Value = true },
                new() { Key = StationState.WaitingForRequest }, new() { Key = StationState.Vacant },
            ],
        });
    }

    /// <summary>
    /// Draws supplies that belong to certain tables as this dish, in stacks of up to three on the pass.
    /// </summary>
    public void StackedDish(string drawing)
    {
        // Pixels by which the stack is raised, pixels between two dishes, and size of a dish.
        const float foot = 34, step = 24, size = 0.62f;
        var root = SceneObject.Draft(Bound);
        root.AddComponent<SortingGroup>();
        var body = Child("Dishes", root, Offset(0, -foot));
        var clips = new FrameClips(m_Things, 30);
        string[] counts = ["1", "2", "3"];
        // The index is that of the top dish, one less than the count: "3" has index 2 and draws
        // dishes 0, 1 and 2. Each count has a clip in which the new dish bounces, and a still one
        // with the suffix "_idle".
        foreach (var (i, count) in counts.Index())
        {
            clips.Add(count, 10, frame => Pile(frame, i, StationClips.Bounce(frame.Share)))
                .Add($"{count}_idle", 1, frame => Pile(frame, i, Vector2.One));
        }
        body.AddComponent<MeshRenderer>();
        body.AddComponent<FlashAnimRenderer>().Data = clips.AddTo(m_ArtBundle, $"{drawing}_stack");
        body.AddComponent<FlashAnimController>();
        // The names have to be those of the clips above, from one dish upwards.
        var stack = root.AddComponent<SupplyStackableComponentView>();
        (stack.animObject, stack.quantityAnimationStates) = (body, counts);
        m_ArtBundle.Add(Bound, root);
        // Must name the same bundle and asset as the line before, since the supply is found by
        // this path.
        BoundSupply = new AssetPath(m_ArtBundle.Name, Bound);
        // Belongs to the scene rather than to the template, unlike the rest of the stack.
        Root("Stacks").AddComponent<SupplyStackableListener>();

        void Pile(FrameDraft frame, int top, Vector2 scale)
        {
            // With top = 2 the dishes are at 0, -24 and -48, which is upwards. Only the last one
            // takes the bounce; those below keep the size 0.62.
            for (var i = 0; i <= top; i++)
                frame.Show(drawing, new Vector2(0, -step * i), 1, size * (i == top ? scale : Vector2.One));
        }
    }

    /// <summary>Adds a dance floor for guests, which the heroine opens by starting the music.</summary>
    public void DanceFloor(string name, Vector2 at, Vector2 stand, (string Resting, string Busy) look, string sign)
    {
        // Names of the balloons' animations, which the state effects below refer to.
        const string still = "still", dancing = "dancing";
        var place = Activity(
            name, at, [look], sign, [new(-74, 16), new(74, 16)], "LOC_PLATES_FULL_NOTIFICATION",
            $"{Sounds}cook_works", stand);

        var balloons = Child("Balloons", place, Offset(0, -92));
        var shape = new SkeletonDraft().Bone("balloons", "")
            .Slot("balloons", "balloons", m_Build.Art("abilities").SpriteOf("balloons"));
        // Both loops have their far key at half their length, so the swing back takes as long as
        // the swing out. Dancing is faster and wider, and the balloons also pulse from 0.4 to
        // 0.46.
        shape.Loop(still, 4000).Turn("balloons", (0, -2), (2000, 2)).Scale("balloons", (0, 0.4f));
        shape.Loop(dancing, 600).Turn("balloons", (0, -14), (300, 14)).Scale("balloons", (0, 0.4f), (150, 0.46f));
        var figure = balloons.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName) = (m_SceneBundle.Add($"{name}_balloons", shape.Finish()), still);
        balloons.AddComponent<ParentActivitySkeletonDefaulter>().m_SkeletonToSet = figure;

        var badge = Child("Badge", place, Offset(0, -8));
        badge.Transform.LocalScale = new Vector3(0.3f, 0.3f, 1);
        // Gets no sprite here: the starter sprites in the effects supply one, plain at rest and
        // golden during the dance.
        var picture = badge.AddComponent<SpriteRenderer>();
        picture.SortingOrder = 1;
        badge.AddComponent<ParentActivityStarterSpriteDefaulter>().m_SpriteRendererToSet = picture;

        // Does not start by itself, as only the effect for Processing lists it.
        var glints = Child("Glints", place, Offset(0, -110)).AddComponent<ParticleEmitter>();
        (glints.Sprites, glints.StartsByItself, glints.Duration, glints.Rate) =
            ([m_InGame.SpriteOf("loot-glint")], false, 3, 8);
        (glints.Life, glints.Speed, glints.Opening, glints.Gravity) = (0.8f, 1.6f, 360, 2);
        glints.SortingLayer = SortingLayer.Named("World Particles");

        // Relies on the component and its animator that the call of Activity has created, so this
        // has to come after it.
        var animator = place.GetComponent<ActivityStationComponentView>()!.m_Component.activityAnimator!;
        animator.m_StarterSpriteStationId = DanceStation;
        // One effect for each of the two states. Both set the animation and the badge, so that
        // going back to Idle undoes what Processing has changed. The sprites are given for station
        // level 1 only.
        animator.m_StateEffects =
        [
            new StateEffect
            {
                m_Trigger = ActivityState.Idle, m_SkeletonPlayers = [new() { m_AnimationName = still }],
                m_StarterStationLevelSprites = [new() { m_StationLevel = 1, m_Sprite = m_Things.SpriteOf("posy") }],
            },
            new StateEffect
            {
                m_Trigger = ActivityState.Processing, m_SkeletonPlayers = [new() { m_AnimationName = dancing }],
                m_StarterStationLevelSprites = [new() { m_StationLevel = 1, m_Sprite = m_Things.SpriteOf("posy_gold") }],
                m_ParticleSystems = [glints], m_PlayerAnimationOverride = "FistPump",
            },
        ];
    }
}
