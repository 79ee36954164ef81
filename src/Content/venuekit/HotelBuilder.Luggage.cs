using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Luggage that belongs to one room, and supplies that belong to one colour.</remarks>
internal sealed partial class HotelBuilder
{
    private const float SuitcaseScale = 0.9f;
    private const float RackScale = 0.62f;
    private const float RackDepth = 50;

    /// <summary>Distance from the centre of a suitcase down to its feet.</summary>
    private const float SuitcaseFoot = 46;

    /// <summary>Colours of the guests. Their suitcases look alike, since the room may have the colour of somebody else.</summary>
    private static readonly string[] s_SuitcaseColours = ["red", "blue", "green", "neutral"];

    /// <summary>
    /// Adds a rack for the suitcases of guests who have got a room. They show the number of the room.
    /// </summary>
    /// <param name="places">Positions relative to its foot, in the order in which they are filled.</param>
    public void LuggageRack(Vector2 at, Vector2 stand, string look, params ReadOnlySpan<Vector2> places)
    {
        var rack = Root("Luggage Rack", At(at));
        // Sorted behind the suitcases on it.
        var back = Child("Back", rack, Offset(0, -RackDepth));
        back.AddComponent<SortingGroup>();
        AddPicture(look, back, Offset(0, RackDepth));
        var slots = new List<SceneObject>();
        foreach (var place in places)
        {
            var slot = AddPlace($"rack_{slots.Count + 1}", at + place, RackScale);
            MakeTappable(slot, StationState.Vacant, [new(-52, 50), new(-52, -110), new(52, -110), new(52, 50)]);
            slot.AddComponent<SupplyStationComponentView>();
            slot.AddComponent<ContainerComponentView>();
            AddDestination(slot, stand, Offset(0, -130));
            slots.Add(slot);
        }
        rack.AddComponent<SupplyQueueComponentView>().m_ContainerObjects = [.. slots];
        rack.AddComponent<SpawnRequestComponentView>();
        rack.AddComponent<NodeComponentView>().m_Children = [.. slots];
        BoundSupply = AddSuitcase();
        var labels = Root("Labels");
        labels.AddComponent<StationLabelListener>();
        labels.AddComponent<SupplyStackableListener>();
    }

    /// <summary>Adds a dispenser of things in one colour, which suit only places of that colour.</summary>
    /// <param name="isMiddle">Whether it is pointed out as new, for itself and its neighbours.</param>
    public SceneObject ColouredDispenser(
        string name, Vector2 at, Vector2 stand, StationColor colour, Func<Artwork, FrameClips> clips, float scale = 1,
        bool isMiddle = false)
    {
        var station = Dispenser(name, at, stand, clips, scale);
        station.FindChild("NewPlace")!.IsActive = isMiddle;
        station.AddComponent<ColorComponentView>().m_Component.color = colour;
        var template = AssetInBundle.kSupplyInColor;
        var supply = station.AddComponent<SupplyPrefabCustomizerComponentView>().m_Component;
        (supply.bundleName, supply.assetName) = (template.bundle!, template.name!);
        return station;
    }

    private AssetPath AddSuitcase()
    {
        var root = SceneObject.Draft(Bound);
        root.AddComponent<SortingGroup>();
        var body = Child("Suitcase", root, Offset(0, -SuitcaseFoot * SuitcaseScale));
        body.Transform.LocalScale = new Vector3(SuitcaseScale, SuitcaseScale, 1);
        var clips = new FrameClips(m_Things, 30);
        foreach (var colour in s_SuitcaseColours)
        {
            clips.Add($"{colour}_1", 10, frame => frame.Show("suitcase", scale: StationClips.Bounce(frame.Share)))
                .Add($"{colour}_1_idle", 1, frame => frame.Show("suitcase"));
        }
        body.AddComponent<MeshRenderer>();
        body.AddComponent<FlashAnimRenderer>().Data = clips.AddTo(m_ArtBundle, "suitcase_clips");
        body.AddComponent<FlashAnimController>();
        var text = Child("Number", body, Offset(0, 10));
        AddNumberLabels(text);
        text.GetComponent<MeshRenderer>()!.SortingOrder = 1;
        var stack = root.AddComponent<SupplyStackableComponentView>();
        (stack.animObject, stack.quantityAnimationStates) = (body, ["_1"]);
        var label = root.AddComponent<StationLabelComponentView>();
        (label.textAnimationObject, label.numberAnimationIndex) = (text, s_Numbers);
        m_ArtBundle.Add(Bound, root);
        return new AssetPath(m_ArtBundle.Name, Bound);
    }
}
