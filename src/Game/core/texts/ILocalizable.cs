namespace Marrowick.Game;

/// <summary>Object with a localized name and description.</summary>
public interface ILocalizable
{
    string LocIdName { get; }

    string LocIdDescription { get; }
}
