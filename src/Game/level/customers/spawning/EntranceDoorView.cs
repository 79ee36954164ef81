using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Door that opens for each arriving party.</summary>
public sealed class EntranceDoorView : Component
{
    public const string kSwingState = "swing";

    /// <summary>Behind everybody in the room.</summary>
    public const int kSortingOrder = -1;

    [Authored] internal Animator m_Animator = null!;
    [Authored] internal Vector3 m_Doorstep;

    /// <summary>Position hidden by the closed door. Null in a scene without a door.</summary>
    public static Vector3? Doorstep => GameState.Of<Shared>().Doorstep;

    private static Group<GameEntity> Parties => Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerParty);

    protected override void Enabled()
    {
        Parties.Entered += Swing;
        GameState.Of<Shared>().Doorstep = m_Doorstep;
    }

    protected override void Disabled()
    {
        Parties.Entered -= Swing;
        GameState.Of<Shared>().Doorstep = null;
    }

    private void Swing(Group<GameEntity> parties, GameEntity party, int index, IComponent component) =>
        m_Animator.Play(kSwingState);

    private sealed class Shared
    {
        public Vector3? Doorstep { get; set; }
    }
}
