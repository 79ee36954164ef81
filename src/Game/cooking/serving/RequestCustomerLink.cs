namespace Marrowick.Game;

/// <summary>A dish that is asked for, and what the guest is doing.</summary>
/// <param name="requestId">The supply; 0 for none.</param>
public readonly record struct RequestCustomerLink(int requestId, CustomerState customerState)
{
    public override string ToString() => $"Request ID: {requestId}, Customer State: {customerState}";
}
