namespace Marrowick.Game;

/// <summary>Sells the same item again from the reward screen.</summary>
public interface ICookingStoreBuyAgainDelegate
{
    bool CanBuyAgain();

    CookingStoreItem GetBuyAgainItem();

    /// <param name="callback">Receives whether the purchase succeeded.</param>
    void BuyAgain(Action<bool>? callback);
}
