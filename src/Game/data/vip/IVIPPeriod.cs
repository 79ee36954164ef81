namespace Marrowick.Game;

/// <summary>Something about VIP levels that begins and ends.</summary>
public interface IVIPPeriod
{
    DateTime StartDate { get; }
    DateTime EndDate { get; }
}
