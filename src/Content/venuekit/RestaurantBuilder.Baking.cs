using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Stations that show their contents, and stations that fill others.</remarks>
internal partial class RestaurantBuilder
{
    private bool m_GuestsSeatThemselves;

    /// <summary>Lets guests take this table by themselves. Colours mean nothing then, so no table shows one.</summary>
    public void LetSeatItself(SceneObject table)
    {
        m_GuestsSeatThemselves = true;
        table.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.AutoOccupyCustomerStation];
        m_Colours.m_StationColorLinks = [];
        // Between the faces of the next guests, who sit there at once.
        AddNotesPlace(table, Offset(-28, -PileHeight - 14), 0.75f);
    }

    /// <summary>Adds a tray from which the heroine takes what is visible. It refills itself when it is empty.</summary>
    /// <param name="looks">Drawing of the empty tray for each level.</param>
    /// <param name="places">Centres of the dishes. Their number is the capacity of that level.</param>
    /// <param name="size">Scale of the dishes on it.</param>
    public SceneObject Tray(
        string name, Vector2 at, Vector2 stand, string[] looks, Vector2[][] places, float size,
        float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static _ => { });
        foreach (var (i, look) in looks.Index())
        {
            var template = SceneObject.Draft($"{name}_{i + 1}");
            template.AddComponent<StationStateComponentView>().m_Component.value = StationState.WaitingForRequest;
            template.AddComponent<FullRefillStationComponentView>().m_Component.stationRefillFinishedSfx =
                $"{Sounds}griddle_done";
            AddTimerPlace(template);
            var body = SceneObject.Draft("Body", template);
            new PlaceMotions(m_ArtBundle, m_InGame).AddTo(template, template.Name, halfWidth: 40, body);
            body.AddComponent<SortingGroup>();
            AddPicture(look, body, default);
            body.AddComponent<NodeComponentView>().m_Children = Array.ConvertAll(places, AddSlots);
            m_ArtBundle.Add(template.Name, template);

            SceneObject AddSlots(Vector2[] dishes)
            {
                var slots = Child($"Slots {dishes.Length}", body);
                var activator = slots.AddComponent<StationCapacityActivatorComponentView>().m_Component;
                activator.activeAtCapacityMin = activator.activeAtCapacityMax = dishes.Length;
                foreach (var dish in dishes)
                    AddSlot(slots, dish, size / SupplyTemplates.BareScale, SupplyTemplates.BareHeight);
                return slots;
            }
        }
        return station;
    }

    /// <summary>
    /// Adds a bench at which the heroine makes one unit after the other while she stands there. A stand hands them out.
    /// </summary>
    /// <param name="clips">Animations for each level.</param>
    /// <param name="movement">Animation of the heroine at work.</param>
    public SceneObject Bench(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips>[] clips, string movement,
        float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, place =>
        {
            place.AddComponent<SupplyGeneratorStationComponentView>().m_Component = new()
            {
                avatarAnimationName = movement, supplyProcessingSfxLoop = $"{Sounds}cook_works",
                supplyCreatedSfx = $"{Sounds}griddle_done",
            };
            AddTimerPlace(place);
        });
        foreach (var (i, make) in clips.Index())
            AddTemplate(name, make, level: i + 1);
        return station;
    }

    /// <summary>
    /// Adds a stand that hands out what the heroine has made at its bench, and takes back what she throws away.
    /// </summary>
    /// <inheritdoc cref="Stock(string, Vector2, Vector2, string[], string, Vector2[][], float)"/>
    public SceneObject Stand(
        string name, Vector2 at, Vector2 stand, string[] looks, string unit, Vector2[][] places,
        float scale = UsualScale) => AddStock(name, at, stand, looks, unit, places, scale, static place =>
    {
        place.AddComponent<SupplyStationComponentView>();
        place.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.DiscardedSupplyReceiver];
    });

    /// <summary>Adds a rack that receives the products of an oven, as long as there is room.</summary>
    /// <param name="places">Centre of each dish.</param>
    /// <param name="size">Scale of the dishes on it.</param>
    public SceneObject Rack(
        string name, Vector2 at, Vector2 stand, SceneObject oven, string look, Vector2[] places, float size,
        float scale = UsualScale)
    {
        var rack = AddStation(name, at, stand, scale, static _ => { });
        // Sorted just before the rack itself.
        var shelves = Child("Shelves", rack, Offset(0, 1));
        shelves.AddComponent<SortingGroup>();
        var slots = Array.ConvertAll(
            places, dish => AddSlot(shelves, dish, size / SupplyTemplates.PlateScale, SupplyTemplates.PlateHeight));
        shelves.AddComponent<NodeComponentView>().m_Children = slots;
        foreach (var slot in slots)
        {
            slot.AddComponent<GameEntityTagsComponentView>().m_Component.tags =
                [GameEntityTag.StationStorageSlot, GameEntityTag.AllowsExternalSupplyMod];
        }
        var way = oven.AddComponent<SendToStorageSlotComponentView>();
        (way.m_Sources, way.m_Destinations) =
            ([oven.FindChild(nameof(GameEntityTag.StationSupplyProcessingSlot))], slots);

        var template = SceneObject.Draft($"{name}_1");
        var body = SceneObject.Draft("Body", template);
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(template, template.Name, halfWidth: 40, body);
        AddPicture(look, body, default);
        m_ArtBundle.Add(template.Name, template);
        return rack;
    }

    /// <summary>Adds a station that changes the contents of a rack, wherever that is.</summary>
    public SceneObject Finisher(
        string name, Vector2 at, Vector2 stand, Func<Artwork, FrameClips> clips, float scale = UsualScale)
    {
        var station = AddStation(name, at, stand, scale, static place =>
            place.AddComponent<InstantModExternalSupplyStationView>());
        AddTemplate(name, clips);
        return station;
    }

    /// <summary>Adds an object that moves now and then, in front of the fittings added so far.</summary>
    /// <param name="shape">Skeleton with the animations "Rest" and "Fidget".</param>
    /// <param name="least">Minimum pause in seconds; the next parameter is the maximum.</param>
    public void Fidgeting(string name, Vector2 at, SkeletonDraft shape, float least, float most, float scale = 1)
    {
        const string rest = "Rest", fidget = "Fidget";
        var made = Child(name, m_Room, At(at));
        made.Transform.LocalScale = new Vector3(scale, scale, 1);
        ShowInChapters(made);
        var figure = made.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop, figure.SortingOrder) =
            (m_SceneBundle.Add($"{name}_skeleton", shape.Finish()), rest, true, m_Room.Children.Count);
        made.AddComponent<SkeletonComponentView>().m_Component.animation = figure;
        made.AddComponent<StationFidgetAnimationComponentView>().m_Component = new()
        {
            fidgetStates = [fidget], idleState = rest, minDelay = least, maxDelay = most,
        };
    }

    /// <summary>Adds a place for one dish, whose foot is below its centre.</summary>
    private static SceneObject AddSlot(SceneObject parent, Vector2 middle, float scale, float height)
    {
        var slot = Child("Dish slot", parent, Offset(middle.X, middle.Y + height * scale));
        slot.Transform.LocalScale = new Vector3(scale, scale, 1);
        slot.AddComponent<SortingGroup>().SortingOrder = 1;
        slot.AddComponent<ContainerComponentView>();
        return slot;
    }
}
