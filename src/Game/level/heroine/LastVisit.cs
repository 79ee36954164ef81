using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Remembers for the eye where the heroine's dishes come from and go to.</summary>
public sealed class LastVisit : Component
{
    /// <summary>From the foot of a table or a station up to where dishes lie on it.</summary>
    private static readonly Vector3 s_Top = new(0, 0.5f, 0);

    /// <summary>None before her first visit, and at closing time, when her dishes go to nobody.</summary>
    public static Vector3? Place => Contexts.sharedInstance.game.hasLevelEndDelay ? null : GameState.Of<Shared>().Place;

    private static Group<GameEntity> Visited => Contexts.sharedInstance.game.GetGroup(GameMatcher.Visited);

    protected override void Enabled() => Visited.Entered += Remember;

    protected override void Disabled()
    {
        Visited.Entered -= Remember;
        GameState.Of<Shared>().Place = null;
    }

    private void Remember(Group<GameEntity> visited, GameEntity place, int index, IComponent component)
    {
        var foot = GameEntityLink.GetLinkedTransform(place);
        if (foot != null && StationUtils.GetVisitor(place, Contexts.sharedInstance.game) is { hasPlayerAvatar: true })
            GameState.Of<Shared>().Place = foot.Position + s_Top;
    }

    private sealed class Shared
    {
        public Vector3? Place { get; set; }
    }
}
