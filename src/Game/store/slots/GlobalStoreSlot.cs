using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stall of the harbour shop with one or several offers of the same kind.</summary>
public class GlobalStoreSlot : Component
{
    private protected const string LargeIcons = "large";
    private const string Swish = "event:/sfx/general_ui/swish_multi";

    /// <summary>Empty margin inside the bounds, which may overlap the neighbours.</summary>
    [Authored] internal float m_WhiteSpaceLeft;
    [Authored] internal float m_WhiteSpaceRight;

    /// <summary>In display order. Some stalls have none before they are filled.</summary>
    [Authored] internal List<StoreOfferSlot> m_Offers = [];

    [Authored] internal SceneObject? m_ExpiredContainer;
    [Authored] internal Animator m_Animator;

    /// <summary>Set when the package changes with each purchase.</summary>
    [Authored] internal bool m_IsDynamicSlot;

    /// <summary>Image that defines the width.</summary>
    [Authored] internal Image m_SizeOfSlotImage;

    public float WhiteSpaceLeft => m_WhiteSpaceLeft;

    public float WhiteSpaceRight => m_WhiteSpaceRight;

    /// <summary>Number of offers that show a package.</summary>
    public int OffersUsed { get; private protected set; }

    /// <summary>Name of the tiles that the stall shows.</summary>
    public virtual string OfferType => "";

    internal IReadOnlyList<StoreOfferSlot> Offers => m_Offers;

    /// <summary>Set by the store.</summary>
    internal float Width { get; set; }

    private protected AGlobalStore? Store => SceneObject.FindAbove<AGlobalStore>();

    public virtual bool CanAddOffer() => OffersUsed < m_Offers.Count;

    /// <param name="onComplete">Called once, with whether the offer can be shown.</param>
    /// <returns>False when the stall is full.</returns>
    public virtual bool AddOffer(StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        var offer = m_Offers.ElementAtOrDefault(OffersUsed);
        if (offer == null)
            return Refuse(onComplete);
        OffersUsed++;
        offer.Populate(package, tileName, 0, LargeIcons, onComplete);
        return true;
    }

    public virtual void ReplaceOffer(int oldPackageId, StorePackage newPackage, Action<bool>? onComplete)
    {
        var offer = m_Offers.Find(offer => offer.Package?.id == oldPackageId);
        if (offer != null)
            offer.Populate(newPackage, OfferType, 0, LargeIcons, onComplete);
    }

    public virtual void Expired()
    {
        SceneNodeView.SetActive(m_ExpiredContainer, true);
        foreach (var offer in m_Offers)
            offer.Expired();
    }

    public virtual bool HasNewBanner() => false;

    public virtual void ShowImmediately() => Trigger("MakeVisible");

    /// <summary>Makes room for the next package.</summary>
    public virtual void SlideOutAndReplace()
    {
        if (Trigger("SlideOut"))
            AudioManager.Instance.PlaySound(Swish);
        DelayedCallbackExecutor.Instance.Add(OnSlideOutComplete, 0.5f);
    }

    public virtual void SlideIn()
    {
        Trigger("SlideIn");
        AudioManager.Instance.PlaySound(Swish);
    }

    public virtual void ShowIntro()
    {
        var intro = "IntroSlot_" + (OfferType == "collection" ? "gacha" : OfferType);
        if ((m_Animator.NextState() ?? m_Animator.CurrentState())?.Name == intro)
            return;
        m_Animator.SetTrigger(intro);
        AudioUtils.PlaySoundLimitNumTimes("event:/sfx/general_ui/tap_generic_transition", 8, 5);
        foreach (var offer in m_Offers)
            offer.ShowIntro();
    }

    /// <summary>Returns true while it has offers that the player has not seen.</summary>
    public bool IsNew() => m_Offers.Any(static offer =>
        offer.Package is { } package && !LocalSaveManager.Instance.IsStorePackageViewed(package.id));

    public void IsOnTop(bool value)
    {
        foreach (var offer in m_Offers)
            offer.IsOnTop(value);
    }

    public bool HasExpiredStorePackages(long serverTimeMS) =>
        m_Offers.Any(offer => offer.Package?.IsExpired(serverTimeMS) == true);

    public void OnSlideOutComplete()
    {
        var store = this == null ? null : Store;
        if (store != null)
            store.ReplaceSlot(this);
    }

    public override string ToString() =>
        $"{OfferType}, Offer Package IDs={string.Join(',', m_Offers.Select(static offer => offer.Package?.id))}";

    protected override void Created() => SceneNodeView.SetActive(m_ExpiredContainer, false);

    private protected static bool Refuse(Action<bool>? onComplete)
    {
        InvokeUtils.ProtectedInvoke(onComplete, false);
        return false;
    }

    /// <summary>Used by stalls that disappear when their time is up.</summary>
    private protected void LockOffersAndSlideOut()
    {
        foreach (var offer in m_Offers)
            offer.EnableButtons(false);
        SlideOutAndReplace();
    }

    private bool Trigger(string name)
    {
        m_Animator.SetTrigger(name);
        return true;
    }
}
