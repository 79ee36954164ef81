using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A door that swings open for each party that comes in.</summary>
public sealed class EntranceDoorView : Component
{
    public const string kSwingState = "swing";

    [Authored] internal Animator m_Animator = null!;

    private static Group<GameEntity> Parties => Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerParty);

    protected override void Enabled() => Parties.Entered += Swing;

    protected override void Disabled() => Parties.Entered -= Swing;

    private void Swing(Group<GameEntity> parties, GameEntity party, int index, IComponent component) =>
        m_Animator.Play(kSwingState);
}
