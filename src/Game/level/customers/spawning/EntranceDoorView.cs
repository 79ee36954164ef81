using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Door that opens for each arriving party, and for everybody at closing time.</summary>
public sealed class EntranceDoorView : Component
{
    public const string kSwingState = "swing";
    public const string kLetOutState = "letOut";

    /// <summary>Behind everybody in the room.</summary>
    public const int kSortingOrder = -1;

    /// <summary>Null where guests come from out of sight.</summary>
    [Authored] internal Animator? m_Animator;

    [Authored] internal Vector3 m_Doorstep;

    /// <summary>Position hidden by the closed door. Null in a scene without a door.</summary>
    public static Vector3? Doorstep => Door == null ? null : Door.m_Doorstep;

    private static EntranceDoorView? Door => GameState.Of<Shared>().Door;

    private static Group<GameEntity> Parties => Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerParty);

    /// <summary>Keeps the door open until the last guests are outside.</summary>
    public static void LetOut()
    {
        if (Door != null)
            Door.Play(kLetOutState);
    }

    protected override void Enabled()
    {
        Parties.Entered += Swing;
        GameState.Of<Shared>().Door = this;
    }

    protected override void Disabled()
    {
        Parties.Entered -= Swing;
        GameState.Of<Shared>().Door = null;
    }

    private void Swing(Group<GameEntity> parties, GameEntity party, int index, IComponent component) =>
        Play(kSwingState);

    private void Play(string state)
    {
        if (m_Animator != null)
            m_Animator.Play(state);
    }

    private sealed class Shared
    {
        public EntranceDoorView? Door { get; set; }
    }
}
