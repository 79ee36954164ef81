namespace Marrowick.Game;

/// <summary>Analytics and messaging services are ready.</summary>
public sealed class OnFirebaseInitializedEvent : GameEvent<OnFirebaseInitializedEvent>
{
    /// <summary>Tells observers that subscribe after the event whether it has already been posted.</summary>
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
