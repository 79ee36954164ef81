namespace Marrowick.Game;

/// <summary>Sells the same once more, when the player has seen what he got.</summary>
public interface ICookingStoreBuyAgainDelegate
{
    bool CanBuyAgain();

    CookingStoreItem GetBuyAgainItem();

    /// <param name="callback">Whether he has bought it.</param>
    void BuyAgain(Action<bool>? callback);
}
