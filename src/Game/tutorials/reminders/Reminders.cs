namespace Marrowick.Game;

/// <summary>Helps a player along who has stopped doing anything, outside of tutorials.</summary>
public class Reminders
{
    protected readonly GameContext m_GameContext = Contexts.sharedInstance.game;
    protected readonly InputContext m_InputContext = Contexts.sharedInstance.input;

    public virtual void Initialize() { }

    public virtual void Update() { }

    public virtual void Destroy() { }
}
