/*
 * Holds game-wide numbers; Shifts.Start reads the energy regeneration rate here.
 */
namespace Marrowick.Server;

internal sealed record Constants(
    double EnergyRegenerationRatePerMin, int EnergyRefillCostId, int FrenzyPointsThreshold);
