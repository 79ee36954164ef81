using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Positions of pay, and its flight.</remarks>
internal abstract partial class VenueBuilder
{
    /// <summary>Pixels from the foot of a table up to the front half of its top.</summary>
    private protected const float PileHeight = 44;

    /// <summary>
    /// Distance in front of the table's foot by which a pile is sorted, so that it appears on the table.
    /// </summary>
    private protected const float PileLead = 17;

    /// <summary>Beds are smaller than tables.</summary>
    private const float PileSizeOnBed = 0.8f;

    /// <summary>Scale of the numbers that rise from a bed, so that they stay in their room.</summary>
    private const float NoteSizeInRoom = 0.7f;

    /// <param name="isRoom">Whether the place is a room, which keeps its pay hidden until it is clean.</param>
    /// <param name="centre">Middle of the tabletop.</param>
    private protected static void AddLootSpot(SceneObject table, bool isRoom = false, float centre = 0)
    {
        var front = Child("Pay", table, Offset(0, PileLead));
        front.AddComponent<SortingGroup>();
        front.AddComponent<NodeComponentView>().m_LinkTransforms = true;
        var spot = Child("Spot", front, Offset(centre, -PileLead - PileHeight));
        (isRoom ? Child("Pay Place", table) : table).AddComponent<LootSpawnComponentView>().m_Location = spot;
        if (isRoom)
            spot.AddComponent<LootSpawnTransformComponentView>().m_Component.localScale = new Vector3(PileSizeOnBed);

        var emitter = Child("Emitter", Anchor(GameEntityTag.FlyToUILocation, table, Offset(0, -PileHeight - 14)));
        emitter.AddComponent<FlyToUIManager>().curvePathManager = emitter.AddComponent<CurvePathManager>();
        if (!isRoom)
            return;
        // On the blanket, where they cover neither the next guests nor their order.
        AddNotesPlace(table, Offset(-18, -23), NoteSizeInRoom);
    }

    private protected static void AddNotesPlace(SceneObject table, Vector3 at, float size)
    {
        var notes = Child("Notes", table, at);
        notes.Transform.LocalScale = new Vector3(size, size, 1);
        notes.AddComponent<LootNotesPlace>();
    }

    private void AddCollector()
    {
        Root("Collector").AddComponent<CollectToHUD>().flyToTargets =
        [
            new() { targetType = FlyToTargetType.LevelGoal, targetTransform = Find("Goal Icon") },
            new() { targetType = FlyToTargetType.BriskoMeter, targetTransform = Find("Brisko Meter") },
        ];

        Transform Find(string name) => m_Roots.SelectMany(root => root.FindAllBelow<Transform>(withInactive: true))
            .Single(found => found.SceneObject.Name == name);
    }
}
