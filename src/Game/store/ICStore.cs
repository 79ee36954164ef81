/*
 * Reports its opening and closing to the manager, which keeps a separate state for this store, and
 * fills its header in Started. The currencies, icons and quantity are read from the manager at
 * that moment, so they must be set before the screen starts.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Store that opens when the player cannot afford something, with offers for the missing currency.</summary>
public sealed class ICStore : AGlobalStore
{
    [Authored] internal Label m_HeaderLabel;
    [Authored] internal SceneObject m_IconHolder;
    [Authored] internal Image m_IC_Icon;
    [Authored] internal Image m_IC_MiniIcon;
    [Authored] internal Label m_IC_ItemQuantityText;

    public override bool IsICStore() => true;

    public override bool IsPOStore() => false;

    public override GlobalStoreManager.StoreState GetStoreState() => Manager.ICStoreState;

    public override void StartClosingStore() => Manager.ICStoreStartClosing();

    public override void DoneClosingStore() => Manager.ICStoreDoneClosing();

    public override void DoneOpeningStore() => Manager.ICStoreDoneOpening();

    public override void PoppedStore() { }

    protected override void Started()
    {
        base.Started();
        var missing = Manager.RequiredCurrencies;
        SceneNodeView.SetActive(m_HeaderLabel, missing.Count > 0);
        m_HeaderLabel.Localize(
            "GlobalStore:Missing", [IconUtils.FormatItemQuantitiesWithInlineIconTag(missing, " ").Trim()]);
        Show(m_IC_Icon, Manager.InsufficientCurrencyIcon);
        SceneNodeView.SetActive(m_IconHolder, Manager.InsufficientCurrencyIcon != null);
        Show(m_IC_MiniIcon, Manager.InsufficientCurrencyMiniIcon);
        // A quantity below 2 hides the text, so that a single item shows only its icon, while 3
        // adds x3.
        SceneNodeView.SetActive(m_IC_ItemQuantityText, Manager.ICItemQuantity >= 2);
        m_IC_ItemQuantityText.Text = StringUtils.FormatNumbers($"x{Manager.ICItemQuantity}");
    }

    /// <summary>
    /// Assigns the picture even when it is null, so that a hidden image does not keep an earlier
    /// sprite.
    /// </summary>
    private static void Show(Image image, Sprite? picture)
    {
        SceneNodeView.SetActive(image, picture != null);
        image.Sprite = picture;
    }
}
