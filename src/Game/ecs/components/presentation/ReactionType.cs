namespace Marrowick.Game;

/// <summary>Type of character who reacts.</summary>
public enum ReactionType
{
    Pimsy,
    Helper,
    Customer,
}
