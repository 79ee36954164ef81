using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using SoundActionType = Marrowick.Game.StationStateSoundTrigger.SoundActionType;

namespace Marrowick.Content;

/// <summary>A station with a button for each thing that it makes, and the one that this goes on to.</summary>
internal sealed partial class VenueBuilder
{
    private const string NothingThere = "0";

    private static readonly StationState[] s_WorkStates = [StationState.Processing, StationState.Occupied];

    /// <summary>What has been made slides on to another station, as soon as that is free.</summary>
    /// <param name="looks">For each of its levels: at rest, and while it makes what each button orders.</param>
    /// <param name="buttons">What each recipe makes, and where its half of the station can be tapped.</param>
    /// <param name="recipient">How the name of the other place begins.</param>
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
        foreach (var (i, button) in buttons.Index())
        {
            var made = Child(button.Name, station);
            var area = made.AddComponent<BoxCollider>();
            var middle = button.Touch.Min + button.Touch.Size / 2;
            (area.Offset, area.Size) = (Offset(middle.X, middle.Y).AsVector2(), button.Touch.Size / Artwork.PixelsPerUnit);
            made.AddComponent<TappableComponentView>().m_Component.collider = area;
            made.AddComponent<RecipeSelectorComponentView>().m_Component.recipeIndex = i;
            AddDestination(made, stand, Offset(middle.X, -116));
        }

        int[] ids = [.. buttons.Select(static button => button.SupplyId)];
        var map = m_ArtBundle.Add($"{name}_map", MakeSupplyMap(ids, s_WorkStates));
        foreach (var (i, look) in looks.Index())
        {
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

    /// <summary>A thing among the stations that does nothing.</summary>
    public void Ornament(string drawing, Vector2 at) =>
        AddPlace(drawing, at, 1).AddComponent<SpriteRenderer>().Sprite = m_Things.SpriteOf(drawing);

    /// <summary>Where what a <see cref="Maker"/> has made is finished, and waits for the heroine.</summary>
    /// <param name="looks">For each of its levels.</param>
    /// <param name="contents">Each thing that can come, and how it looks in there.</param>
    /// <param name="inside">Where it lies, in pixels from the foot.</param>
    public SceneObject Recipient(
        string name, Vector2 at, Vector2 stand, string[] looks, (int SupplyId, string Drawing)[] contents, Vector2 inside,
        float scale = 1)
    {
        const float dishScale = 0.36f;
        var station = AddStation(name, at, stand, scale, static place =>
        {
            place.AddComponent<SupplyTransferRecipientStationComponentView>();
            AddTimerPlace(place);
        });
        int[] ids = [.. contents.Select(static thing => thing.SupplyId)];
        var map = m_ArtBundle.Add(
            $"{name}_map",
            MakeSupplyMap(ids, [StationState.Transferring, StationState.TransferReceived, StationState.Processing]));
        foreach (var (i, look) in looks.Index())
        {
            SceneObject slot = null!;
            var template = AddSupplyTemplate($"{name}_{i + 1}", map, look, body =>
            {
                slot = Child("Slot", body, Offset(inside.X, inside.Y + 50 * dishScale));
                slot.Transform.LocalScale = new Vector3(dishScale, dishScale, 1);
                slot.AddComponent<ContainerComponentView>().m_Component.acceptsDropoffs = false;
                return
                [
                    .. contents.Select(
                        thing => ($"{thing.SupplyId}", AddPicture(thing.Drawing, body, Offset(inside.X, inside.Y)))),
                ];
            }, hidesRest: false);
            template.AddComponent<NodeComponentView>().m_Children = [slot];
        }
        return station;
    }

    /// <summary>In these states it shows what it holds, in all others nothing.</summary>
    private static StationStateSupplyMap MakeSupplyMap(int[] supplyIds, StationState[] states) => new()
    {
        m_StateMap =
        [
            .. from state in states
            from id in supplyIds
            select new StationStateSupplyMap.StationStateSupplySequence
            {
                State = state, SupplyId = id, Sequence = [$"{id}"],
            },
            .. Enum.GetValues<StationState>().Select(static state =>
                new StationStateSupplyMap.StationStateSupplySequence { State = state, Sequence = [NothingThere] }),
        ],
    };

    /// <param name="addThings">Each belongs to the state of its name.</param>
    /// <param name="hidesRest">They take the place of the picture at rest.</param>
    private SceneObject AddSupplyTemplate(
        string name, StationStateSupplyMap map, string look,
        Func<SceneObject, (string State, SceneObject Thing)[]> addThings, bool hidesRest)
    {
        var template = SceneObject.Draft(name);
        var body = Child("Body", template);
        body.AddComponent<SortingGroup>();
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(template, name, halfWidth: 40, body);
        var shown = Child("Looks", body);
        var rest = AddPicture(look, shown, default);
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
            var clip = new ClipDraft(shown).Set(rest, part => part.IsActive, (0, !hidesRest || shownThing == null));
            foreach (var (_, thing) in things)
                clip.Set(thing, part => part.IsActive, (0, thing == shownThing));
            if (shownThing != null)
                clip.Squash(shownThing, (0, Vector2.One), (110, new Vector2(1.03f, 0.97f)), (220, Vector2.One),
                    (330, new Vector2(0.98f, 1.02f)), (440, Vector2.One));
            return clip.Finish();
        }
    }
}
