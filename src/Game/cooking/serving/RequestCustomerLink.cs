namespace Marrowick.Game;

/// <summary>Ordered dish and the state of its guest.</summary>
/// <param name="requestId">Supply id; 0 for none.</param>
public readonly record struct RequestCustomerLink(int requestId, CustomerState customerState)
{
    public override string ToString() => $"Request ID: {requestId}, Customer State: {customerState}";
}
