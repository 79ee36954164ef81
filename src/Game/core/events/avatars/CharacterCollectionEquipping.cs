namespace Marrowick.Game;

/// <summary><c>starting</c> is false when the last request has finished.</summary>
public sealed class CharacterCollectionEquipping(bool starting) : GameEvent<CharacterCollectionEquipping>
{
    public readonly bool Starting = starting;

    public static void Post(bool starting) => new CharacterCollectionEquipping(starting).PostInternal(EVENT_ID);
}
