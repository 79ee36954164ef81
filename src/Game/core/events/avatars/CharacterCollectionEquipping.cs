namespace Marrowick.Game;

/// <summary>False when the last of the requests is done.</summary>
public sealed class CharacterCollectionEquipping(bool starting) : GameEvent<CharacterCollectionEquipping>
{
    public readonly bool Starting = starting;

    public static void Post(bool starting) => new CharacterCollectionEquipping(starting).PostInternal(EVENT_ID);
}
