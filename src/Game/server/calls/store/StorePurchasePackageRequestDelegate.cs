namespace Marrowick.Game;

/// <param name="errorMessage">Message to show to the player.</param>
public delegate void StorePurchasePackageRequestDelegate(
    bool succeeded, StorePurchasePackageResponse? response, string? errorMessage);
