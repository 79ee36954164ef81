/*
 * Adds no members to PlayerStatusResponse, but gives redemption its own response type.
 */
namespace Marrowick.Game;

public sealed class RedeemPaymentsResponse : PlayerStatusResponse;
