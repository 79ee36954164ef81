namespace Marrowick.Server;

/// <param name="CallId">See <see cref="Turn.CallId"/>.</param>
internal sealed record PaidContinue(string CallId, ItemQuantity[] Costs);
