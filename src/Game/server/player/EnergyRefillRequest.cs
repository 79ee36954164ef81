/*
 * Posts the energy type to refill as its enum number under "refId", and keeps it in EnergyType so
 * that handlers can read it from the request.
 */
namespace Marrowick.Game;

/// <summary>Buys a full energy balance.</summary>
public sealed class EnergyRefillRequest : HttpRequest
{
    public EnergyRefillRequest(EnergyType energyType, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/player/energy/refill", false, onSuccess, onFailure, typeof(EnergyRefillResponse))
    {
        EnergyType = energyType;
        RequestParams["refId"] = (int)energyType;
    }

    public EnergyType EnergyType { get; }
}
