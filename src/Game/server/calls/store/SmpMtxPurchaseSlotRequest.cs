namespace Marrowick.Game;

/// <summary>Buys a slot on the Secret Menu's reward meter.</summary>
public sealed class SmpMtxPurchaseSlotRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/dashboard/meter/mtx", false, onSuccess, onFailure, typeof(SmpMtxPurchaseSlotResponse));
