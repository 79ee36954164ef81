using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Remembers the last station the heroine visited, as the start and end point of flying dishes.</summary>
public sealed class LastVisit : Component
{
    /// <summary>Offset from the base of a table or station to the dishes on it.</summary>
    private static readonly Vector3 s_Top = new(0, 0.5f, 0);

    /// <summary>Null before the first visit, and at closing time, when no dishes are served.</summary>
    public static Vector3? Place => Contexts.sharedInstance.game.hasLevelEndDelay ? null : Last.Place;

    /// <summary>Entity id of the last station; 0 before the first visit.</summary>
    public static int StationId => Last.StationId;

    /// <summary>True when the last station takes things away.</summary>
    public static bool WasAtBin => Last.IsBin;

    private static Shared Last => GameState.Of<Shared>();

    private static Group<GameEntity> Visited => Contexts.sharedInstance.game.GetGroup(GameMatcher.Visited);

    /// <summary>Returns the station or table on which a dish is; null if the heroine carries it.</summary>
    internal static GameEntity? FindHolder(SceneObject dish) => GameNodeUtils.FindLinkedSceneParent(
        dish, static entity => entity.hasSupplyStation || StationUtils.IsStation(entity));

    protected override void Enabled() => Visited.Entered += Remember;

    protected override void Disabled()
    {
        Visited.Entered -= Remember;
        (Last.Place, Last.StationId) = (null, 0);
    }

    private void Remember(Group<GameEntity> visited, GameEntity place, int index, IComponent component)
    {
        var foot = GameEntityLink.GetLinkedTransform(place);
        if (foot != null && StationUtils.GetVisitor(place, Contexts.sharedInstance.game) is { hasPlayerAvatar: true })
            (Last.Place, Last.StationId, Last.IsBin) = (foot.Position + s_Top, place.id.value, place.hasDiscardStation);
    }

    private sealed class Shared
    {
        public Vector3? Place { get; set; }

        public int StationId { get; set; }

        public bool IsBin { get; set; }
    }
}
