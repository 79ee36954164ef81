namespace Marrowick.Game;

/// <summary>Whatever has a name and a description in the player's language.</summary>
public interface ILocalizable
{
    string LocIdName { get; }

    string LocIdDescription { get; }
}
