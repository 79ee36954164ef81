/*
 * Supplies the game and input contexts to derived reminders, with empty hooks so that a subclass
 * overrides only those it needs.
 */
namespace Marrowick.Game;

/// <summary>Hints for an idle player outside tutorials.</summary>
public class Reminders
{
    protected readonly GameContext m_GameContext = Contexts.sharedInstance.game;
    protected readonly InputContext m_InputContext = Contexts.sharedInstance.input;

    public virtual void Initialize() { }

    public virtual void Update() { }

    public virtual void Destroy() { }
}
