namespace Marrowick.Game;

/// <summary>Who speaks.</summary>
public enum ReactionType
{
    Pimsy,
    Helper,
    Customer,
}
