namespace Marrowick.Game;

/// <summary>The services behind analytics and messaging are ready.</summary>
public sealed class OnFirebaseInitializedEvent : GameEvent<OnFirebaseInitializedEvent>
{
    /// <summary>For those who come later than the one post.</summary>
    public static bool Initialized
    {
        get => GameState.Of<State>().Initialized;
        set => GameState.Of<State>().Initialized = value;
    }

    public static void Post()
    {
        Initialized = true;
        new OnFirebaseInitializedEvent().PostInternal(EVENT_ID);
    }

    private sealed class State
    {
        public bool Initialized;
    }
}
