using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>At the end of a level the player could buy more time or guests. Nothing is offered yet.</summary>
public sealed class LevelOutroPTCController(GameContext context)
{
    private const float SettleSeconds = 0.1f;

    private readonly Group<GameEntity> m_Flying = context.GetGroup(GameMatcher.Fling);

    public PayToContinueTracker PayToContinueTracker { get; } = new();

    /// <summary>What is in the air comes down first.</summary>
    /// <param name="onFailCallback">The level does not go on.</param>
    [Unbuilt("boosts")]
    public void TryToStartPayToContinue(bool didQuitLevel, Action onFailCallback)
    {
        var flying = m_Flying.GetEntities();
        foreach (var entity in flying)
            entity.RemoveFling();
        if (flying.Length > 0)
            DelayedCallbackExecutor.Instance.Add(Decide, SettleSeconds);
        else
            Decide();

        void Decide()
        {
            if (!PayToContinueTracker.CanPayToContinue(didQuitLevel))
                onFailCallback();
        }
    }
}
