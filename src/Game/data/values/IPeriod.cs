namespace Marrowick.Game;

/// <summary>Period with a start and an end.</summary>
public interface IPeriod
{
    DateTime StartDate { get; }
    DateTime EndDate { get; }
}
