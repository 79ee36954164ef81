/*
 * Names the HUD targets by which FlyToUIManager looks up locations and keys its path managers,
 * with explicitly numbered values.
 */
namespace Marrowick.Game;

/// <summary>HUD elements that objects can fly to.</summary>
public enum FlyToTargetType
{
    LevelGoal = 0,
    Coin = 1,
    Gold = 2,
    Ticket = 3,
    Energy = 4,
    Heart = 5,
    Customer = 6,
    BriskoMeter = 7,
    BriskoPoints = 8,
    Stars = 9,
    ProjectPoints = 10,
    VaultGems = 11,
    Episode = 12,
    TruckBucks = 13,
    Unknown = 14,
}
