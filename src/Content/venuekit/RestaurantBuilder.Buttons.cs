/*
 * Builds two linked kinds of station: one where each button starts a product, and one that takes
 * the product over and shows it until it is ready. The first names the second only by a prefix in
 * its transfer component. Both create one template for each level through the same helper, and
 * share one map between the levels. The map turns a station state and a supply id into the name of
 * an animator state, so the names written into the map and those given to the clips have to agree:
 * the id as text, or "0" for no product.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using SoundActionType = Marrowick.Game.StationStateSoundTrigger.SoundActionType;

namespace Marrowick.Content;

/// <remarks>Station with a button for each product, and the station that receives the products.</remarks>
internal partial class RestaurantBuilder
{
    /// <summary>
    /// Used both as a sequence in the map and as the name of the clip without a product. It shares
    /// its names with the supply ids, so a product with id 0 would clash with it.
    /// </summary>
    private const string NothingThere = "0";

    /// <summary>
    /// The busy drawing stays in Occupied, when the product is made but has not moved on; only the
    /// sound stops there.
    /// </summary>
    private static readonly StationState[] s_WorkStates = [StationState.Processing, StationState.Occupied];

    /// <summary>Adds a station whose products move on to another station as soon as that is free.</summary>
    /// <param name="looks">Drawings for each level: at rest, and while each product is made.</param>
    /// <param name="buttons">Product of each recipe, and the half of the station that orders it.</param>
    /// <param name="recipient">Prefix of the receiving station's name.</param>
    public SceneObject Maker(
        string name, Vector2 at, Vector2 stand, (string Resting, string[] Busy)[] looks,
        (int SupplyId, string Name, Rect Touch)[] buttons, string recipient, string sound, float scale = 1)
    {
        var station = AddPlace(name, at, scale);
        station.AddComponent<StationStateComponentView>().m_Component.value = StationState.WaitingForRequest;
        LetFurnish(station, name);
        AddTimerPlace(station);
        var transfer = station.AddComponent<SupplyTransferStationComponentView>().m_Component;
        (transfer.transferDuration, transfer.recipientStationPrefix) = (1, recipient);
        // The index becomes the recipe index and also picks the busy drawing below, so the buttons
        // must be in the order of the station's recipes.
        foreach (var (i, button) in buttons.Index())
        {
            var made = Child(button.Name, station);
            var area = made.AddComponent<BoxCollider>();
            // The touch area is given in pixels by its corner, while the collider needs its
            // centre. A corner at (-60, 20) with size (50, 40) gives the middle (-35, 40), which
            // is then converted to units like the size.
            var middle = button.Touch.Min + button.Touch.Size / 2;
            (area.Offset, area.Size) = (Offset(middle.X, middle.Y).AsVector2(), button.Touch.Size / Artwork.PixelsPerUnit);
            made.AddComponent<TappableComponentView>().m_Component.collider = area;
            made.AddComponent<RecipeSelectorComponentView>().m_Component.recipeIndex = i;
            // All buttons share one stand, but each has a destination of its own, centred on the
            // button.
            AddDestination(made, stand, Offset(middle.X, -116));
        }

        int[] ids = [.. buttons.Select(static button => button.SupplyId)];
        // Depends on the ids alone, not on the drawings, so a single map serves every level.
        var map = m_ArtBundle.Add($"{name}_map", MakeSupplyMap(ids, s_WorkStates));
        foreach (var (i, look) in looks.Index())
        {
            // Ids and drawings are paired by position, and pairing ends with the shorter list.
            // Each level therefore needs one busy drawing for each button, or the map would name a
            // state that has no clip.
            var template = AddSupplyTemplate($"{name}_{i + 1}", map, look.Resting, body =>
                [.. ids.Zip(look.Busy, (id, drawing) => ($"{id}", AddPicture(drawing, body, default)))], hidesRest: true);
            template.AddComponent<StationStateSoundTrigger>().m_StateTriggers =
            [
                new() { State = StationState.Processing, Action = SoundActionType.StartLoop, EventName = sound },
                new() { State = StationState.Occupied, Action = SoundActionType.StopLoop },
            ];
        }
        return station;
    }

    /// <summary>Adds a decoration among the stations.</summary>
    public void Ornament(string drawing, Vector2 at) =>
        AddPlace(drawing, at, 1).AddComponent<SpriteRenderer>().Sprite = m_Things.SpriteOf(drawing);

    /// <summary>
    /// Adds the station where the products of a <see cref="Maker"/> are finished and wait for the heroine.
    /// </summary>
    /// <param name="looks">Drawing for each level.</param>
    /// <param name="contents">Possible products, and their drawings inside the station.</param>
    /// <param name="inside">Position of the product, in pixels from the foot.</param>
    public SceneObject Recipient(
        string name, Vector2 at, Vector2 stand, string[] looks, (int SupplyId, string Drawing)[] contents, Vector2 inside,
        float scale = 1)
    {
        // Size of the slot that holds the dish, and opacity of the picture that stands for it
        // while it is not ready.
        const float dishScale = 0.36f, unfinished = 0.45f;
        var station = AddStation(name, at, stand, scale, static place =>
        {
            place.AddComponent<SupplyTransferRecipientStationComponentView>();
            AddTimerPlace(place);
        });
        int[] ids = [.. contents.Select(static thing => thing.SupplyId)];
        // In states other than these three the map leads to "0", which hides the translucent
        // pictures.
        var map = m_ArtBundle.Add(
            $"{name}_map",
            MakeSupplyMap(ids, [StationState.Transferring, StationState.TransferReceived, StationState.Processing]));
        foreach (var (i, look) in looks.Index())
        {
            // Set by the callback, which the helper runs before it returns, so it is filled when
            // the template's children are listed below.
            SceneObject slot = null!;
            var template = AddSupplyTemplate($"{name}_{i + 1}", map, look, body =>
            {
                // Only the slot is shrunk, so its shift is scaled by hand: 50 × 0.36 puts it 18
                // pixels from the picture's origin.
                slot = Child("Slot", body, Offset(inside.X, inside.Y + 50 * dishScale));
                slot.Transform.LocalScale = new Vector3(dishScale, dishScale, 1);
                slot.AddComponent<ContainerComponentView>().m_Component.acceptsDropoffs = false;
                return
                [
                    .. contents.Select(thing =>
                    {
                        var picture = AddPicture(thing.Drawing, body, Offset(inside.X, inside.Y));
                        picture.GetComponent<SpriteRenderer>()!.Colour = Colour.White.WithAlpha(unfinished);
                        return ($"{thing.SupplyId}", picture);
                    }),
                ];
            }, hidesRest: false);
            template.AddComponent<NodeComponentView>().m_Children = [slot];
        }
        return station;
    }

    /// <summary>Shows the station's contents in these states only.</summary>
    private static StationStateSupplyMap MakeSupplyMap(int[] supplyIds, StationState[] states) => new()
    {
        m_StateMap =
        [
            .. from state in states
            from id in supplyIds
            select new StationStateSupplyMap.StationStateSupplySequence
            {
                // Each pair of state and id gets an entry, so two states with two products make
                // four. After them, each state gets one without an id that leads to "0", including
                // states already listed with a product.
                State = state, SupplyId = id, Sequence = [$"{id}"],
            },
            .. Enum.GetValues<StationState>().Select(static state =>
                new StationStateSupplyMap.StationStateSupplySequence { State = state, Sequence = [NothingThere] }),
        ],
    };

    /// <param name="addThings">Adds the pictures of each state, by its name.</param>
    /// <param name="hidesRest">Whether they replace the resting picture.</param>
    private SceneObject AddSupplyTemplate(
        string name, StationStateSupplyMap map, string look,
        Func<SceneObject, (string State, SceneObject Thing)[]> addThings, bool hidesRest)
    {
        var template = SceneObject.Draft(name);
        // The resting picture and the product pictures all go under "Looks", because the animator
        // sits there and its clips are drafted from that object.
        var body = Child("Body", template);
        body.AddComponent<SortingGroup>();
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(template, name, halfWidth: 40, body);
        var shown = Child("Looks", body);
        var rest = AddPicture(look, shown, default);
        // Keeps the station behind its product where both are visible at once, as in the
        // recipient.
        rest.GetComponent<SpriteRenderer>()!.SortingOrder = -1;
        var things = addThings(shown);
        foreach (var (_, thing) in things)
            thing.IsActive = false;

        var states = new AnimatorData().AddState(NothingThere, Show(null));
        foreach (var (state, thing) in things)
            states.AddState(state, loops: true, clip: Show(thing));
        var animator = shown.AddComponent<Animator>();
        animator.Data = m_ArtBundle.Add($"{name}_clips", states);
        var trigger = template.AddComponent<StationSupplyAnimationTrigger>();
        (trigger.m_Animator, trigger.m_StateMap) = (animator, map);
        return m_ArtBundle.Add(name, template);

        AnimationClip Show(SceneObject? shownThing)
        {
            // With hidesRest, the resting picture is on only in the clip "0"; without it, it is on
            // in all of them. Each clip sets all the pictures at its start, so nothing remains
            // from the clip before.
            var clip = new ClipDraft(shown).Set(rest, part => part.IsActive, (0, !hidesRest || shownThing == null));
            foreach (var (_, thing) in things)
                clip.Set(thing, part => part.IsActive, (0, thing == shownThing));
            // The product gently swells and flattens while shown. The first and last sizes are
            // equal, so the loop repeats without a jump.
            if (shownThing != null)
                clip.Squash(shownThing, (0, Vector2.One), (110, new Vector2(1.03f, 0.97f)), (220, Vector2.One),
                    (330, new Vector2(0.98f, 1.02f)), (440, Vector2.One));
            return clip.Finish();
        }
    }
}
