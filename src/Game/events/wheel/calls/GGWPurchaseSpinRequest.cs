/*
 * Asks the server to sell the player a spin of one wheel.
 */
namespace Marrowick.Game;

public sealed class GGWPurchaseSpinRequest(int wheelId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AGGWheelRequest(
        "game/event/gachawheel/purchase-spin", wheelId, onSuccess, onFailure, typeof(GGWPurchaseSpinResponse));
