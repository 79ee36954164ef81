namespace Marrowick.Game;

/// <summary>Buys a slot on the meter of the Secret Menu.</summary>
public sealed class SmpMtxPurchaseSlotRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/dashboard/meter/mtx", false, onSuccess, onFailure, typeof(SmpMtxPurchaseSlotResponse));
