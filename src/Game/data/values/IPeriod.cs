namespace Marrowick.Game;

/// <summary>Something that begins and ends.</summary>
public interface IPeriod
{
    DateTime StartDate { get; }
    DateTime EndDate { get; }
}
