namespace Marrowick.Game;

/// <param name="errorMessage">For the player.</param>
public delegate void StorePurchasePackageRequestDelegate(
    bool succeeded, StorePurchasePackageResponse? response, string? errorMessage);
